using Skivo.Client.Core;
using Skivo.Client.Table;
using Skivo.Platform.Scene;
using Skivo.Protocol.GameCommon;

namespace Skivo.Client.Games.Betting;

/// <summary>Cards are opened, and hands get their names.</summary>
public abstract partial class BoardGame
{
    // Every state before the showdown.
    private const uint Betting = 63;

    // The hands on each board of the hand in progress; none are told when all but one have folded.
    private readonly List<IReadOnlyList<CardHandRecord>> _hands = new(2);

    // Cards that are opened while there is still betting belong to an all-in.
    protected override IEnumerator<Wait> Open(sbyte seat, CardsRecord cards)
    {
        if (!IsSeat(seat))
        {
            yield break;
        }

        Log.Info($"PCardInfo Seat:{seat} TableState:{_iTableState}");
        if (_iTableState <= Betting && _goUserSlot.EvtUser_OnShowDown())
        {
            yield return Wait.Seconds(2);
        }

        History.setUserHand((byte)seat, cards.bCard);
        NoteCards((byte)seat, cards.bCard);
        for (var steps = base.Open(seat, cards); steps.MoveNext();)
        {
            yield return steps.Current;
        }
    }

    /// <summary>Cards that were not shown at the table may be read in the history.</summary>
    protected void NoteMucked(IReadOnlyList<CardsRecord> cards)
    {
        foreach (var seat in Seats)
        {
            History.setUserHand(seat, cards[seat].bCard);
            if (cards[seat].bCard[0] != 0)
            {
                NoteCards(seat, cards[seat].bCard);
            }
        }

        NoteRanks();
    }

    /// <summary>The final hands of all players, once for each board.</summary>
    protected void NoteHands(IReadOnlyList<CardHandRecord> hands)
    {
        if (_hands.Count == _hands.Capacity)
        {
            Log.Warning("There are more hands than boards");
            return;
        }

        _hands.Add(hands);
        NoteRanks();
        foreach (var seat in Seats.Where(seat => _hands.Count == 1 && hands[seat].bEnableHi != 0))
        {
            _goUserSlot.EvtUser_JokboHi(seat, RankOf(seat, hands[seat], isSecond: false), hands[seat].bEnableHi);
        }
    }

    /// <summary>What a player's cards make with the board as it is now.</summary>
    protected void ShowHand(sbyte cSeat, CardHandRecord hand)
    {
        if (!IsSeat(cSeat))
        {
            return;
        }

        var (seat, isSecond) = ((byte)cSeat, _eRunItTwice == ME_RunItTwice.SECOND_TIME);
        var rank = RankOf(seat, hand, isSecond);
        _goTableCard.EvtTableCard_ResetEdge();
        _goUserSlot.EvtUserCard_ResetEdge(seat);
        if (isSecond)
        {
            _goUserSlot.EvtUser_JokboLo(seat, rank);
        }
        else
        {
            _goUserSlot.EvtUser_JokboHi(seat, rank, hand.bEnableHi);
        }

        History.setJokbo(seat, rank, default, _eRunItTwice);
        if (rank is not (VLDefine.MD_PKHAND_TOP or VLDefine.MD_PKHAND_NONE))
        {
            Light(seat, hand, card => _goTableCard.EvtTableCard_SetLight(isSecond ? card + BoardCards : card));
        }
    }

    private void NoteRanks()
    {
        foreach (var (board, hands) in _hands.Index())
        {
            foreach (var seat in Seats)
            {
                var isSecond = board > 0;
                History.setJokbo(seat, RankOf(seat, hands[seat], isSecond), hands[seat].bCardHi, isSecond ? ME_RunItTwice.SECOND_TIME : ME_RunItTwice.FIRST_TIME);
            }
        }
    }

    private uint RankOf(byte seat, CardHandRecord hand, bool isSecond) => BestHand.RankOf(_bGameKind, hand.dwPKHandHi, CardsOf(seat, hand, isSecond));

    // The places of a hand count the player's own cards first, then the board. A card that is not known is 0 here.
    private byte[] CardsOf(byte seat, CardHandRecord hand, bool isSecond)
    {
        var board = isSecond ? _CardInfo.bTableCardTwice : _CardInfo.bTableCard;
        return [.. hand.bCardHi.Select(place => place < HoleCards ? _CardInfo.bUserCard[seat, place] : board.ElementAtOrDefault(place - HoleCards))];
    }

    private void Light(byte seat, CardHandRecord hand, Action<int> lightBoardCard)
    {
        foreach (var place in hand.bCardHi)
        {
            if (place < HoleCards)
            {
                _goUserSlot.EvtUserCard_SetLight(seat, place);
            }
            else
            {
                lightBoardCard(place - HoleCards);
            }
        }
    }
}
