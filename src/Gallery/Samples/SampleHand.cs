/*
 * Acts out a whole poker hand on a table's seats, chips and board. The constructor seats the
 * players and starts Play as a routine on the seat component. Play yields waits between steps and
 * passes on those of Bet, Showdown and RunTwice, which are lazy and do nothing unless enumerated.
 * Seven-card games skip the board and go from the first bets to the showdown; a hand run twice
 * leaves Play after the flop. _stacks holds what each seat has left and has to be kept in step
 * with the amounts shown.
 */
using Skivo.Client;
using Skivo.Client.Core;
using Skivo.Client.Seats.Poker;
using Skivo.Client.Table;
using Skivo.Client.Table.Cards;
using Skivo.Client.Table.Chips;
using Skivo.Platform.Scene;
using Skivo.Platform.Widgets;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.HoldemOmaha;

namespace Skivo.Gallery.Samples;

/// <summary>An invented hand from the deal to the payout, told to the table's parts the way its handlers do.</summary>
public sealed class SampleHand
{
    private const int Server = 1, Me = 100;
    private const long Blind = 2_000_000;

    /// <summary>
    /// The last entry is kept for the local player; the other seats take the first eight in turn.
    /// </summary>
    private static readonly (string Name, string Picture, byte Level)[] Players =
    [
        ("Juno", "hare", 25), ("Ravn", "raven", 35), ("Tove", "tiger", 15), ("Oskar", "bear", 38), ("Ines", "cat", 45),
        ("Kasper", "wolf", 22), ("Wren", "owl", 60), ("Noor", "panda", 5), ("Mika", "fox", 33),
    ];

    private readonly int _seats;
    private readonly sbyte _mySeat;
    /// <summary>
    /// Cards dealt to each player. The value 7 also serves as the mark of a game without a board.
    /// </summary>
    private readonly int _cards;
    private readonly bool _isRunTwice;
    private readonly long[] _stacks;
    private readonly UserSlot _slot;
    private readonly UserChip _chips;
    private readonly TableCard _board;

    /// <summary>Seats players at a table; my seat is -1 for somebody who watches.</summary>
    public SampleHand(App app, SceneObject table, byte seats, sbyte mySeat, byte kind = VLDefine.MD_CLIENTTYPE_HO, bool isRunTwice = false)
    {
        _isRunTwice = isRunTwice;
        (_seats, _mySeat) = (seats, mySeat);
        _cards = kind switch { VLDefine.MD_CLIENTTYPE_OH => 4, VLDefine.MD_CLIENTTYPE_SC => 7, _ => 2 };
        // Stacks vary from 20 to 76 blinds without randomness. Seat 0 gets 20, seat 1 gets 51, and
        // seat 2 gets 20 + 62 % 57 = 25.
        _stacks = [.. Enumerable.Range(0, seats).Select(seat => Blind * (20 + (seat * 31 % 57)))];
        _slot = table.GetBelow<UserSlot>()!;
        _chips = table.GetBelow<UserChip>()!;
        _board = table.GetBelow<TableCard>()!;
        app.GlobalData.g_iMyUserNo = Me;
        app.GameManager.AddGameInfo(Server, new TargetGameTable { _SINo = kind });

        _slot.InitUserSlot(seats, Server);
        // Derived from the card count and set before InitChips, so the chips are laid out knowing
        // whether there is a board.
        _chips.HasBoard = _cards != 7;
        _chips.InitChips(seats, Server);
        _board.InitTableCard(Server);
        _board.Object.SetActive(_cards != 7);
        for (byte i = 0; i < seats; i++)
        {
            // Seat 8 wraps round to the first entry unless it is mine, so a full table can show
            // one name twice. User numbers still differ, being 200 + i.
            var (name, picture, level) = Players[i == mySeat ? 8 : i % 8];
            _slot.EvtUser(i, new MS_SeatData2
            {
                nUserNo = i == mySeat ? Me : 200 + i, osNickName = name, bUserLevel = level, n64Account = _stacks[i], szCountry = "SE",
                dwSeatState = VLDefine.MD_ST_SITDOWN | VLDefine.MD_ST_SITPLAY,
            });
            ((TextureView)_slot.lUser[i].Object.FindAnywhere("_texImage")!.Widget!).Default = picture;
        }

        (_slot.bMySeat, _chips.bMySeat) = (mySeat, mySeat);
        // Somebody who only watches has no seat to turn the table around, so the positions stay as
        // they were set up.
        if (mySeat >= 0)
        {
            _slot.EvtUser_ResetPos(mySeat);
            _chips.EvtChip_ResetPos(mySeat);
        }

        // Comes last because Play relies on the seats, stacks and components set above.
        _slot.StartRoutine(Play());
    }

    private IEnumerator<Wait> Play()
    {
        yield return Wait.Seconds(1.2);

        // The last seat deals, which makes seats 0 and 1 the small and big blind.
        _slot.bDealer = (byte)(_seats - 1);
        _chips.EvtDealerChip_Move(_seats - 1);
        // One bit for each seat: nine seats give 511, so everybody is in the hand.
        _slot.EvtUser_SetPlayUser((1 << _seats) - 1);
        yield return Wait.Seconds(0.8);

        // Concat starts the second Bet only when the first has run out, so the blinds are posted
        // one after the other.
        foreach (var wait in Bet(0, VLDefine.MD_BTN_SMALL, Blind / 2).Concat(Bet(1, VLDefine.MD_BTN_BIG, Blind)))
        {
            yield return wait;
        }

        Deal();
        // The wait grows with the number of cards dealt: two cards at nine seats take 0.9 + 0.6 =
        // 1.5 seconds.
        yield return Wait.Seconds((0.05 * _cards * _seats) + 0.6);

        // One player folds, one puts all his chips in, the others call.
        for (var i = 2; i < _seats + 2; i++)
        {
            // Betting begins after the big blind and wraps round. At nine seats i runs from 2 to
            // 10, so seats 2 to 8 act first, then 0 and 1.
            var seat = i % _seats;
            _slot.EvtUser_SetTurn((sbyte)seat, 12);
            yield return Wait.Seconds(seat == _mySeat ? 3 : 0.5);

            var action = i == 2 ? VLDefine.MD_BTN_FOLD : i == 4 ? VLDefine.MD_BTN_ALLIN_RAISE : VLDefine.MD_BTN_CALL;
            // The all-in amount is read from _stacks at this moment, so it is what the seat has
            // left after earlier bets.
            var chips = action == VLDefine.MD_BTN_FOLD ? 0 : action == VLDefine.MD_BTN_CALL ? 6 * Blind : _stacks[seat];
            foreach (var wait in Bet(seat, action, chips))
            {
                yield return wait;
            }
        }

        yield return Wait.Seconds(0.5);
        // The pots are set figures, not sums of the bets. A seven-card hand has no later betting
        // here, so its third pot of 6 blinds is filled at once; otherwise it stays 0 until the
        // bets after the flop.
        Collect(31 * Blind, 12 * Blind, _cards == 7 ? 6 * Blind : 0);
        yield return Wait.Seconds(0.8);

        _slot.EvtUser_TableState();
        // Removes the bet chips only after the wait, which leaves time for Collect's move to the
        // pot to be seen.
        _chips.EvtBetChip_Delete();
        if (_cards == 7)
        {
            foreach (var wait in Showdown())
            {
                yield return wait;
            }

            yield break;
        }

        _board.EvtTableCard_Flop([24, 49, 17], ME_RunItTwice.NONE);
        yield return Wait.Seconds(1.5);

        if (_isRunTwice)
        {
            foreach (var wait in RunTwice())
            {
                yield return wait;
            }

            // Ends the hand here. Unlike Showdown, RunTwice has no clearing steps, so its result
            // stays on the table.
            yield break;
        }

        foreach (var wait in Bet(0, VLDefine.MD_BTN_BET, 3 * Blind).Concat(Bet(1, VLDefine.MD_BTN_CALL, 3 * Blind)))
        {
            yield return wait;
        }

        // The third pot is the 3 + 3 blinds that seats 0 and 1 have just bet.
        Collect(31 * Blind, 12 * Blind, 6 * Blind);
        yield return Wait.Seconds(0.8);

        _chips.EvtBetChip_Delete();
        _board.EvtTableCard_Turn(13, ME_RunItTwice.NONE);
        yield return Wait.Seconds(1);

        _board.EvtTableCard_River(20, ME_RunItTwice.NONE);
        yield return Wait.Seconds(1);

        foreach (var wait in Showdown())
        {
            yield return wait;
        }
    }

    private IEnumerable<Wait> Showdown()
    {
        // Time is allowed only if the seats report that there is something to play at the
        // showdown.
        if (_slot.EvtUser_OnShowDown())
        {
            yield return Wait.Seconds(2.3);
        }

        byte[][] hands = [[52, 39, 3, 5, 7, 16, 44], [37, 36, 23, 9, 50, 2, 31], [51, 38, 6, 19, 32, 45, 1], [12, 26, 8, 21, 34, 47, 11]];
        for (byte i = 0; i < _seats; i++)
        {
            // Seat 2 folded in Play and has nothing to show.
            if (i != 2)
            {
                // The four rows are shared out by i % 4, so seats 0, 4 and 8 show the same cards
                // unless one of them is mine.
                _slot.EvtUserCard_PCardInfo(i, i == _mySeat ? Mine() : hands[i % hands.Length]);
                _slot.EvtUser_JokboHi(i, i == _mySeat ? VLDefine.MD_PKHAND_FLUSH : VLDefine.MD_PKHAND_ONEPAIR, 1);
                yield return Wait.Seconds(0.2);
            }
        }

        yield return Wait.Seconds(0.5);
        var winner = (byte)Math.Max(0, (int)_mySeat);
        foreach (var (pot, amount) in new[] { (0, 31 * Blind), (1, 12 * Blind), (2, 6 * Blind) })
        {
            // Indexed by seat, so the table can have nine seats at most.
            var shares = new long[9];
            shares[winner] = amount;
            _chips.EvtPotMoney_MoveToWinner((byte)pot, amount, shares);
            _board.EvtTableCard_ResetEdge();
            // Everything is darkened before the winning cards are lit again, so that no light is
            // left from the pot before.
            _board.EvtTableCard_SetDarkAll();
            for (byte i = 0; i < _seats; i++)
            {
                _slot.EvtUserCard_SetDark(i);
            }

            _slot.EvtUser_ReturnMoney(winner, amount);
            foreach (var i in (byte[])[0, 1])
            {
                _slot.EvtUserCard_SetLight(winner, i);
            }

            foreach (var i in (int[])[0, 2, 4])
            {
                _board.EvtTableCard_SetLight(i);
            }

            // The winner is announced with the first pot only, though he takes all three.
            if (pot == 0)
            {
                _slot.EvtUser_SetWinner(winner, 0);
            }

            yield return Wait.Seconds(0.7);
        }

        // Adds the three pots together: 31 + 12 + 6 = 49 blinds. Change this with the amounts in
        // the loop.
        _stacks[winner] += 49 * Blind;
        _slot.EvtUser_SetPanMoney((sbyte)winner, _stacks[winner]);
        yield return Wait.Seconds(5);

        _board.EvtTalbeCard_Clear();
        _chips.EvtPotMoney_Clear();
        _slot.EvtUser_StageClear();
    }

    /// <summary>
    /// Needs a seat of my own and at least five seats, because the first pot goes to _mySeat, which
    /// indexes shares, and the second to seat 4.
    /// </summary>
    private IEnumerable<Wait> RunTwice()
    {
        _slot.OnRunitTwice();
        _chips.EvtTotMoney_RunItTwice(true);
        yield return Wait.Seconds(1);

        _chips.EvtTotMoney_SetMoney(43 * Blind);
        // The two halves, 22 and 21 blinds, make up the 43 in the total, which is the 31 + 12
        // collected before the flop.
        _chips.EvtPotMoney_RunItTwicePotMoney(0, 22 * Blind);
        _chips.EvtPotMoney_RunItTwicePotMoney(1, 21 * Blind);
        yield return Wait.Seconds(0.8);

        _slot.EvtUserCard_PCardInfo((byte)_mySeat, Mine());
        _slot.EvtUserCard_PCardInfo(4, [52, 39]);
        yield return Wait.Seconds(0.5);

        foreach (var (board, turn, river) in new[] { (ME_RunItTwice.FIRST_TIME, (byte)13, (byte)20), (ME_RunItTwice.SECOND_TIME, (byte)2, (byte)33) })
        {
            _board.EvtTableCard_Turn(turn, board);
            yield return Wait.Seconds(0.7);
            _board.EvtTableCard_River(river, board);
            yield return Wait.Seconds(1);
        }

        for (byte pot = 0; pot < 2; pot++)
        {
            var winner = pot == 0 ? (byte)_mySeat : (byte)4;
            var shares = new long[9];
            shares[winner] = 21 * Blind;
            _chips.EvtPotMoney_RunitTwiceMoveTowinner(pot, 21 * Blind, shares);
            _board.EvtTableCard_ResetEdge();
            _board.EvtTableCard_SetDarkAll();
            _slot.EvtUser_ReturnMoney(winner, 21 * Blind);
            _slot.EvtUser_JokboHi(winner, VLDefine.MD_PKHAND_STRAIGHTFLUSH, 1);
            _slot.EvtUser_JokboLo(winner, VLDefine.MD_PKHAND_THREECARD);
            // Each pot lights cards of its own board: numbers below 5 for the first and from 5 up
            // for the second.
            foreach (var card in pot == 0 ? (int[])[0, 2, 4] : [5, 7, 8, 9])
            {
                _board.EvtTableCard_SetLight(card);
            }

            _slot.EvtUser_SetWinner(winner, pot);
            yield return Wait.Seconds(1.7);
        }
    }

    /// <summary>
    /// Only my seat gets card numbers at the deal. The others get 128 for each card, and their
    /// cards first arrive with the showdown.
    /// </summary>
    private void Deal() => _slot.EvtUserCard_SetCard(new MPSC_HO_DealtCardInfo
    {
        rPCard = [.. Enumerable.Range(0, _seats).Select(seat => new ZGS_HO_PCARD
        {
            bCard = seat == _mySeat ? Mine() : [.. Enumerable.Repeat((byte)128, _cards)],
        })],
    });

    /// <summary>
    /// Steps of 11 within 52 give different numbers from 1 to 52. Two cards are 14 and 25; seven
    /// are 14, 25, 36, 47, 6, 17 and 28.
    /// </summary>
    private byte[] Mine() => [.. Enumerable.Range(0, _cards).Select(i => (byte)(1 + ((13 + (i * 11)) % 52)))];

    /// <summary>
    /// Takes the chips from the stack at once, shows them moving, and adds them to the seat's bet
    /// only after the first wait. A fold passes 0 and ends after 0.3 seconds. The amount isn't
    /// checked against the stack, so callers must keep it within what is left.
    /// </summary>
    private IEnumerable<Wait> Bet(int seat, uint action, long chips)
    {
        _stacks[seat] -= chips;
        _chips.EvtChipAni((byte)seat, chips);
        _slot.EvtUser_SetBet((sbyte)seat, action);
        _slot.EvtUser_SetPanMoney((sbyte)seat, _stacks[seat]);
        yield return Wait.Seconds(chips > 0 ? 0.5 : 0.3);

        if (chips > 0)
        {
            _chips.EvtBetChip_AddBetting((byte)seat, chips);
            yield return Wait.Seconds(0.4);
        }
    }

    /// <summary>
    /// Sets each pot and the total before the bet chips move, so the total always equals the three
    /// amounts.
    /// </summary>
    private void Collect(long main, long side, long rest)
    {
        _chips.EvtPotMoney(0, main);
        _chips.EvtPotMoney(1, side);
        _chips.EvtPotMoney(2, rest);
        _chips.EvtTotMoney_SetMoney(main + side + rest);
        _chips.EvtBetChip_MovePot();
    }
}
