/*
 * Replaces three messages of Hold'em, the options, the snapshot and the result, with classes of
 * Quarmel's own; the rest comes from BoardWire.
 */
using Skivo.House.Rules;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.HoldemOmaha;

namespace Skivo.House.Games.Betting.Wire;

/// <summary>Quarmel's Hold'em: the same hand with a few messages of its own.</summary>
internal sealed class QuarmelWire() : BoardWire(isOmaha: false)
{
    public override ZN_PK_HEADER Option(TableView table) => new MPSC_HO_TABLE_OPTION
    {
        bMaxPlayer = (byte)table.Seats.Length, bGameType = table.BettingLimit, bOptionType = table.Options,
        n64SBlind = table.SmallBlind, n64BBlind = table.BigBlind, bSelectTime = table.SelectTime, bLockTime = 30,
    };

    public override ZN_PK_HEADER Snapshot(TableView table)
    {
        // The common fields are set by hand here, not through the shared Fill. Only the first
        // board is sent, so Boards must hold at least one.
        var message = new MPSC_HO_TABLE_INFO
        {
            dwTableNo = table.Number, dwStageNo = table.Stage, cSeat = (sbyte)table.OwnSeat, bTime = table.SecondsLeft,
            dwTableState = table.State, cDealerSeat = (sbyte)table.Dealer, cCurrentSeat = (sbyte)table.Turn,
            rSeatData = Each(table.Seats, null, seat => seat?.FillQuarmel() ?? new MS_SeatDataQM()),
            rPCard = Cards<ZGS_HO_PCARD>(table.Cards),
            rBCard = Cards<ZGS_HO_BCARD>(table.Boards[0]),
        };
        Put(table.Pots, message.n64CurPot);
        Put(table.Bets, message.n64PBet);
        return message;
    }

    /// <summary>These clients add the amounts to the chips that they show, which the pots have not changed.</summary>
    public override ZN_PK_HEADER Result(HandEvent.Ended ended, long[] before)
    {
        var message = new MPSC_HO_RESULT_INFO();
        // A seat shown with 900 that ends with 1400 gets 500, and one that stays at 700 gets 0.
        // Zip stops at the shorter array, so before must cover all the seats of Stacks.
        Put([.. ended.Stacks.Zip(before, (after, shown) => after - shown)], message.n64Account);
        Put(ended.Gains, message.n64GainMoney);
        return message;
    }
}
