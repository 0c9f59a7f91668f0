using System.Globalization;
using Skivo.Client.Shell;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Social.Profile;

/// <summary>The first page of the player's own profile: his level, what he owns, and the rake-back that waits for him.</summary>
public sealed class OwnProfile : AppComponent
{
    [Node] private readonly ProfileHead _head;
    [Node] private readonly Label _lblLevel;
    [Node] private readonly ProgressBar _progress;
    [Node] private readonly StatisticsFact _lblMyChip;
    [Node] private readonly StatisticsFact _lblMyDiamond;
    [Node] private readonly StatisticsFact _lblTicket;
    [Node] private readonly StatisticsFact _lblBonus;
    [Node] private readonly StatisticsFact[] _played;
    [Node] private readonly Button _btnRake;
    [Node] private readonly SceneObject _btnChangePW;

    // The rake-back that has been asked for, until the account holds another one.
    private long _collecting;

    private MS_DBLoginInfo4 Me => App.DataHelper.Find<MS_DBLoginInfo4>() ?? new();

    /// <summary>How far a player has come from his level to the next, from 0 to 1; the table has the points that each level begins with.</summary>
    public static float LevelProgress(int level, long points, long[] table)
    {
        if (level < 1 || level >= table.Length)
        {
            return level < 1 ? 0 : 1;
        }

        var (from, to) = (table[level - 1], table[level]);
        return points >= to ? 1 : points <= from ? 0 : Math.Clamp((float)(points - from) / (to - from), 0, 1);
    }

    public void Show(MS_UserProfile5 profile)
    {
        _head.Nickname = profile.osNickName;
        GameFigures.ShowPlayed(_played, profile);
        UpdateUserPopUp();
    }

    public void UpdateUserPopUp(bool isRakeRefused = false)
    {
        var (me, manager) = (Me, App.GameManager);
        _collecting = isRakeRefused ? 0 : _collecting;
        _head.ShowGrade(me.bUserLevel);
        _progress.Value = LevelProgress(me.bUserLevel, me.n64VL, App.AssignManager.uVl_Level);
        _lblLevel.Text = string.Create(CultureInfo.InvariantCulture, $"{me.bUserLevel} ({_progress.Value * 100:N}%)");
        _lblMyChip.Value = manager.ToLabelMoney(me.n64TotalAccount);
        _lblMyDiamond.Value = me.n64Diamond.ToString("N0", CultureInfo.InvariantCulture);
        _lblTicket.Value = me.wTicketCount.ToString(CultureInfo.InvariantCulture);
        _lblBonus.Value = manager.ToLabelMoney(me.n64RakeBack);
        _btnRake.IsEnabled = me.n64RakeBack > 0 && me.n64RakeBack != _collecting;
    }

    public void SetUserAvata() => App.AvatarManager.WebDownLoadAvata_Update(Me.nUserNo, _head.Picture, isReal: true);

    public void OnClickAvatarChage()
    {
        Object.GetAbove<PopupBase>()?.ImmediateClosePopup();
        App.PopupManager.CreatePopup(PopupManager.Popup_Type.AvatarChagePopup);
    }

    public void OnClickTicket() => App.PopupManager.CreatePopup(PopupManager.Popup_Type.TicketListPopup);

    public void OnClickChangePW() => App.PopupManager.CreatePopup(PopupManager.Popup_Type.ChangePasswardPopup);

    public void OnRakeReceive()
    {
        _collecting = Me.n64RakeBack;
        _btnRake.IsEnabled = false;
        App.NetworkManager.SendPacketToLobby(new LMCS_RakeBackReq());
    }

    // All but the games played is known before the lobby has answered.
    protected override void Created()
    {
        _btnChangePW.SetActive(App.RememberedLogin.IsOwnAccount);
        _head.Nickname = Me.osNickName;
        UpdateUserPopUp();
    }

    protected override void Started() => SetUserAvata();
}
