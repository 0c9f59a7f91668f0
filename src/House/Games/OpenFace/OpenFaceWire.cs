/*
 * Turns the state of players and showdowns into protocol messages and sends nothing itself.
 * Messages differ by whether the player is in fantasyland and, for fantasyland hands and
 * snapshots, by whether the table is progressive; the static methods are those for which the kind
 * of table makes no difference. Secrecy rests on two helpers, HandOf for dealt cards and BoardOf
 * for boards, which compare the player's seat with the receiver's. A message built for one
 * receiver must therefore not be sent to another.
 */
using Skivo.Cards;
using Skivo.House.Games.Dealing;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Ofc;

namespace Skivo.House.Games.OpenFace;

/// <summary>The messages of both kinds of table. Those that take the receiver's own seat hide what he may not see.</summary>
internal sealed class OpenFaceWire(bool isProgressive)
{
    /// <summary>
    /// Values of bHandState; 0 stands for neither.
    /// </summary>
    private const byte Fouled = 1, FantasylandNext = 2;
    /// <summary>
    /// Put in the first part of a score to mark two seats that have none, since 0 is a possible
    /// result.
    /// </summary>
    private const short NotCompared = -10_000;

    /// <summary>
    /// The seats travel as a bit mask: seats 0 and 2 give 1 + 4 = 5. Adding works like a bitwise or
    /// because no two players share a seat.
    /// </summary>
    public static MPSC_R_StatusInfo FantasySeats(IEnumerable<Player> players) => new()
    {
        bType = RingStatusBody.Type.eSI_FANTASY_SEAT, n64Data = players.Where(player => player.IsInFantasyland).Sum(player => 1 << player.Seat),
    };

    /// <summary>
    /// Needs an open request, whose positions it reads.
    /// </summary>
    public static MPSC_OFC_MoveCardInfo Moved(Player player) =>
        new() { cSeat = (sbyte)player.Seat, rHCardPos = Positions<ZGS_OFCHCardPos>(player.Request!.Positions) };

    public static PlacementBody Placed(Player player, ushort seconds, int own)
    {
        PlacementBody message = player.IsInFantasyland ? new MPSC_OFC_FantasyMakingHandInfo() : new MPSC_OFC_MakingHandInfo();
        (message.cSeat, message.wRemainTime, message.rBCard) = ((sbyte)player.Seat, seconds, BoardOf(player, own));
        return message;
    }

    /// <summary>
    /// Nothing is turned face down here, so this is only for the player himself.
    /// </summary>
    public static MPSC_OFC_ThrowCardInfo Discards(Player player)
    {
        var message = new MPSC_OFC_ThrowCardInfo();
        player.Discards.CopyTo(message.bCard);
        return message;
    }

    /// <summary>What the rows make that have got cards since an earlier board; all of them once they have lost their royalties.</summary>
    public static IEnumerable<MPSC_OFC_CardHandInfo> Rows(Player player, Board since) =>
        from row in Enumerable.Range(0, OpenFaceRows.RowCount)
        where player.Board[row].Length > since[row].Length || player.Board.IsFouled
        let hand = HandEvaluator.Best(player.Board[row])
        select new MPSC_OFC_CardHandInfo
        {
            // A board can foul only when it is full, so points told in earlier rounds may be lost
            // with the last card. Royalty then gives 0 for every row, which replaces them.
            cSeat = (sbyte)player.Seat, bBoardPos = (byte)row,
            rCardHand = new() { bEnableHi = 1, bCardHi = hand.Positions, dwPKHandHi = (uint)hand.Category, bHandPoint = (byte)player.Board.Royalty(row) },
        };

    /// <summary>
    /// The player's own seat is passed as the receiver's, so BoardOf shows the cards even while the
    /// board still counts as hidden.
    /// </summary>
    public static ShowBoardBody Shown(Player player)
    {
        ShowBoardBody message = player.IsInFantasyland ? new MPSC_OFC_FantasyShowCard() : new MPSC_OFC_NormalShowCard();
        (message.cSeatIdx, message.rBCard) = ((sbyte)player.Seat, BoardOf(player, player.Seat));
        return message;
    }

    /// <param name="gains">By seat.</param>
    public static MPSC_OFC_ResultInfo Result(Showdown showdown, long[] gains)
    {
        var message = new MPSC_OFC_ResultInfo();
        for (var seat = 0; seat < VLDefine.MD_OFC_MAX_SEAT; seat++)
        {
            for (var other = 0; other < VLDefine.MD_OFC_MAX_SEAT; other++)
            {
                // Set before the loop, which overwrites it if there is a score. Without one the
                // mark stays and adds nothing to the total.
                message.nScore[seat, other, 0] = NotCompared;
                foreach (var (part, points) in (showdown.Score(seat, other) ?? []).Index())
                {
                    message.nScore[seat, other, part] = (short)points;
                    // Sums all parts against all opponents: parts of 3 and -1 against one and 2
                    // against another make 4.
                    message.nTotalScore[seat] += (short)points;
                }
            }
        }

        // These arrays have one entry per seat of the table; on a smaller table the remaining
        // entries of the message are left as they were.
        showdown.Stacks.CopyTo(message.n64Account, 0);
        gains.CopyTo(message.n64IncomeAccount, 0);
        gains.CopyTo(message.n64IncomeWithRake, 0);
        return message;
    }

    /// <summary>A snapshot with the cards of the hand; what all games have is left to the table.</summary>
    /// <param name="players">By seat.</param>
    public OpenFaceSnapshotBody Snapshot(Player?[] players, int own, DateTimeOffset now)
    {
        // A watcher comes with own as -1, for which ElementAtOrDefault gives null: he gets no
        // discards and action id 0, and sees no hidden board.
        var (me, boards) = (players.ElementAtOrDefault(own), Each(player => player is null ? new() : BoardOf(player, own)));
        var discards = Cards<ZGS_OFCHCard>([.. me?.Discards ?? []]);
        OpenFaceSnapshotBody snapshot = isProgressive
            ? new MPSC_PRO_OFC_TableInfo { rHCardF = Hands<ZGS_PRO_OFCHCardF>(), rHCardFPos = Places<ZGS_PRO_OFCHCardFPos>(), rBCard = boards, rThrowCard = discards }
            : new MPSC_OFC_TableInfo { rHCardF = Hands<ZGS_OFCHCardF>(), rHCardFPos = Places<ZGS_OFCHCardFPos>(), rBCard = boards, rThrowCard = discards };
        (snapshot.cSeat, snapshot.dwActionId) = ((sbyte)own, me?.Request?.Id ?? 0);
        // A seat with no open request shows the full time of a turn.
        snapshot.wTime = Each(player => player?.Request?.SecondsLeft(now) ?? Request.TurnSeconds);
        return snapshot;

        // Fills up to the most seats a table can have, so at a table for two the seats beyond are
        // handled as null players.
        T[] Each<T>(Func<Player?, T> value) => [.. Enumerable.Range(0, VLDefine.MD_OFC_MAX_SEAT).Select(seat => value(players.ElementAtOrDefault(seat)))];

        // Cards are listed only while a request is open; once they are placed the hand is empty.
        T[] Hands<T>() where T : CardsRecord, new() => Each(player => Cards<T>(player?.Request is null ? [] : HandOf(player, own)));

        // Positions in fantasyland are left out for every receiver, the player himself included.
        T[] Places<T>() where T : PositionsRecord, new() => Each(player => Positions<T>(player?.Request is { IsFantasy: false } open ? open.Positions : []));
    }

    /// <summary>
    /// An ordinary turn has the same message at both kinds of table, so fantasyland is asked about
    /// first. The request must be open.
    /// </summary>
    public ZN_PK_HEADER Dealt(Player player, int own)
    {
        var (id, seat, cards) = (player.Request!.Id, (sbyte)player.Seat, HandOf(player, own));
        return !player.IsInFantasyland ? new MPSC_OFC_MakingHandReq { dwActionId = id, cSeat = seat, wTime = Request.TurnSeconds, rHCard = Cards<ZGS_OFCHCard>(cards) }
            : isProgressive ? new MPSC_PRO_OFC_FantasyMakingHandReq { dwActionId = id, cSeat = seat, wTime = Request.FantasySeconds, rHCardF = Cards<ZGS_PRO_OFCHCardF>(cards) }
            : new MPSC_OFC_FantasyMakingHandReq { dwActionId = id, cSeat = seat, wTime = Request.FantasySeconds, rHCardF = Cards<ZGS_OFCHCardF>(cards) };
    }

    /// <summary>The answer to a move, with the positions that count.</summary>
    public ZN_PK_HEADER MoveAnswer(bool isFantasy, byte[] positions, eMC_Result result) =>
        !isFantasy ? new MPSC_OFC_MoveCardRes { rHCardPos = Positions<ZGS_OFCHCardPos>(positions), bResult = result }
        : isProgressive ? new MPSC_PRO_OFC_FantasyMoveCardRes { rHCardFPos = Positions<ZGS_PRO_OFCHCardFPos>(positions), bResult = result }
        : new MPSC_OFC_FantasyMoveCardRes { rHCardFPos = Positions<ZGS_OFCHCardFPos>(positions), bResult = result };

    /// <summary>
    /// Fails without an open request, so callers check for one or have just dealt.
    /// </summary>
    private static byte[] HandOf(Player player, int own) => player.Seat == own ? player.Request!.Cards : FaceDown(player.Request!.Cards);

    /// <summary>
    /// Zeros stay, so the receiver still sees which slots are taken: 12, 0, 7 becomes back, 0,
    /// back.
    /// </summary>
    private static byte[] FaceDown(byte[] cards) => Array.ConvertAll(cards, card => card == 0 ? card : DealtTable.FaceDown);

    /// <summary>
    /// For a hidden board bHandState is left unset, as it would give away a foul or a coming
    /// fantasyland; only the count and the taken slots show. Otherwise a foul goes before
    /// fantasyland.
    /// </summary>
    private static ZGS_OFCBCard BoardOf(Player player, int own) => player.IsHidden && player.Seat != own
        ? new() { bCount = (byte)player.Board.Count, bCard = FaceDown(player.Board.Slots) }
        : new()
        {
            bHandState = player.Board.IsFouled ? Fouled : player.EarnsFantasyland ? FantasylandNext : default,
            bCount = (byte)player.Board.Count, bCard = player.Board.Slots,
        };

    /// <summary>
    /// The count tells how much of the record's array is in use. CopyTo throws if the cards are
    /// more than that array holds, so T must suit the size of the deal.
    /// </summary>
    private static T Cards<T>(byte[] cards) where T : CardsRecord, new()
    {
        var record = new T { bCount = (byte)cards.Length };
        cards.CopyTo(record.bCard, 0);
        return record;
    }

    /// <summary>
    /// The same rule as for Cards: one position for each dealt card, and no more than the record's
    /// array holds.
    /// </summary>
    private static T Positions<T>(byte[] positions) where T : PositionsRecord, new()
    {
        var record = new T { bCount = (byte)positions.Length };
        positions.CopyTo(record.bPos, 0);
        return record;
    }
}
