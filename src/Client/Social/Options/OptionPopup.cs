/*
 * Shows the account and the option rows, and carries the chosen options over to the game when the
 * popup is left. LoadOption sets the rows from GameManager, each switch hands the combined options
 * back to it, and SaveOption stores and applies them to sound, music, profile and tables. Leaving
 * by ClosePopup or by GoOnTo passes through SaveOption, and logging out closes the popup first.
 */
using Skivo.Client.Core;
using Skivo.Client.Core.Records;
using Skivo.Client.Shell;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Protocol.Lobby;
using static Skivo.Client.Core.stOPTION_DATA;
using static Skivo.Client.Web.WebApiManager.eWebReqAddressType;

namespace Skivo.Client.Social.Options;

/// <summary>The settings and the account. What is switched takes effect when the player leaves the popup, by whichever key.</summary>
public sealed class OptionPopup : PopupBase
{
    [Node] private readonly Label _lblUserId;
    [Node] private readonly Label _lblScreenName;
    [Node] private readonly Label _lblEmail;
    [Node] private readonly Label _lblVersion;
    [Node] private readonly SceneObject _passwordRow;
    [Node] private readonly Button _btnEmailChange;
    [Node] private readonly Button _btnLogout;

    private string _strEmailChange = "";

    /// <summary>
    /// Hidden rows are included, since an option whose row is passed over would be missing from
    /// Chosen.
    /// </summary>
    private IEnumerable<itemOptionToggle> itemToggle => Object.AllBelow<itemOptionToggle>(includeHidden: true);

    /// <summary>
    /// Joins the options of the rows that are on into one word: options with the values 1 and 4
    /// give 5, and no row gives None.
    /// </summary>
    private eGameOption Chosen => itemToggle.Where(row => row.IsOptionOn).Aggregate(eGameOption.None, (word, row) => word | row.Option);

    private GameManager Manager => App.GameManager;

    public override void ClosePopup()
    {
        SaveOption();
        base.ClosePopup();
    }

    /// <summary>The player has switched a row.</summary>
    public void OnSwitched() => Manager.KeepOption(Chosen);

    public void OnClickPasswordChange() => GoOnTo(PopupManager.Popup_Type.ChangePasswardPopup);

    public void OnClickEmailChange() => (GoOnTo(PopupManager.Popup_Type.EmailChagePopup) as EmailChangePopup)?.initEmailChage(_strEmailChange);

    public void OnClickLogout()
    {
        // Closing saves the options, so it comes before the login and the user's records are
        // dropped.
        ClosePopup();
        App.RememberedLogin.Forget();
        App.DataHelper.Remove<UserID>();
        App.SocialNetwork.LogOut();
        App.GPGSManager.LogoutGPGS();
        App.NetworkManager.OnGotoLoginPage();
    }

    protected override void Created()
    {
        _lblVersion.Text = $"{App.StringPack.Format("OPTION_VERSION", App.GlobalDefine.strVersion)} {Manager.SimpleServerKindName()}";
        // This compares places in the eScene enum: logging out is possible up to and including the
        // lobby, so the order of its members matters.
        _btnLogout.IsEnabled = App.SceneManager._eOpenScene <= SceneManager.eScene.Lobby;
        LoadOption();
    }

    private PopupBase? GoOnTo(PopupManager.Popup_Type next)
    {
        // Saving is tied to ClosePopup, which is not called here, so it is done by hand before the
        // popup goes.
        SaveOption();
        ImmediateClosePopup();
        return App.PopupManager.CreatePopup(next);
    }

    private void LoadOption()
    {
        foreach (var row in itemToggle)
        {
            // The setter is silent, so OnSwitched does not run while only some of the rows are
            // loaded.
            row.IsOptionOn = Manager.GetOption(row.Option);
        }

        var me = App.DataHelper.Find<MS_DBLoginInfo4>() ?? new();
        // Zero characters are taken out before the length is tested, so a field holding nothing
        // else counts as no address: it shows "-" and the change key is disabled.
        _strEmailChange = me.szEmail.Replace("\0", "").Trim();
        _lblUserId.Text = App.DataHelper.Find<UserID>()?.id ?? "";
        _lblScreenName.Text = me.osNickName;
        _lblEmail.Text = _strEmailChange.Length > 0 ? _strEmailChange : "-";
        _btnEmailChange.IsEnabled = _strEmailChange.Length > 0;
        _btnEmailChange.Object.SetActive(App.RememberedLogin.IsOwnAccount);
        _passwordRow.SetActive(App.RememberedLogin.IsOwnAccount);
        FollowMusic();
        OnApiUserProfileSet();
    }

    private void SaveOption()
    {
        // Must come first, as the steps below read the options back from the manager.
        Manager.SetOption(Chosen);
        Manager.SaveOption();
        App.AudioManager.SetVolume(Manager.GetOption(eGameOption.GAME_OPTION_SOUND) ? 1 : 0);
        FollowMusic();
        OnApiUserProfileSet();
        if (Manager.Stage == GameManager.eStage.STAGE_GAME)
        {
            TellAutoRebuy();
        }
    }

    private void FollowMusic()
    {
        // Music needs both the option and the lobby; in any other scene this stops it, even with
        // the option on.
        if (Manager.GetOption(eGameOption.GAME_OPTION_BGM) && App.SceneManager._eOpenScene == SceneManager.eScene.Lobby)
        {
            App.AudioManager.StartBGM(isRandom: false, isLoop: false);
        }
        else
        {
            App.AudioManager.StopBGM();
        }
    }

    // Whatever its name says, the option makes the profile private.
    private void OnApiUserProfileSet()
    {
        var isOpen = Manager.GetOption(eGameOption.GAME_OPTION_PUBLICPROFILE) ? 0 : 1;
        App.WebApiManager.Ask(Manager, eWebReqAddressType_UserProfileSetting,
            $"USN={App.GlobalData.g_iMyUserNo}&ProfileOpenYN={isOpen}&{App.WebApiManager.ClientKeys(languageByName: true)}").Send();
    }

    private void TellAutoRebuy()
    {
        foreach (var (serverId, table) in Manager.ListTargetGameInfo)
        {
            // The setting goes out in hundredths as one byte, so 1 is sent as 100, and the cast
            // cuts off what is left of a fraction.
            App.SendPacketManager.SendAutoRebuy(table._SINo, serverId, (byte)(Manager.GetOptionAutoRebuy() * 100));
        }
    }
}
