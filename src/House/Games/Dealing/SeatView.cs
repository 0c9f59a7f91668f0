/*
 * Turns what a table knows of one seated player into the seat record that clients of either family
 * read. SatDown picks the message by family, and both ways run through Fill.
 */
using Skivo.House.Accounts;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;

namespace Skivo.House.Games.Dealing;

/// <summary>A seated player as the wire tells about him.</summary>
internal sealed record SeatView(Account Player, uint State, long Chips, byte Level, long Income, byte WinningRate)
{
    public T Fill<T>(T record) where T : MS_SeatData
    {
        (record.dwSeatState, record.nUserNo, record.n64Account) = (State, Player.Number, Chips);
        (record.bUserLevel, record.n64IncomeAccount, record.osNickName) = (Level, Income, Player.Nickname);
        (record.bSiteKey, record.szCountry, record.bRingWinningRate) = (166, "KR", WinningRate);
        return record;
    }

    /// <summary>The message that tells everybody who has sat down.</summary>
    public ZN_PK_HEADER SatDown(int seat, Family family) => family == Family.Velora
        ? new MPSC_SeatDown2 { cSeat = (sbyte)seat, rSeatData = Fill(new MS_SeatData2()) }
        : new MPSC_SEAT_DOWN { cSeat = (sbyte)seat, rSeatData = FillQuarmel() };

    public MS_SeatDataQM FillQuarmel()
    {
        // Fill has to come first: it writes Player.Number into nUserNo, which the next statement
        // replaces with the Quarmel number, keeping the Velora one in nVLUserNo.
        var record = Fill(new MS_SeatDataQM());
        (record.nUserNo, record.nVLUserNo) = (Player.QuarmelNumber, Player.Number);
        return record;
    }
}
