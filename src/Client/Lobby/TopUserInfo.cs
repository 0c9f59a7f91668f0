using System.Globalization;
using Skivo.Client.Core.Lists;
using Skivo.Client.Lobby.Rooms;
using Skivo.Client.Store;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Protocol;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Lobby;

/// <summary>The player in the lobby's top bar: picture, name, grade, chips and gems.</summary>
public sealed class TopUserInfo : AppComponent, ILobbyPart
{
    // The gems' field beside their number, and its usual width.
    private const float GemsRim = 74, GemsWidth = 124;

    [Node]
    private TextureView texPhoto = null!;

    [Node]
    private Box _gems = null!;

    [Node]
    private Picture sprGrade = null!;

    [Node]
    private Label _lblName = null!, _lblGrade = null!, lblChip = null!, lblDiamond = null!;

    /// <summary>The wheel turns: news of the account wait until it has shown its prize.</summary>
    public bool isMenualAccountUpdate { get; set; }

    private MS_DBLoginInfo4? Player
    {
        get
        {
            var player = App.DataHelper.Find<MS_DBLoginInfo4>();
            if (player == null)
            {
                Log.Error("Error SetUserState info null");
            }

            return player;
        }
    }

    /// <summary>Shows what is known about the player now.</summary>
    public void UpdateUserState()
    {
        if (Player is not { } player)
        {
            return;
        }

        _lblName.Text = player.osNickName;
        _lblGrade.Text = App.StringPack.Format("UI_GRADE_LEVEL", App.GameManager.getUserGradeToString(player.bUserLevel, isID: false), player.bUserLevel);
        sprGrade.Name = "mark_lv_" + App.GameManager.getUserGrade(player.bUserLevel);
        ShowGems(player.n64Diamond);
        SetMyAccount(player.n64TotalAccount);
    }

    /// <summary>Shows the player's chips.</summary>
    public void SetMyAccount(long account) => lblChip.Text = TableText.Money(App, account);

    /// <summary>Shows the player's picture, asked for anew.</summary>
    public void SetUserAvata()
    {
        if (Player is { } player)
        {
            App.AvatarManager.WebDownLoadAvata_Update(player.nUserNo, texPhoto, isReal: true);
        }
    }

    void ILobbyPart.OnLobbyOpened(bool isFirst)
    {
        SetUserAvata();
        UpdateUserState();
    }

    void ILobbyListener.OnLobbyPacket(int serverId, ZN_PK_HEADER message)
    {
        if (message is LMSC_AccountInfo || (message is LMSC_AccountInfo2 or LMSC_ChipsTransferRes && !isMenualAccountUpdate))
        {
            UpdateUserState();
        }
    }

    // A long number gets the room that the bar has left.
    private void ShowGems(long gems)
    {
        lblDiamond.Text = gems.ToString("N0", CultureInfo.InvariantCulture);
        var width = Math.Max(GemsWidth, lblDiamond.TextWidth + GemsRim);
        _gems.Object.X += (width - _gems.Width) / 2;
        _gems.Width = width;
    }

    private void OnClickChipStore() => App.PopupManager.ShowStore();

    private void OnClickDiaStore() => App.PopupManager.ShowGemStore();

    private void OnClickCashier() => App.PopupManager.CreatePopup<Cashier>();
}
