/*
 * Plays server messages into an open-face game so that it shows a chosen moment of a hand. Fill
 * registers the table, builds a snapshot from the subclass's Seats texts, and pushes the table
 * options, then whatever Tell yields, then schedules Play. Tell starts with the snapshot and one
 * hand message for each board row, and subclasses append thrown cards, status or results. Play is
 * the hook for pressing keys once the messages are in. Seat 0 carries the local player's number
 * throughout.
 */
using Skivo.Cards;
using Skivo.Client;
using Skivo.Client.Core;
using Skivo.Client.Games.OpenFace;
using Skivo.Platform.Scene;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Ofc;

namespace Skivo.Gallery.Samples;

/// <summary>An open-face table with three players, told by the server's own messages. Boards are written bottom row first.</summary>
internal abstract class OpenFaceSample(string template, uint state) : ISample
{
    private const int Server = 1, Me = 100;

    public string Template => template;

    /// <summary>By seat; the first is mine.</summary>
    protected abstract (string Board, string Hand)[] Seats { get; }

    public void Fill(App app, SceneObject built)
    {
        var table = new TargetGameTable { _SINo = VLDefine.MD_CLIENTTYPE_OFC, _iTableNo = 2210 };
        // The game may sit on the template's root or somewhere below it, so both places are
        // searched.
        var game = built.Get<OFCGame>() ?? built.GetBelow<OFCGame>()!;
        app.GlobalData.g_iMyUserNo = Me;
        app.GameManager.AddGameInfo(Server, table);
        app.GameManager.SaveBestHand(table._SINo, (uint)HandCategory.ThreeOfAKind, Parse("As Ah Ad"), eHCP.eHCP_FRONT);
        game.SetGameInfo(Server, table);
        var snapshot = new MPSC_OFC_TableInfo { dwTableState = state, cDealerSeat = 2, wTime = [21, 30, 30] };
        foreach (var (seat, name) in ((string[])["Mika", "Ravn", "Wren"]).Index())
        {
            var hand = Parse(Seats[seat].Hand);
            // User numbers count up from Me, so seat 0 is the local player. The balances come to
            // 212,500,000, 273,800,000 and 335,100,000, and OpenFaceScoresSample builds its final
            // accounts on them.
            snapshot.rSeatData[seat] = new() { nUserNo = Me + seat, osNickName = name, bUserLevel = 33, n64Account = 212_500_000 + (seat * 61_300_000), dwSeatState = VLDefine.MD_ST_SITPLAY };
            snapshot.rHCardF[seat] = new() { bCount = (byte)hand.Length, bCard = hand };
            // Only as many slots as the text names are overwritten. An empty text, or slots after
            // the last card written, leave what the new snapshot already held.
            Parse(Seats[seat].Board).CopyTo(snapshot.rBCard[seat].bCard, 0);
        }

        game.PushPacket(new MPSC_OFC_TableOption { bMaxPlayer = 3, n64SeedMoney = 500_000, wSelectTime = 30, bRebuyPercent = 80 });
        foreach (var message in Tell(snapshot))
        {
            game.PushPacket(message);
        }

        // Delayed so that the keys are used after the pushed messages, not in the middle of
        // building the scene.
        app.Stage.After(1, () => Play(game.Object.GetBelow<EventOFCButtonController>()!));
    }

    /// <summary>
    /// Turns text into card numbers, rank first and suit second. "Kh" gives suit index 1 in "chds"
    /// and rank index 12 in "A23456789TJQK", which CX_MAKE_CARDNUM combines. Empty text gives an
    /// empty array. Letters are case-sensitive and an unknown one gives index -1 without a check
    /// here.
    /// </summary>
    protected static byte[] Parse(string text) => [.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(card => card switch
    {
        "--" => CardDefine.CX_CARD_NOTUSE,
        "??" => CardDefine.CX_CARD_BLANK,
        _ => (byte)CardDefine.CX_MAKE_CARDNUM("chds".IndexOf(card[1]), "A23456789TJQK".IndexOf(card[0])),
    })];

    /// <summary>The snapshot, and what the rows make.</summary>
    protected virtual IEnumerable<ZN_PK_HEADER> Tell(MPSC_OFC_TableInfo snapshot) => (
        from board in snapshot.rBCard.Index()
        from row in Enumerable.Range(0, OpenFaceRows.RowCount)
        let cards = board.Item.bCard[OpenFaceRows.SlotsOf(row)]
        let hand = HandEvaluator.Best(cards)
        select (ZN_PK_HEADER)new MPSC_OFC_CardHandInfo
        {
            cSeat = (sbyte)board.Index,
            bBoardPos = (byte)row,
            rCardHand = new() { bCardHi = hand.Positions, dwPKHandHi = (uint)hand.Category, bHandPoint = (byte)OpenFaceRows.Points(row, cards) },
        }).Prepend(snapshot);

    protected virtual void Play(EventOFCButtonController keys)
    {
    }
}

internal sealed class OpenFaceTableSample() : OpenFaceSample("OFCTable", VLDefineOFCState.OFC_STATE_ROUND4)
{
    /// <summary>
    /// Slots 0 to 4 are the bottom row, 5 to 9 the middle and 10 to 12 the top, with "--" holding a
    /// gap open. Seat 0 has nine cards placed and three in hand. With the two thrown cards from
    /// Tell that makes fourteen: five in the first round and three in each of the next three.
    /// </summary>
    protected override (string Board, string Hand)[] Seats =>
        [("Kh 8h 6h 2h -- 9s 9c 4d -- -- Qd Qh", "Jh 3c 9d"), ("5s 6s 7h 8d 9h 7s 7d Tc Th -- Ac Kd", ""), ("Ah As Ad Qs -- Js Jd 4c -- -- 3d 3h", "")];

    protected override IEnumerable<ZN_PK_HEADER> Tell(MPSC_OFC_TableInfo snapshot) => base.Tell(snapshot).Append(new MPSC_OFC_ThrowCardInfo { bCard = Parse("2c 5d") });

    protected override void Play(EventOFCButtonController keys) => keys.Change(board => board.ResetHCard([5, 0, 9]));
}

internal sealed class OpenFaceFirstCardsSample() : OpenFaceSample("OpenFaceFirstCards", VLDefineOFCState.OFC_STATE_ROUND1)
{
    protected override (string Board, string Hand)[] Seats => [("", "Jh 3c 9d Kh 9s"), ("", "?? ?? ?? ?? ??"), ("", "?? ?? ?? ?? ??")];
}

internal sealed class OpenFaceFantasylandSample() : OpenFaceSample("OpenFaceFantasyland", VLDefineOFCState.OFC_STATE_ROUND2)
{
    /// <summary>
    /// Sixteen open cards for seat 0 and fourteen hidden ones for seat 2, both with empty boards,
    /// while seat 1 plays an ordinary second round with five cards placed.
    /// </summary>
    protected override (string Board, string Hand)[] Seats =>
        [("", "Jh 3c 9d Kh 9s 2h 8h 6h Qd Qh 9c 4d 5s Ts 7c Ac"), ("5d 6s 7h -- -- 7s -- -- -- -- Kd", ""), ("", "?? ?? ?? ?? ?? ?? ?? ?? ?? ?? ?? ?? ?? ??")];

    /// <summary>
    /// Bits 0 and 2 of 0b101 match seats 0 and 2, the two that hold the long hands above. Keep the
    /// mask in step with Seats.
    /// </summary>
    protected override IEnumerable<ZN_PK_HEADER> Tell(MPSC_OFC_TableInfo snapshot) =>
        base.Tell(snapshot).Append(new MPSC_R_StatusInfo { bType = RingStatusBody.Type.eSI_FANTASY_SEAT, n64Data = 0b101 });

    protected override void Play(EventOFCButtonController keys) => keys.Object.GetBelow<OFCFantasyAids>()!.OnClickAutoPickBtn(keys.Object.FindAnywhere("_arrBtnAutoPick[4]")!);
}

internal sealed class OpenFaceScoresSample() : OpenFaceSample("OpenFaceScores", VLDefineOFCState.OFC_STATE_END)
{
    protected override (string Board, string Hand)[] Seats =>
        [("Kh 8h 6h 2h Jh 9s 9c 4d 9d 2s Qd Qh 5c", ""), ("5s 6s 7h 8d 9h 7s 7d Tc Th 4s Ac Kd 6c", ""), ("Ah As Ad Qs 8c Js Jd 4c Ts 2d 3d 3h 3s", "")];

    /// <summary>
    /// Not an iterator, so the hand states are written as soon as Fill calls it, before the
    /// snapshot is pushed.
    /// </summary>
    protected override IEnumerable<ZN_PK_HEADER> Tell(MPSC_OFC_TableInfo snapshot)
    {
        (snapshot.rBCard[0].bHandState, snapshot.rBCard[2].bHandState) = (2, 1);
        // The scores mirror each other: what seat 0 wins from seat 1 (3, 3, 8, 3) seat 1 loses to
        // seat 0. Seat 0 totals 17 + 19 = 36 points, and at the seed money of 500,000 that is its
        // income of 18,000,000. Incomes sum to zero, and each account is the balance from Fill
        // plus the income, as in 212,500,000 + 18,000,000 = 230,500,000.
        return base.Tell(snapshot).Append(new MPSC_OFC_ResultInfo
        {
            nScore = new short[,,]
            {
                { { 0, 0, 0, 0 }, { 3, 3, 8, 3 }, { 5, 3, 8, 3 } },
                { { -3, -3, -8, -3 }, { 0, 0, 0, 0 }, { 3, 1, 1, 3 } },
                { { -5, -3, -8, -3 }, { -3, -1, -1, -3 }, { 0, 0, 0, 0 } },
            },
            n64IncomeAccount = [18_000_000, -4_500_000, -13_500_000],
            n64Account = [230_500_000, 269_300_000, 321_600_000],
        });
    }
}
