/*
 * Fills a lobby with a player, table options and tables, and shows it whole, in parts, or after a
 * key is clicked. LobbySample.Fill feeds the data through ListMessages, as if it came from the
 * server, and samples call it from Prepare. LobbySceneSample later adds the players of the
 * selected table, and WholeLobbySample builds on that by setting counters and clicking a named
 * key.
 */
using Skivo.Client;
using Skivo.Client.Core;
using Skivo.Client.Core.Lists;
using Skivo.Client.Lobby;
using Skivo.Client.Lobby.Keys;
using Skivo.Client.Lobby.Rooms;
using Skivo.Client.Net;
using Skivo.Platform.Scene;
using Skivo.Platform.Widgets;
using Skivo.Platform.Widgets.Toggles;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Lobby;

namespace Skivo.Gallery.Samples;

/// <summary>A player, and a lobby with tables of all kinds.</summary>
public static class LobbySample
{
    /// <summary>
    /// Nine names limit Players to nine seated and nine waiting; more would run off the array.
    /// </summary>
    private static readonly string[] Names = ["Ravn", "Oskar", "Wren", "Ines", "Juno", "Kasper", "Mika", "Tilda", "Bo"];

    // Game, small blind, and the fixed amount of games that have one.
    private static readonly (byte Kind, long Seed, long Table)[] Options =
    [
        (VLDefine.MD_CLIENTTYPE_HO, 50_000_000, 0), (VLDefine.MD_CLIENTTYPE_HO, 1_000_000, 0), (VLDefine.MD_CLIENTTYPE_SHORTDECK, 500_000, 0),
        (VLDefine.MD_CLIENTTYPE_AN_HO, 500_000, 0), (VLDefine.MD_CLIENTTYPE_HO, 500_000, 0), (VLDefine.MD_CLIENTTYPE_AN_HO, 100_000, 0),
        (VLDefine.MD_CLIENTTYPE_OH, 200_000, 0), (VLDefine.MD_CLIENTTYPE_OFC, 100_000, 5_000_000), (VLDefine.MD_CLIENTTYPE_PRO_OFC, 100_000, 5_000_000),
        (VLDefine.MD_CLIENTTYPE_MBJ, 100_000, 10_000_000),
    ];

    /// <summary>
    /// The options go in before the tables, which refer to them by number. Each list is sent in one
    /// message, so it is marked as both the first and the last piece.
    /// </summary>
    public static void Fill(App app, int tables)
    {
        // Must equal the nUserNo of the login record below, which is how the player is known as
        // me.
        app.GlobalData.g_iMyUserNo = 1;
        app.DataHelper.Overwrite(new MS_DBLoginInfo4 { nUserNo = 1, osNickName = "Mika", bUserLevel = 34, n64TotalAccount = 1_284_500_000, n64Diamond = 340 });
        (app.LobbyManager.isFirstLobby, app.LobbyManager.GameKind) = (false, Define.LOBBY_TAB_HOLDEM);
        ListMessages.Apply(app, new LMSC_TableOptionList
        {
            table_option = [.. Options.Select((option, i) => new MS_TableOption
            {
                wTableOptionNo = (ushort)i, bSINo = option.Kind, n64SeedMoney = option.Seed, n64TableMoney = option.Table, wBuyInLimitMin = 10,
            })],
        });
        ListMessages.Apply(app, new LMSC_TableList { bSendAll = Piece.First | Piece.Last, tables = [.. Enumerable.Range(0, tables).Select(Table)] });
        ListMessages.Apply(app, new LMSC_BLINDOPTION_INFO
        {
            bSendAll = Piece.First | Piece.Last,
            arrBlindInfo = [new() { wBlindPotionNo = 1, bGameType = 1, n64BigBlind = 200, wSuiteBuyinMulti = 50, bMaxSeat = 6 }],
        });
        // Both tables use blind option 1 from the message above, which has six seats, so table 13
        // with six entered is full.
        ListMessages.Apply(app, new LMSC_TABLELIST_INFO
        {
            bSendAll = Piece.First | Piece.Last,
            arrTableInfo = [new() { wTableNo = 12, wTableOptionNo = 1, bEnteredCount = 3 }, new() { wTableNo = 13, wTableOptionNo = 1, bEnteredCount = 6 }],
        });
    }

    /// <summary>
    /// Seated players take names from the front and waiting ones from the back, so names repeat
    /// once the two counts exceed nine. User numbers start at 10 and 30 and do not collide. Chips
    /// fall by 20,450,000 a seat, and seat 8 still has 24,600,000.
    /// </summary>
    public static LMSC_RoomListRes Players(int tableNo, int players, int waiting) => new()
    {
        wTableNo = (ushort)tableNo,
        seatInfo = [.. Enumerable.Range(0, players).Select(i => new MS_Seat_UserInfo { nUserNo = 10 + i, osNickName = Names[i], n64Chips = 188_200_000 - (i * 20_450_000), cSeat = (sbyte)i })],
        waitInfo = [.. Enumerable.Range(0, waiting).Select(i => new MS_Wait_UserInfo { nUserNo = 30 + i, osNickName = Names[^(i + 1)] })],
    };

    /// <summary>
    /// All values follow from the index, so the lobby is the same on every run. Index 3 gives table
    /// 1173 with option 3, high speed, six seats, one player and nobody waiting. The two OFC kinds
    /// get three seats whatever the index.
    /// </summary>
    private static MS_TableInfo Table(int index) => new()
    {
        info_h = new MS_TableInfo_H
        {
            wTableNo = (ushort)(1170 + index), wTableOptionNo = (ushort)(index % Options.Length), bOptionType = (byte)(index % 4 == 3 ? VLDefine.MD_GAME_TYPE2_HIGHSPEED : 0),
            bMaxSeat = Options[index % Options.Length].Kind is VLDefine.MD_CLIENTTYPE_OFC or VLDefine.MD_CLIENTTYPE_PRO_OFC ? (byte)3 : index % 3 == 0 ? (byte)6 : (byte)9,
        },
        info_m = new MS_TableInfo_M { bSeatCount = (byte)(index * 7 % 10), bWaitCount = (byte)(index % 3) },
    };
}

internal class LobbySceneSample : ISample
{
    public virtual string Template => "LobbyScene";

    public virtual void Prepare(App app) => LobbySample.Fill(app, 128);

    /// <summary>
    /// The selected table is read inside the delayed call, so the reply carries the number of
    /// whichever table is selected after half a second.
    /// </summary>
    public virtual void Fill(App app, SceneObject built) => app.Stage.After(0.5, () =>
        built.Send(nameof(LobbyScene.OnPacket), new PacketPackage(0, LobbySample.Players(built.GetBelow<RoomList>()!.SelectedTable, 7, 0))));
}

/// <summary>The lobby with all tabs and keys; after two seconds one of them is clicked, if it is named.</summary>
internal abstract class WholeLobbySample(string template, string? key) : LobbySceneSample
{
    public override string Template => template;

    /// <summary>
    /// The base fills the lobby first; these settings are added to it.
    /// </summary>
    public override void Prepare(App app)
    {
        base.Prepare(app);
        (app.LobbyManager.IsClubUse, app.GameManager.isTransfer, app.Settings.SocialNetworkHost) = (true, true, "http://network");
    }

    public override void Fill(App app, SceneObject built)
    {
        base.Fill(app, built);
        // These widgets are set directly, without going through lobby data.
        built.FindAnywhere("_ticketCount")!.Get<Counter>()!.Count = 9;
        built.FindAnywhere("lblLobbyTimer")!.Get<Label>()!.Text = "00:42";
        built.FindAnywhere("_lblLobbyTournaTime")!.Get<Label>()!.Text = "23:41";
        if (key != null)
        {
            // The key is found at once but clicked after two seconds, by which time the players
            // sent by the base at half a second have arrived.
            var clicked = built.FindAnywhere(key)!;
            app.Stage.After(2, () =>
            {
                // Sending OnClickKey runs the handler only, so a tab must also be marked as
                // chosen. Keys without a Tab skip this.
                clicked.Get<Tab>()?.SetSilently(true);
                clicked.Send(nameof(LobbyKey.OnClickKey));
            });
        }
    }
}

internal sealed class LobbyWholeSample() : WholeLobbySample("LobbyWhole", null);

internal sealed class LobbyTabSwitchSample() : WholeLobbySample("LobbyTabSwitch", "btn_Tournament");

internal sealed class LobbySlideRightSample() : WholeLobbySample("LobbySlideRight", "btnFriendList");

internal sealed class LobbySlideLeftSample() : WholeLobbySample("LobbySlideLeft", "btnClubPage");

internal sealed class TableTabSample : ISample
{
    public string Template => "TableTab";

    /// <summary>
    /// Shows the list with no rooms at all.
    /// </summary>
    public void Fill(App app, SceneObject built) => built.GetBelow<RoomList>()!.Show([], null, isAnimation: false);
}

internal sealed class TableInfoDetailSample : ISample
{
    public string Template => "TableInfoDetail";

    public void Prepare(App app) => LobbySample.Fill(app, 8);

    public void Fill(App app, SceneObject built)
    {
        // Table 1171 is index 1 of LobbySample, so Prepare must ask for at least two tables; with
        // eight the numbers run from 1170 to 1177.
        var (details, table) = (built.Get<TableInfoDetail>()!, app.LobbyManager.FindTable(1171)!);
        details.SetTable(table);
        // Nine players fill the table's nine seats, and the seven waiting reuse names of seated
        // ones.
        details.SetTableInfo(table, TablePlayers.Of(LobbySample.Players(1171, 9, 7)));
    }
}

internal sealed class SetCreateSample : ISample
{
    public string Template => "SetCreate";

    /// <summary>
    /// The template needs only the lobby data, so there is no Fill.
    /// </summary>
    public void Prepare(App app) => LobbySample.Fill(app, 8);
}

internal sealed class DetailPracticeSample : ISample
{
    public string Template => "DetailPractice";

    public void Fill(App app, SceneObject built) => built.Get<DetailPractice>()!.SetTableInfo(new PracticeTableInfo(1, 1, 100_000, 200_000, 20_000_000, 6));
}
