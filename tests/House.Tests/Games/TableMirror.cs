/*
 * Keeps the books of a table: stacks, open bets and pots together must equal a total that is set
 * when a hand starts or a snapshot arrives. UntilAsync drives everything; it reads one message at
 * a time, records it and hands it to Take, which updates the books and sends the replies. Messages
 * are therefore handled, and prompts answered, only while a test awaits UntilAsync or HandsAsync.
 * A snapshot has to be taken before the numbers mean anything, because it fills the stacks and the
 * own seat.
 */
using Skivo.House.Tests.Net;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.HoldemOmaha;
using Skivo.Protocol.Stud;

namespace Skivo.House.Tests.Games;

/// <summary>
/// Follows a table by its messages alone, as a client does, and fails as soon as the numbers don't add up. It answers what
/// a client answers by itself; the test decides only over turns.
/// </summary>
public sealed class TableMirror(TestClient client, int seats)
{
    /// <summary>
    /// Chips put in since the pots were last told; they move into _pots when the next pot message
    /// comes.
    /// </summary>
    private readonly long[] _bets = new long[seats];
    /// <summary>
    /// Winnings of each seat in the current hand, kept only to compare them with a result that
    /// states amounts won instead of stacks.
    /// </summary>
    private readonly long[] _won = new long[seats];
    private long _pots;
    /// <summary>
    /// What stacks, bets and pots must add up to. Bets and payouts leave it alone; it changes with
    /// a new hand, a snapshot, or chips brought or taken away during a hand.
    /// </summary>
    private long _all;
    private bool _isHandOpen;

    public long[] Stacks { get; } = new long[seats];

    public uint[] States { get; } = new uint[seats];

    /// <summary>
    /// Stays -1 until a snapshot arrives, and only snapshots set it.
    /// </summary>
    public int OwnSeat { get; private set; } = -1;

    public uint Stage { get; private set; }

    public int Hands { get; private set; }

    public List<ZN_PK_HEADER> Seen { get; } = [];

    /// <summary>What to answer to a turn prompt; the smallest possible answer by itself.</summary>
    public Func<SelectRecord, (uint Button, long Amount)?> Decide { get; set; } = Follow;

    /// <summary>Checks, or calls, or goes all in with a call.</summary>
    public static (uint, long)? Follow(SelectRecord offer)
    {
        // The order makes the answer the cheapest one: the flags are a bit mask that can offer
        // several buttons, and the first match wins. With check and all-in call both offered, it
        // checks.
        foreach (var button in (uint[])[VLDefine.MD_BTN_CHECK, VLDefine.MD_BTN_CALL, VLDefine.MD_BTN_ALLIN_CALL])
        {
            if ((offer.dwBtnFlags & button) != 0)
            {
                return (button, offer.n64Bet);
            }
        }

        return (VLDefine.MD_BTN_FOLD, 0);
    }

    /// <summary>
    /// Returns the first message of the type that satisfies the condition, or simply the first of
    /// the type if there is no condition. What comes before it is not lost: it is recorded and
    /// taken like the rest. The end of the connection throws, so a test doesn't wait for a message
    /// that can't come.
    /// </summary>
    public async Task<T> UntilAsync<T>(Func<T, bool>? wanted = null) where T : ZN_PK_HEADER
    {
        while (true)
        {
            var message = await client.NextAsync() ?? throw new InvalidOperationException($"The table is gone before {typeof(T).Name} came.");
            // Has to come before Take, which looks at the end of Seen and expects the current
            // message to be the last there.
            Seen.Add(message);
            // Has to come before the condition is tested, so that a condition may ask for the
            // state after the message, as HandsAsync does with Hands.
            Take(message);
            if (message is T found && wanted?.Invoke(found) != false)
            {
                return found;
            }
        }
    }

    public Task HandsAsync(int count)
    {
        // The goal is fixed before waiting, since Hands grows meanwhile: after 2 hands, a count of
        // 3 waits until Hands is 5. Even a count of 0 waits for one more end of a hand.
        var last = Hands + count;
        return UntilAsync<MPSC_StageClear>(_ => Hands >= last);
    }

    /// <summary>Does with a message what a client does.</summary>
    public void Take(ZN_PK_HEADER message)
    {
        switch (message)
        {
            case SnapshotBody snapshot:
                TakeSeats(snapshot);
                break;
            case MPSC_SeatDown2 seat:
                Gain(seat.cSeat, seat.rSeatData.n64Account);
                States[seat.cSeat] = seat.rSeatData.dwSeatState;
                break;
            case MPSC_HO_TABLE_INFO snapshot:
                TakeSeats(snapshot.rSeatData, snapshot.n64PBet, snapshot.n64CurPot);
                (Stage, OwnSeat, _isHandOpen) = (snapshot.dwStageNo, snapshot.cSeat, snapshot.dwTableState != 0);
                break;
            case MPSC_SEAT_DOWN seat:
                Gain(seat.cSeat, seat.rSeatData.n64Account);
                break;
            case MPSC_CHANGE_INPLAYMONEY money:
                Gain(money.cSeatIdx, money.n64InplayMoney);
                break;
            case MPSC_BUYIN_INFO offer:
                client.Send(new MPCS_ACCOUNT_REQ { n64Cash = offer.n64DefaultBuyinAccount });
                break;
            case MPSC_HO_RESULT_INFO result:
                // These clients add the amounts to what they show, and pots have changed nothing there.
                Assert.Equal(_won, result.n64Account.Take(seats));
                break;
            case MPSC_SeatInfo info:
                States[info.cSeat] = info.dwSeatState;
                // Without this bit nobody holds the seat any more, so its chips leave the table
                // and, during a hand, the total as well.
                if ((info.dwSeatState & VLDefine.MD_STG_SEAT) == 0)
                {
                    Gain(info.cSeat, 0);
                }

                break;
            case MPSC_AccountCashRes cash:
                Gain(cash.cSeat, cash.n64Cash);
                break;
            case MPSC_MoreChipsResult bought:
                Gain(bought.cSeat, bought.n64Chips);
                break;
            // A hand starts with all chips in the stacks, so their sum becomes the new total. This
            // has to happen before the antes and blinds are paid, which are already checked
            // against it.
            case MPSC_StageInfo stage:
                (Stage, _isHandOpen, _pots, _all) = (stage.dwStageNo, true, 0, Stacks.Sum());
                Array.Clear(_bets);
                Array.Clear(_won);
                break;
            case AnteBody antes:
                Pay(antes.n64Ante, antes.n64Account);
                break;
            case MPSC_SC_AnteInfo antes:
                Pay(antes.n64Ante, antes.n64Account);
                break;
            case HoldemBlindBody blind:
                Pay(blind.cSeat, blind.rBlind.n64Bet, blind.n64Account);
                break;
            case MPSC_OH_BlindInfo blind:
                Pay(blind.cSeat, blind.rBlind.n64Bet, blind.n64Account);
                break;
            case SelectBody acted:
                Pay(acted.cSeat, acted.n64Bet, acted.n64Account);
                break;
            case ReturnChipBody returned:
                // A return is a negative payment: with 500 bet and 200 returned, the bet falls to
                // 300 and the stack grows by 200, so the total holds.
                Pay(returned.cSeat, -returned.n64Chips, returned.n64Account);
                break;
            // The message states the whole pots, not what was added, so the sum replaces the old
            // one. The bets are in it and must be cleared before the check, or they would count
            // twice.
            case ChipTableBody pots:
                Array.Clear(_bets);
                _pots = pots.n64CurPot.Sum();
                Check();
                break;
            // The shares must use up the pot exactly. They move from _pots to the stacks, so the
            // total stays: a pot of 4,000 shared by two adds 2,000 to each stack and takes 4,000
            // off the pots.
            case PotBody pot:
                Assert.Equal(pot.n64PotMoney, pot.n64ReturnHi.Sum());
                _pots -= pot.n64PotMoney;
                for (var seat = 0; seat < seats; seat++)
                {
                    Stacks[seat] += pot.n64ReturnHi[seat];
                    _won[seat] += pot.n64ReturnHi[seat];
                }

                Check();
                break;
            // By now each pot must have been paid out, so nothing may be left. The stacks are then
            // taken over as the table states them; only the first entries, one for each seat, are
            // read.
            case ResultBody result:
                Assert.Equal(0, _pots);
                result.n64Account.AsSpan(0, seats).CopyTo(Stacks);
                Assert.All(Stacks, stack => Assert.True(stack >= 0));
                break;
            case MPSC_BuyinInfo offer:
                client.Send(new MPCS_AccountReq { n64Cash = offer.n64DefaultBuyinAccount });
                break;
            // Who is offered a rebuy answers that instead.
            case MPSC_StageEndReq when Seen is not [.., MPSC_MoreChipsInfo, _]:
                client.Send(new MPCS_StageEndRes { dwStageNo = Stage });
                break;
            case MPSC_StageClear:
                (_isHandOpen, Hands) = (false, Hands + 1);
                break;
            case MPSC_HO_SelectReq prompt:
                // The action number of the prompt goes back with the answer, which ties the answer
                // to that very turn.
                Answer(prompt.rSelect, (button, amount) => new MPCS_HO_SelectRes { dwBtnFlags = button, n64Bet = amount, dwTableActionID = prompt.dwTableActionID });
                break;
            case MPSC_OH_SelectReq prompt:
                Answer(prompt.rSelect, (button, amount) => new MPCS_OH_SelectRes { dwBtnFlags = button, n64Bet = amount, dwTableActionID = prompt.dwTableActionID });
                break;
            case MPSC_SC_SelectReq prompt:
                Answer(prompt.rSelect, (button, amount) => new MPCS_SC_SelectRes { dwBtnFlags = button, n64Bet = amount, dwTableActionID = prompt.dwTableActionID });
                break;
        }
    }

    private void TakeSeats(SnapshotBody snapshot)
    {
        switch (snapshot)
        {
            case MPSC_HO_TableInfo5 holdem: TakeSeats(holdem.rSeatData, holdem.n64PBet, holdem.n64CurPot); break;
            case MPSC_OH_TableInfo2 omaha: TakeSeats(omaha.rSeatData, omaha.n64PBet, omaha.n64CurPot); break;
            case MPSC_SC_TableInfo2 stud: TakeSeats(stud.rSeatData, stud.n64PBet, stud.n64CurPot); break;
        }

        (Stage, OwnSeat, _isHandOpen) = (snapshot.dwStageNo, snapshot.cSeat, snapshot.dwTableState != 0);
    }

    /// <summary>
    /// Only the first entries up to the number of seats are read. The total is built from the
    /// snapshot itself, bets and pots included, so that one can join in the middle of a hand and
    /// still check what follows.
    /// </summary>
    private void TakeSeats(MS_SeatData[] records, long[] bets, long[] pots)
    {
        for (var seat = 0; seat < seats; seat++)
        {
            (Stacks[seat], States[seat], _bets[seat]) = (records[seat].n64Account, records[seat].dwSeatState, bets[seat]);
        }

        Array.Clear(_won);
        _pots = pots.Sum();
        _all = Stacks.Sum() + _bets.Sum() + _pots;
    }

    /// <summary>Chips come to the table, or leave it.</summary>
    private void Gain(int seat, long stack)
    {
        // Needs the old stack, so it comes before the assignment. During a hand, a stack that goes
        // from 1,000 to 5,000 raises the total by 4,000. Between hands the total can wait, because
        // the next hand sums the stacks anew.
        _all += _isHandOpen ? stack - Stacks[seat] : 0;
        Stacks[seat] = stack;
    }

    private void Pay(long[] amounts, long[] stacks)
    {
        for (var seat = 0; seat < seats; seat++)
        {
            // A seat that pays nothing is skipped, and its stated stack isn't compared either.
            if (amounts[seat] > 0)
            {
                Pay(seat, amounts[seat], stacks[seat]);
            }
        }
    }

    /// <summary>
    /// Works out the new stack by itself and compares it with the one the table states, then checks
    /// the total. The first finds a wrong seat or amount, the second chips that appear or vanish.
    /// </summary>
    private void Pay(int seat, long amount, long stack)
    {
        _bets[seat] += amount;
        Stacks[seat] -= amount;
        Assert.Equal(stack, Stacks[seat]);
        Check();
    }

    private void Check() => Assert.Equal(_all, Stacks.Sum() + _bets.Sum() + _pots);

    private void Answer(SelectRecord offer, Func<uint, long, ZN_PK_HEADER> answer)
    {
        // If Decide gives null nothing is sent, which lets a test leave a turn unanswered.
        if (Decide(offer) is { } choice)
        {
            client.Send(answer(choice.Button, choice.Amount));
        }
    }
}
