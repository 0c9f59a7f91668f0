/*
 * Pays a pot for each message: OnResPotInfo writes the shares to the history, moves the chips,
 * names and lights the winning hands, and then waits so that the next pot is seen apart. The hands
 * come from _hands, which NoteHands must have filled before; without them the pot counts as
 * uncalled. In a hand run twice bPotIndex is the board, otherwise it numbers the main and side
 * pots, and this decides which hands and which row of cards are used. Winners gather in
 * listKnockedOut until EnterState empties it at the show state.
 */
using System.Globalization;
using Skivo.Client.Games.Betting.Tournament;
using Skivo.Platform.Scene;
using Skivo.Protocol.GameCommon;

namespace Skivo.Client.Games.Betting;

/// <summary>The pots are paid, one message each, and the winning cards are lit.</summary>
public abstract partial class BoardGame
{
    /// <summary>Who has won chips in this hand; a player who is out of a tournament is told.</summary>
    protected readonly List<sTournaResultUser> listKnockedOut = [];

    /// <summary>One pot is paid; when a hand is run twice, one board.</summary>
    protected IEnumerator<Wait> OnResPotInfo(PotBody pot)
    {
        Log.Info($"OnResPotInfo bPotIndex:{pot.bPotIndex} n64PotMoney:{pot.n64PotMoney}");
        // Without a second run, an index above 1 is an ordinary side pot and passes.
        if (IsRunTwice && pot.bPotIndex > 1)
        {
            Log.Warning($"There is no board {pot.bPotIndex}");
            yield break;
        }

        var shares = pot.n64ReturnHi;
        // Side pots 0, 1 and 2 of a single run share the hands at index 0, while in two runs pot 1
        // takes the hands at index 1. The result is null if no hands were told.
        var hands = _hands.ElementAtOrDefault(IsRunTwice ? pot.bPotIndex : 0);
        byte[] players = [.. Seats.Where(seat => _goUserSlot.EvtUser_GetPlaying(seat))];
        byte[] winners = [.. players.Where(seat => shares[seat] > 0)];
        NotePot(pot, players);
        if (IsRunTwice)
        {
            _goUserChip.EvtPotMoney_RunitTwiceMoveTowinner(pot.bPotIndex, pot.n64PotMoney, shares);
        }
        else
        {
            _goUserChip.EvtPotMoney_MoveToWinner(pot.bPotIndex, pot.n64PotMoney, shares);
        }

        // Only beside a winning hand do other cards step back: a pot that nobody called has none.
        if (hands != null)
        {
            // Darkening comes before LightWinners, which would otherwise have its lights wiped out
            // again.
            Darken();
        }

        foreach (var seat in winners)
        {
            _goUserSlot.EvtUser_ReturnMoney(seat, shares[seat]);
            NoteWinner(seat);
            if (hands == null)
            {
                _goUserSlot.EvtUser_WonUncalled(seat);
            }
            else if (hands[seat] is { dwPKHandHi: not VLDefine.MD_PKHAND_NONE } hand)
            {
                NameHand(seat, hand, pot.bPotIndex);
                if (IsMySeat((sbyte)seat))
                {
                    CheckBestHand(seat, hand, pot.bPotIndex);
                }
            }
        }

        // Of a split pot all are lit who have as much as the best.
        var largest = winners.Select(seat => shares[seat]).DefaultIfEmpty().Max();
        // Shares of 500, 500 and 20 light the first two players. With no winner the largest share
        // is 0 instead of an exception, and nobody is lit.
        LightWinners(hands, winners.Where(seat => shares[seat] == largest), pot.bPotIndex);
        // Side pots after the first leave the winner marks alone; in two runs both boards set
        // them.
        if (pot.bPotIndex == 0 || IsRunTwice)
        {
            Array.ForEach(players, seat => _goUserSlot.UserInfoBox_InsuranceRate((sbyte)seat, -1));
            Array.ForEach(winners, seat => _goUserSlot.EvtUser_SetWinner(seat, pot.bPotIndex));
        }

        // Two runs get a second more for each board.
        yield return Wait.Seconds(IsRunTwice ? 1.7 : 0.7);
    }

    private void NotePot(PotBody pot, byte[] players)
    {
        History.setPotInfo(pot.n64PotMoney);
        foreach (var seat in players)
        {
            History.setUserName(seat, _goUserSlot.getEvtUserName(seat).Trim(), _goUserSlot.getUserNo(seat));
            History.setUserCollected(seat, pot.n64ReturnHi[seat], _eRunItTwice, pot.bPotIndex);
            if (pot.n64ReturnHi[seat] > 0)
            {
                History.setWinner((sbyte)seat, _eRunItTwice);
            }
        }
    }

    private void Darken()
    {
        _goTableCard.EvtTableCard_ResetEdge();
        _goTableCard.EvtTableCard_SetDarkAll();
        // This goes through the seats of the table, not just those still playing, so folded cards
        // step back as well.
        foreach (var seat in Seats)
        {
            _goUserSlot.EvtUserCard_ResetEdge(seat);
            _goUserSlot.EvtUserCard_SetDark(seat);
        }
    }

    private void NoteWinner(byte seat)
    {
        var number = _goUserSlot.getUserNo(seat);
        // The user number identifies the player, so someone who wins the main pot and a side pot
        // is listed once.
        if (!listKnockedOut.Exists(known => known.usn == number))
        {
            listKnockedOut.Add(new sTournaResultUser(number, _goUserSlot.getEvtUserName(seat).Trim()));
        }
    }

    private void NameHand(byte seat, CardHandRecord hand, byte pot)
    {
        // The second board's rank goes to the Lo label, so that it does not overwrite the first
        // board's rank in the Hi label. In a single run MD_PKHAND_TOP gets no name.
        if (IsRunTwice && pot > 0)
        {
            _goUserSlot.EvtUser_JokboLo(seat, RankOf(seat, hand, isSecond: true));
        }
        else if (IsRunTwice || hand.dwPKHandHi != VLDefine.MD_PKHAND_TOP)
        {
            _goUserSlot.EvtUser_JokboHi(seat, RankOf(seat, hand, isSecond: false), hand.bEnableHi);
        }
    }

    // The board finds a card that both boards share by itself.
    private void LightWinners(IReadOnlyList<CardHandRecord>? hands, IEnumerable<byte> winners, byte pot)
    {
        foreach (var seat in winners)
        {
            if (hands?[seat] is { bEnableHi: not 0 } hand)
            {
                Light(seat, hand, card => _goTableCard.EvtTableCard_SetLight(pot == 0 ? card : card + BoardCards));
            }
        }
    }

    private void CheckBestHand(byte seat, CardHandRecord hand, byte pot)
    {
        var isSecond = IsRunTwice && pot > 0;
        var (rank, cards) = (RankOf(seat, hand, isSecond), CardsOf(seat, hand, isSecond));
        // CardsOf gives 0 for an unknown card. An incomplete hand must not become the stored best,
        // so nothing is compared, saved or sent.
        if (cards.Contains((byte)0))
        {
            Log.Warning("A card of the winning hand is missing");
            return;
        }

        if (App.GameManager.IsBestHand(_bGameKind, rank, cards, _iServerId))
        {
            App.GameManager.SaveBestHand(_bGameKind, rank, cards);
            // A rank of 5 with cards 1 to 5 is sent as "5|1,2,3,4,5"; the invariant culture keeps
            // the text the same on every device.
            App.AssignManager.APISetBestHand(_bGameKind, string.Create(CultureInfo.InvariantCulture, $"{rank}|{string.Join(',', cards)}"));
        }
    }
}
