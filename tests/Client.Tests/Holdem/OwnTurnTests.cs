/*
 * Plays Hold'em hands against house-run opponents and checks what the player's client does around
 * his own turn. Each test opens a table, enters it with GoAsync and sits down before it waits for
 * any key, because the keys belong to the seat. The settings in House.Manners are made before the
 * table is entered. Two tests listen to NetworkManager.Sending, so they judge what the client
 * really sends and not only what it shows. All times are those of App.Stage.Now.
 */
using System.Globalization;
using Skivo.Client.Seats;
using Skivo.House.Rules;
using Skivo.Platform.Input;
using Skivo.Platform.Widgets.Toggles;
using Skivo.Protocol.GameCommon;

namespace Skivo.Client.Tests.Holdem;

/// <summary>What a player has in and before his own turn, on a fast line and on a slow one.</summary>
public sealed class OwnTurnTests : HoldemTest
{
    /// <summary>
    /// One visible key out of these is enough for a frame to count as one in which a choice was
    /// offered.
    /// </summary>
    private static readonly string[] AheadKeys = ["_objChkFoldCheck", "_objChkFold", "_objChkCheck", "_objChkCall", "_objChkBet", "_objChkRaise"];

    [Theory]
    [InlineData(0)]
    [InlineData(0.8)]
    public async Task Whoever_comes_back_in_his_own_turn_still_has_his_time_bank_but_not_twice(double lag)
    {
        var (starts, ends) = (0, 0);
        // Counts messages as they leave the client, so a time bank that ends once more after the
        // second return shows up in the last assertion.
        App.NetworkManager.Sending += (_, message) =>
        {
            starts += message is MPCS_TimeBankStart ? 1 : 0;
            ends += message is MPCS_TimeBankEnd ? 1 : 0;
        };
        // The pair grows with the parameter: 0.8 gives 0.4 and 0.8, while 0 gives no lag at all.
        House.Manners.Lag = (lag / 2, lag);
        await GoAsync(OpenTable(6, [2, 4]));
        await SitDownAsync(0);
        await SeeAsync("_objFold");
        // Taken before the line is first lost, so the time measured below covers both returns
        // within the same turn.
        var begin = App.Stage.Now;
        await ComeBackAsync();
        await UntilAsync(() => starts == 1, "the time bank", 40);

        // What is left of it is all that he gets when he comes back again.
        await RunAsync(5);
        // The time bank is known to have started by now, so this second loss falls into it and not
        // into the ordinary time.
        await ComeBackAsync();
        await UntilAsync(() => Find("_objFold") == null, "the end of my turn", 60);
        // The whole turn has to last between 30 and 60 seconds, however often the line was lost in
        // it.
        Assert.InRange(App.Stage.Now - begin, 30, 60);
        Assert.Equal(1, ends);
    }

    [Fact]
    public async Task Whoever_counts_as_away_and_is_asked_all_the_same_plays_on()
    {
        House.Manners.AsksWhoIsAway = House.Manners.NamesQuickBetsTwice = true;
        await GoAsync(CallingTable());
        await SitDownAsync(0);
        var keys = Game.Object.GetBelow<SeatKeys>()!;
        // Both must hold at once: the seat still counts as away, and the house asks it all the
        // same. The long limit leaves room for the turns that have to be missed first.
        await UntilAsync(() => keys.IsAway && Find("_objCheck") != null, "a turn after those that were missed", 300);
        var pot = OnTheFelt;
        await ClickAsync("_objBet");
        await ClickAsync("_qbtnPot[2]");
        await PressAsync(Key.R);
        // Acting has to clear the away state by itself, since no other key is clicked to come
        // back.
        await UntilAsync(() => !keys.IsAway && Find("_objCheck") != null, "the next turn");
        // The opponent calls and cannot raise, so a bet the size of the pot is matched just once:
        // a pot of 100 becomes 100 + 100 + 100 = 300.
        Assert.Equal(3 * pot, OnTheFelt);
    }

    [Fact]
    public async Task What_can_be_chosen_ahead_is_offered_on_every_street()
    {
        await GoAsync(CallingTable());
        await SitDownAsync(0);
        // Indexed by the number of cards on the board, 0 to 5, hence six entries.
        var (waited, offered) = (new int[6], new int[6]);
        await PlayAsync(4, keys => keys.Contains("_objCheck") ? "_objCheck" : "_objCall", look: () =>
        {
            // Only frames count in which the opponent's clock runs, the player is still in the
            // hand and his own keys are hidden.
            if (Slot.Boxes[2].Clock.Left > 0 && Slot.Boxes[0].IsPlaying && Find("_objFold") == null)
            {
                waited[Board.Length]++;
                offered[Board.Length] += AheadKeys.Any(key => Find(key) != null) ? 1 : 0;
            }
        });
        // Demands at least one such frame with 3, 4 and 5 cards, and an offer in more than 80% of
        // them: 81 of 100 pass, 80 do not. The frames before the flop are counted but not judged.
        Assert.All((int[])[3, 4, 5], cards => Assert.True(waited[cards] > 0 && offered[cards] > waited[cards] * 0.8, $"{cards} cards: {offered[cards]} of {waited[cards]} frames"));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.8)]
    public async Task A_call_chosen_ahead_costs_what_its_key_has_said(double lag)
    {
        House.Manners.Lag = (lag / 8, lag);
        await GoAsync(OpenTable(6, [1, 2, 3, 4, 5]));
        await SitDownAsync(0);
        var key = Game.Object.FindAnywhere("_objChkCall")!.Get<Toggle>()!;
        var calls = new List<(long Said, long Paid)>();
        var said = 0L;
        // An answer that leaves while the toggle is checked is taken for the call chosen ahead.
        // The message counts in thousandths of what the key shows, so 2,000,000 is noted as 2,000.
        App.NetworkManager.Sending += (_, message) =>
        {
            if (message is SelectAnswer answer && key.IsChecked)
            {
                calls.Add((said, answer.n64Bet / 1000));
            }
        };
        // Ends after twelve calls or 600 seconds, whichever comes first.
        for (var end = App.Stage.Now + 600; App.Stage.Now < end && calls.Count < 12;)
        {
            await RunAsync(FrameTime);
            if (!key.IsChecked && Find("_objChkCall", mustBeReachable: true) is { } ahead)
            {
                // Read before the press, because this is the promise that the payment is compared
                // with. "$1,200" becomes 1200; text with anything but digits and thousands
                // separators throws.
                said = long.Parse(key.SecondLine.TrimStart('$'), NumberStyles.AllowThousands, CultureInfo.InvariantCulture);
                Screen.Point(ahead);
                App.Stage.Input.PressPointer();
                await RunAsync(FrameTime);
                App.Stage.Input.ReleasePointer();
            }
            else if (Array.Find(["_btnOk", "_objCheck", "_objFold", "_objImBack"], key => Find(key) != null) is { } answer)
            {
                // He may have lost all his chips, or his turns to a pause of the line.
                await Me.ClickAsync(answer, () => Find(answer) == null);
            }
        }

        // Assert.All passes on an empty list, so too few calls must fail here.
        Assert.True(calls.Count > 5, $"only {calls.Count} calls");
        Assert.All(calls, call => Assert.Equal(call.Said, call.Paid));
    }

    // One opponent, who never raises.
    private House.Games.Table CallingTable()
    {
        // Seat 2 gets forty scripted decisions, each of which allows a check, a call or an all-in
        // call, and thus no bet or raise.
        var table = OpenTable(6, [2]);
        for (var i = 0; i < 40; i++)
        {
            table.Script.Then(2, Buttons.Check | Buttons.Call | Buttons.AllInCall);
        }

        return table;
    }

    /// <summary>
    /// Can only be used during the player's own turn, since it waits for the fold key to show again
    /// after the line is back.
    /// </summary>
    private async Task ComeBackAsync()
    {
        House.VeloraGames.DropAll();
        await ClickAsync("Yes");
        await SeeAsync("_objFold");
    }
}
