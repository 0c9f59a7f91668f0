using Skivo.Client.Core;
using Skivo.Client.Table;
using Skivo.Platform.Scene;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.HoldemOmaha;

namespace Skivo.Client.Games.Betting;

/// <summary>Bets go into the pots, and the board grows.</summary>
public abstract partial class BettingGame
{
    private const int Turn = 3, River = 4;

    /// <summary>A betting round is over: the bets slide into the pots.</summary>
    protected IEnumerator<Wait> OnResChipTableInfo(ChipTableBody message)
    {
        _goBetEventController.EvtToggleBtnClear();
        if (_eRunItTwice != ME_RunItTwice.NONE)
        {
            _goUserChip.EvtBetChip_MovePot();
            yield return Wait.Seconds(0.3);
        }

        SetPots(message.n64CurPot);
        _goUserChip.EvtTotMoney_SetMoney(TotalOf(message.n64CurPot));
        if (_eRunItTwice == ME_RunItTwice.NONE)
        {
            _goUserChip.EvtBetChip_MovePot();
        }

        yield return Wait.Seconds(0.5);
    }

    /// <summary>Chips that nobody called go back.</summary>
    protected void OnResReturnChipInfo(ReturnChipBody message)
    {
        _goUserChip.EvtBetChip_SubBetting((byte)message.cSeat, message.n64Chips);
        _goUserSlot.EvtUser_SetPanMoney(message.cSeat, message.n64Account);
    }

    protected IEnumerator<Wait> OnResBCard3Info(FlopBody message)
    {
        _goTableCard.EvtTableCard_Flop(message.bCard, _eRunItTwice);
        for (var i = 0; i < message.bCard.Length; i++)
        {
            NoteBoardCard(i, message.bCard[i], _eRunItTwice);
        }

        yield return Wait.Seconds(0.7);
        BoardHasGrown(message);
    }

    protected IEnumerator<Wait> OnResBCard1Info(BoardCardBody message)
    {
        if (message.bCardIndex == Turn)
        {
            _goTableCard.EvtTableCard_Turn(message.bCard, _eRunItTwice);
        }
        else
        {
            _goTableCard.EvtTableCard_River(message.bCard, _eRunItTwice);
        }

        NoteBoardCard(message.bCardIndex == Turn ? Turn : River, message.bCard, _eRunItTwice);
        yield return Wait.Seconds(0.7);
        BoardHasGrown(message);
    }

    /// <summary>New board cards lie on the table.</summary>
    protected virtual void BoardHasGrown(Skivo.Protocol.ZN_PK_HEADER message)
    {
    }

    // Cards of the first run stand for the second as well, until it has its own.
    private void NoteBoardCard(int index, byte card, ME_RunItTwice board)
    {
        History.setCommunityCard((byte)index, card, board);
        _CardInfo.bTableCardTwice[index] = card;
        if (board != ME_RunItTwice.SECOND_TIME)
        {
            _CardInfo.bTableCard[index] = card;
        }
    }

    private void NoteCards(byte seat, byte[] cards)
    {
        for (var i = 0; i < HoleCards && i < cards.Length; i++)
        {
            _CardInfo.bUserCard[seat, i] = cards[i];
        }
    }

    // The third pot stands for all further ones. In a hand that is run twice there is one for each board.
    private void SetPots(long[] pots)
    {
        if (_eRunItTwice != ME_RunItTwice.NONE)
        {
            _goUserChip.EvtPotMoney_RunItTwicePotMoney(0, pots[0]);
            _goUserChip.EvtPotMoney_RunItTwicePotMoney(1, pots[1]);
            return;
        }

        for (byte i = 0; i < Pots; i++)
        {
            _goUserChip.EvtPotMoney(i, i < Pots - 1 ? pots[i] : pots[i..].Total());
        }
    }

    private long TotalOf(long[] pots) => (_eRunItTwice == ME_RunItTwice.NONE ? pots : pots[..2]).Total();
}
