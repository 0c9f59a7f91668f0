/*
 * Offers Hold'em stakes in a select box and sends the lobby a request for a room with the chosen
 * one. Created fills the box once from FindStakes; lTableOption keeps the order of the box's
 * entries, so the box's index also picks the option. OnCreateButton reads the box and the first
 * tab of each group, sends the request and closes the panel without waiting for the answer.
 */
using Skivo.Client.Core.Lists;
using Skivo.Client.Shell;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Platform.Widgets.Toggles;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Lobby.Rooms;

/// <summary>Opens a Hold'em room of the player's own: stakes, seats and speed.</summary>
public sealed class SetCreate : PopupBase
{
    private const int iBlindMaxCnt = 5;

    // So many small blinds a player should have before he opens a room.
    private const int SeedsForRoom = 200;

    private List<MS_TableOption> lTableOption = [];

    [Node]
    private SelectBox popBlind = null!;

    [Node]
    private Tab[] tgPlayer = [], tgSpeed = [];

    [Node]
    private Button _btnCreate = null!;

    /// <summary>Asks the lobby for the room; its answer leads there.</summary>
    public void OnCreateButton()
    {
        // Only the first tab of each group is read: if it is off, the room gets 9 seats or high
        // speed.
        var (option, isSix) = (lTableOption[popBlind.Index], tgPlayer[0].IsChecked);
        App.NetworkManager.SendPacketToLobby(new LMCS_CreateRoomReq
        {
            create_room = new MS_CreateRoom
            {
                bSINo = option.bSINo,
                wTableOptionNo = option.wTableOptionNo,
                bOptionType = (byte)(tgSpeed[0].IsChecked ? VLDefine.MD_GAME_TYPE2_NONE : VLDefine.MD_GAME_TYPE2_HIGHSPEED),
                bMaxSeat = isSix ? (byte)6 : (byte)9,
                szTablePW = "",
            },
            bAutoSitdownType = VLDefine.MD_APST_SITDOWN | VLDefine.MD_APST_BUYIN,
            cSeat = isSix ? (sbyte)3 : (sbyte)4,
        });
        ClosePopup();
    }

    protected override void Created()
    {
        lTableOption = FindStakes();
        popBlind.Items = [.. lTableOption.Select(option => $"{TableText.Money(App, option.n64SeedMoney)} / {TableText.Money(App, 2 * option.n64SeedMoney)}")];
        popBlind.Index = 0;
        // With no options the index in OnCreateButton would point into an empty list, so the
        // button is off then.
        _btnCreate.IsEnabled = lTableOption.Count > 0;
    }

    // From the highest stake that the player can pay.
    private List<MS_TableOption> FindStakes()
    {
        // Options with the same small blind are reduced to the first one met, whose option number
        // is the one sent.
        List<MS_TableOption> stakes = [.. (App.DataHelper.Find<TableOptions>()?.table.Values ?? [])
            .Where(option => option.bSINo == VLDefine.MD_CLIENTTYPE_HO)
            .DistinctBy(option => option.n64SeedMoney)
            .OrderByDescending(option => option.n64SeedMoney)];
        var money = App.DataHelper.Find<MS_DBLoginInfo4>()?.n64TotalAccount ?? 0;
        // With stakes of 100, 50 and 20 and money of 10,000, 200 * 100 is too much but 200 * 50
        // fits, so the list begins at 50.
        var first = stakes.FindIndex(option => SeedsForRoom * option.n64SeedMoney <= money);
        return [.. stakes.Skip(first).Take(iBlindMaxCnt)];
    }
}
