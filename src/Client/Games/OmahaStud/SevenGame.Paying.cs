using Skivo.Platform.Scene;
using Skivo.Protocol.Stud;

namespace Skivo.Client.Games.OmahaStud;

/// <summary>Hands get their names, the pots are paid, and the result tells the winners. No cards are lit.</summary>
public sealed partial class SevenGame
{
    private const byte NoWin = 0, LowWin = 1;

    /// <summary>The final hands; none are told when all but one have folded.</summary>
    private MPSC_SC_HandsInfo? tmpHandsInfo;

    private void OnResCardHandInfo(MPSC_SC_CardHandInfo message)
    {
        if (IsMySeat(message.cSeat))
        {
            NameHigh(message.cSeat, message.rCardHand);
            NameLow(message.cSeat, message.rCardHand);
        }
    }

    private void OnResHandsInfo(MPSC_SC_HandsInfo message) => tmpHandsInfo = message;

    // A seat's share is all that it gets of this pot, for high and for low.
    private IEnumerator<Wait> OnResPotInfo(MPSC_SC_PotInfo pot)
    {
        foreach (var seat in Seats.Where(seat => pot.n64ReturnHi[seat] > 0))
        {
            _goUserSlot.EvtUser_ReturnMoney(seat, pot.n64ReturnHi[seat]);
            if (tmpHandsInfo == null)
            {
                _goUserSlot.EvtUser_WonUncalled(seat);
            }
            else
            {
                NameHigh(seat, tmpHandsInfo.rCardHand[seat]);
            }
        }

        _goUserChip.EvtPotMoney_MoveToWinner(pot.bPotIndex, pot.n64PotMoney, pot.n64ReturnHi);
        yield return Wait.Seconds(0.7);
    }

    private void OnResStudResult(MPSC_SC_ResultInfo message)
    {
        OnResResultInfo(message);
        foreach (var seat in Seats.Where(seat => message.n64IncomeAccount[seat] > 0 && message.bWinType[seat] != NoWin))
        {
            var isLow = message.bWinType[seat] == LowWin;
            if (isLow)
            {
                NameLow(seat, tmpHandsInfo?.rCardHand[seat]);
            }

            _goUserSlot.EvtUser_SetWinner(seat, isLow ? (byte)1 : (byte)0, HalfWon(seat, isLow));
        }
    }

    // Who has played for both halves wins both or nothing.
    private string? HalfWon(byte seat, bool isLow) => _declarations == null ? null
        : isLow ? "UI_WINS_LOW"
        : _declarations[seat] == VLDefineSCButton.SC_HLS_BTN_SWING ? "UI_WINS_BOTH"
        : "UI_WINS_HIGH";

    private void NameHigh(int seat, ZGS_SC_CARDHAND? hand)
    {
        if (hand != null)
        {
            _goUserSlot.EvtUser_JokboHi(seat, hand.dwPKHandHi, hand.bEnableHi);
        }
    }

    private void NameLow(int seat, ZGS_SC_CARDHAND? hand)
    {
        if (hand is { bEnableLo: not 0 })
        {
            _goUserSlot.EvtUser_JokboLo(seat, hand.dwPKHandLo);
        }
    }
}
