/*
 * Sends a test player on one randomly chosen errand, such as a purchase, a bet, a transfer or a
 * cup. RunAsync first brings him to the lobby and gives him chips, then awaits the errand. Errands
 * click in the player's app, or change the house directly, and mostly wait until the house's own
 * records show the result. Pauses of the line may swallow an answer at any step, which is why many
 * loops dismiss a box and ask again. The account and the house are shared by successive errands,
 * so some clean up after themselves.
 */
using Skivo.Client.Core;
using Skivo.Client.Events.Clubs;
using Skivo.Client.Events.Sports;
using Skivo.Client.Lobby.Pages;
using Skivo.Client.Seats.Menu;
using Skivo.Client.Shell;
using Skivo.Client.Shell.Login;
using Skivo.House;
using Skivo.House.Accounts;
using Skivo.House.Games;
using Skivo.House.Tournaments;
using Skivo.Platform.Input;
using Skivo.Platform.Scene;
using Skivo.Platform.Widgets;
using Skivo.Protocol;
using Skivo.Protocol.Lobby;
using static Skivo.Protocol.GameCommon.VLDefine;
using static Skivo.Protocol.Lobby.VLDefineMC;
using HouseTable = Skivo.House.Games.Table;

namespace Skivo.Client.Tests.Evenings;

/// <summary>What is sure to happen in some evening. Each errand begins in the lobby and ends when the house has done its part.</summary>
/// <param name="friend">Brings another player into the house, the same one each time.</param>
internal sealed class Errands(RandomGuest guest, TestPlayer player, PracticeHouse house, TimeProvider clock, Random random, Func<Task<TestPlayer>> friend)
{
    // The longest hand, with the pauses of a line.
    private const double Patience = 300;

    /// <summary>
    /// In seconds. A bonus that the login offers by itself should have appeared after this time.
    /// </summary>
    private const double LongestPause = 20;

    /// <summary>
    /// Must be the club whose card reads "TallPines", since the seat and the chips in play are
    /// looked up by this number.
    /// </summary>
    private const int Club = 15063;

    /// <summary>
    /// How far ahead a tournament's start counts as near: one in four minutes keeps him from an
    /// errand, one in six doesn't.
    /// </summary>
    private static readonly TimeSpan LongestErrand = TimeSpan.FromMinutes(5);

    /// <summary>
    /// Open looks for Velora stakes of these kinds, so a kind without any would leave it with
    /// nothing to open.
    /// </summary>
    private static readonly int[] Games = [MD_CLIENTTYPE_HO, MD_CLIENTTYPE_OH, MD_CLIENTTYPE_SC, MD_CLIENTTYPE_OFC, MD_CLIENTTYPE_MBJ, MD_CLIENTTYPE_SHORTDECK];

    // Half of the players are out soon, and the other half go to one table.
    private static readonly TournamentPlan Cup = new()
    {
        Name = "Evening Cup", StartsIn = TimeSpan.FromSeconds(50), Others = 7, Seats = 4, BotsBuy = 0, BigBlinds = [400, 2_000, 5_000, 10_000, 20_000],
    };

    private Account Account => player.Account;

    private App App => player.App;

    /// <summary>
    /// Each entry has the same chance, and its method name goes into the guest's notes. An errand
    /// may rely on starting in the lobby, without popups or a seat.
    /// </summary>
    private Func<Task>[] All => [PlayAtClubAsync, BuyAsync, SpinAsync, CollectBonusAsync, RefillAsync, TakeGiftsAsync, SendChipsAsync, GetChipsAsync, BetAsync, WaitForSeatAsync, PlayCupAsync, PlaySeveralAsync, ComeBackAsync, MoveAsync];

    /// <summary>A tournament would call him away from anything else.</summary>
    private bool IsExpected => house.Tournaments.All.Any(tournament =>
        !tournament.IsOver && tournament.Start < clock.GetUtcNow() + LongestErrand && tournament.Entrants.Any(entrant => entrant.Player == Account && !entrant.IsOut));

    /// <summary>Runs one of all errands.</summary>
    public async Task RunAsync()
    {
        // This also holds for a tournament that has already begun, as long as he is still in it.
        // He then just plays on for a while.
        if (IsExpected)
        {
            await guest.PlayAsync(60);
            return;
        }

        var errand = All[random.Next(All.Length)];
        guest.Note($"goes to the lobby, then {errand.Method.Name}");
        await GoToLobbyAsync();
        // Change adds to the balance rather than setting it. The chips come after the walk to the
        // lobby, so the errand starts with at least this much.
        Account.Change(chips: 1_000_000_000);
        await errand();
    }

    private async Task GoToLobbyAsync()
    {
        // What asks or calls by itself may come at any time.
        for (var tries = 0; !IsInLobby(); tries++)
        {
            // Each round runs at least two seconds, so the way to the lobby may take two minutes
            // or more before this fails.
            Assert.True(tries < 60, "There is no way to the lobby.");
            // Login comes first, because the steps below need a client that is back in the house.
            if (App.Stage.Root.GetBelow<LoginScene>() != null)
            {
                await guest.ComeBackAsync();
            }

            await guest.LeaveAsync();
            App.PopupManager.CloseAllPopupImmediate();

            // The pages of others, for payments and the social network, are no popups.
            await guest.TryAsync("Cancel");
            if (App.Stage.Root.GetBelow<LobbyPages>() is { IsRoomPage: false })
            {
                await player.PressAsync(Key.Escape);
            }

            await player.RunAsync(2);
        }
    }

    /// <summary>
    /// Both sides must agree. The client may already show the lobby while the house still holds his
    /// seat, and a join under way would open a table in the middle of the errand.
    /// </summary>
    private bool IsInLobby() => App.Stage.Root.GetBelow<LobbyPages>() is { IsRoomPage: true } && !App.PopupManager.OpenPopups<PopupBase>().Any()
        && App.PopupManager.LoadingCount == 0 && player.Find("btn_Transfer", mustBeReachable: true) != null
        && !house.Floor.Of(Family.Velora).Concat(house.Floor.Of(Family.Quarmel)).Any(table => table.HasSeated(Account)) && !App.NetworkManager.Tables.IsJoining;

    private async Task PlayAtClubAsync()
    {
        await player.ClickAsync("btnClubPage");
        // The other club's name shows that the list has come. Only then does a missing "TallPines"
        // mean that he isn't a member.
        await player.SeeAsync("NightHarbor");
        if (!App.Stage.Root.AllBelow<ClubListItem>().Any(card => Reads(card, "TallPines")))
        {
            // He has left the club on an earlier stroll.
            return;
        }

        await player.ClickAsync(App.Stage.Root.AllBelow<ClubListItem>().First(card => Reads(card, "TallPines")).Object.FindAnywhere("btn_Club")!);
        await player.SeeAsync("Ante game");
        await player.ClickAsync(App.Stage.Root.AllBelow<ClubTableListItem>().First(row => Reads(row, "Ante game")).Object);
        // Which table he gets isn't known beforehand, so it is looked up anew each time by club
        // and seat.
        await SitDownAsync(() => house.Floor.Of(Family.Velora).FirstOrDefault(table => table.Club == Club && table.HasSeated(Account)));
        await guest.PlayAsync(40);
        // Leaving may not take effect at once, so it is repeated every five seconds until the
        // house has no chips of his in play at the club.
        for (var end = App.Stage.Now + Patience; house.Floor.Clubs.Of(Club, Account).InPlay > 0; await player.RunAsync(5))
        {
            // Whose line was lost just then is called back.
            Assert.True(App.Stage.Now < end, "The club's chips don't come back.");
            await guest.LeaveAsync();
        }

        // What he reads there then is compared.
        await GoToLobbyAsync();
        await player.ClickAsync("btnClubPage");
        await player.SeeAsync("TallPines");
        await player.ClickAsync(App.Stage.Root.AllBelow<ClubListItem>().First(card => Reads(card, "TallPines")).Object.FindAnywhere("btn_Club")!);
    }

    /// <summary>Clicks a key once it can be pressed, which it may have to wait for.</summary>
    private async Task PressAsync(string key)
    {
        // After 100 rounds it clicks all the same, so that a key that never gets ready fails in
        // ClickAsync.
        for (var seconds = 0; !IsReady(key) && seconds < 100; seconds++)
        {
            // A pause may have cost him an answer, which a box tells.
            await player.RunAsync(1);
            await guest.TryAsync("OK");
        }

        await player.ClickAsync(key);
    }

    /// <summary>
    /// Being visible isn't enough: the key must be reachable and the input must accept a click on
    /// it. A missing object or one without a Control counts as not ready.
    /// </summary>
    private bool IsReady(string key) => player.Find(key, mustBeReachable: true)?.Widget is Control control && App.Stage.Input.CanClick(control);

    private static bool Reads(Component shown, string text) => shown.Object.AllBelow<Label>().Any(label => label.Text == text);

    private async Task BuyAsync()
    {
        // Counted beforehand, because purchases of earlier errands stay in the account.
        var purchases = Account.Purchases.Count;
        await player.ClickAsync(random.Next(2) == 0 ? "btn_ChipStore" : "btn_DiaStore");
        for (var tries = 0; player.Find("$9.99") == null && tries < 60; tries++)
        {
            // A pause may have cost the store its shelves.
            await player.RunAsync(1);
            await guest.TryAsync("Try again");
        }

        await player.ClickAsync("$9.99");
        await player.ClickAsync("Pay");
        await player.UntilAsync(() => Account.Purchases.Count > purchases, "the purchase");
    }

    private async Task SpinAsync()
    {
        Account.Change(diamonds: 1_000);
        // The prize is recognised by its request in the web log. Earlier spins are in there too,
        // so only a higher count ends the wait.
        var turns = house.Web.Log.Requests.Count(request => $"{request}".Contains("HourlyBonusItem_Set", StringComparison.Ordinal));
        while (player.Find("_btnSpin") == null)
        {
            // The first click may only fetch what the wheel gives.
            await player.ClickAsync("btn_LuckyBonus");
            await player.RunAsync(5);
        }

        await PressAsync("_btnSpin");
        await player.UntilAsync(() => house.Web.Log.Requests.Count(request => $"{request}".Contains("HourlyBonusItem_Set", StringComparison.Ordinal)) > turns, "the prize");
        await player.RunAsync(10);
    }

    private async Task CollectBonusAsync()
    {
        // Attendance is offered only if today's, by the UTC date, isn't taken yet. Otherwise the
        // errand is just a new login.
        house.Promotions.HasAttendance = !Account.Attendance.On(DateOnly.FromDateTime(clock.GetUtcNow().UtcDateTime)).IsTodayTaken;
        // The flag is set before he logs in again, since the login is what asks for the bonus.
        App.NetworkManager.OnGotoLoginPage();
        await guest.ComeBackAsync();
        if (house.Promotions.HasAttendance)
        {
            // A login whose question meets a pause offers none, but there is a key for it.
            await player.RunAsync(LongestPause);
            while (player.Find("_btnCollect") == null)
            {
                // Without the daily key he opens the events instead, and the next round looks for
                // the key again.
                await player.ClickAsync(player.Find("btn_DailyBonus") == null ? "btn_Event" : "btn_DailyBonus");
                await player.RunAsync(5);
                await guest.TryAsync("OK");
            }

            await player.ClickAsync("_btnCollect");
            await player.UntilAsync(() => !App.GlobalData._isRewardToday, "the reward");
        }

        // Switched off again, so that logins in later errands don't bring up the bonus.
        house.Promotions.HasAttendance = false;
    }

    private async Task RefillAsync()
    {
        if (Account.Balance.InPlay > 0)
        {
            // A tournament has chips of his, so he isn't broke.
            return;
        }

        // Taking away exactly what he has leaves zero, so that chips above zero afterwards show
        // the refill.
        Assert.True(Account.Change(chips: -Account.Balance.Chips));
        await player.ClickAsync("btn_ChipStore");
        await PressAsync("_btnRefill");
        await player.UntilAsync(() => Account.Balance.Chips > 0, "the refill");
        await player.RunAsync(random.Next(5));
        // Gives him chips for what follows, on top of the refill.
        Account.Change(chips: 500_000_000);
    }

    private async Task TakeGiftsAsync()
    {
        // The two numbers come from 1,000 to 1,999 and 2,000 to 2,999, so they can't be the same.
        // Gifts of an earlier run don't collide either, since the errand ends only when none are
        // left.
        Account.Gifts.Add(new Gift(1_000 + random.Next(1_000), "Gems", GiftKind.Diamonds, 5, clock.GetUtcNow().AddDays(1)));
        Account.Gifts.Add(new Gift(2_000 + random.Next(1_000), "Ticket", GiftKind.Ticket, 10_000, clock.GetUtcNow().AddDays(1)));
        await player.ClickAsync("btn_MyBag");
        for (var seconds = 0; !IsReady("Receive all") && seconds < 100; seconds++)
        {
            await player.RunAsync(1);
            if (player.Find("OK", mustBeReachable: true) != null)
            {
                // A pause has cost him the list.
                await guest.TryAsync("OK");
                await player.PressAsync(Key.Escape);
                await player.ClickAsync("btn_MyBag");
            }
        }

        await PressAsync("Receive all");
        await player.UntilAsync(() => !Account.Gifts.Any(), "the gifts");
    }

    private async Task SendChipsAsync()
    {
        var (other, sent) = (await friend(), Account.Transfers.Count());
        await player.ClickAsync("btn_Transfer");
        await player.ClickAsync(App.StringPack.GetString("UI_CHOOSE_PLAYER"));
        await player.FillAsync("_intxtSearchNickName", other.Account.Nickname);
        // The search is repeated until a row is shown. A word such as an error ends the inner wait
        // as well, and is then dismissed.
        while (!HasFound())
        {
            await PressAsync("_btnSearch");
            await player.UntilAsync(() => HasFound() || player.Find("OK") != null, "the player or a word");
            await player.RunAsync(0.5);

            // A pause may have cost him the answer.
            await guest.TryAsync("OK");
        }

        await player.ClickAsync("_row");
        await player.FillAsync("_inputSendChip", "25,500");
        await PressAsync("_btnSendChip");
        await player.ClickAsync("_btnOk");
        // The house's count decides, not what the popup shows.
        await player.UntilAsync(() => Account.Transfers.Count() > sent, "the transfer");

        bool HasFound() => player.Find("_row", mustBeReachable: true) != null;
    }

    // At a table, since he hears of it on two ways there.
    private async Task GetChipsAsync()
    {
        var (other, got) = (await friend(), Account.Transfers.Count());
        house.Floor.Call(Account, Games[random.Next(Games.Length)]);
        await guest.PlayAsync(random.Next(40));
        // The sender gets more than the 25,500,000 he is about to send, so the transfer can't fail
        // for want of chips.
        other.Account.Change(chips: 100_000_000);
        // Sent as a packet, without using the other player's screens.
        other.App.NetworkManager.SendPacketToLobby(new LMCS_ChipsTransferReq { nRecverUserNo = Account.Number, n64TransferMoney = 25_500_000 });
        // Half of the time he leaves right after the request, so the news may reach him on his way
        // out.
        await (random.Next(2) == 0 ? guest.LeaveAsync() : Task.CompletedTask);
        await player.UntilAsync(() => Account.Transfers.Count() > got, "the transfer");
    }

    private async Task BetAsync()
    {
        // Older matches must go, because the wait below wants the list to show exactly this one.
        house.Sports.Clear();
        var match = house.Sports.Announce("League", "Home", "Away", clock.GetUtcNow().AddMinutes(60), [185, 420, 350]);
        house.Sports.SetState(match, eSportEvent_State.eES_Purchased);
        await player.ClickAsync("btn_SportsBook");
        await player.UntilAsync(() => App.Stage.Root.AllBelow<itemSportsMatch>().Select(row => row.EventNo).SequenceEqual([match.Number]), "the match");
        await player.RunAsync(1);
        // With the final score of 1 to 0 a bet on home wins and one on away loses, so both
        // outcomes occur.
        await player.ClickAsync(random.Next(2) == 0 ? "btn_Home" : "btn_Away");
        await PressAsync("_btnPuchase");
        await player.ClickAsync("_btnOk");
        // Any open bet will do, since an earlier run of this errand ends with none open.
        await player.UntilAsync(() => Account.Bets.Any(bet => bet.IsOpen), "the bet");
        await player.RunAsync(random.Next(10));
        // The score must be there before the end of the event is set. The check below follows
        // without a wait, so the bets have to be settled within SetState.
        house.Sports.SetScore(match, (1, 0));
        house.Sports.SetState(match, eSportEvent_State.eES_EventEnd);
        Assert.DoesNotContain(Account.Bets, bet => bet.IsOpen);
    }

    private async Task WaitForSeatAsync()
    {
        // Invented players take up to the greatest number of seats, so that he is offered the
        // waiting list instead of a seat.
        var full = Open(MD_CLIENTTYPE_HO, company: MD_HO_MAX_SEAT);
        house.Floor.Call(Account, full);
        await player.ClickAsync("_objJoinWaitList");
        await player.UntilAsync(() => full.Queue.Contains(Account), "a place on the waiting list");
        await player.RunAsync(random.Next(10));
        // Half of the time the errand ends here with his place on the list kept.
        if (random.Next(2) == 0)
        {
            // He waits on.
            return;
        }

        full.Go();
        await SitDownAsync(() => full.HasSeated(Account) ? full : null);
    }

    private async Task PlayCupAsync()
    {
        var cup = house.Tournaments.Open(Cup);
        // Registered in the house directly, so the client has to learn of it from there.
        cup.Register(Account);
        await player.UntilAsync(() => cup.HasStarted, "the first hand", Patience);
        // He may be out before the end, or still in when it is over, as the winner is. Either one
        // ends the loop.
        while (!cup.IsOver && cup.Entrants.Any(entrant => entrant.Player == Account && !entrant.IsOut))
        {
            await guest.PlayAsync(20);
        }
    }

    private async Task PlaySeveralAsync()
    {
        // Two to four games. GetItems may draw the same one twice, which calls him to that game
        // again.
        foreach (var game in random.GetItems(Games, 2 + random.Next(3)))
        {
            house.Floor.Call(Account, game);
            await guest.PlayAsync(25);
        }

        await guest.PlayAsync(60);
    }

    private async Task ComeBackAsync()
    {
        var table = await TakeSeatAsync();
        (table.Family == Family.Velora ? house.VeloraGames : house.QuarmelGames).DropAll();
        // He stays cut off for 0 to 11 seconds before the house calls him to the same table.
        await player.RunAsync(random.Next(12));
        house.Floor.Call(Account, table);
        await guest.PlayAsync(30);
    }

    private async Task MoveAsync()
    {
        var table = await TakeSeatAsync();
        // The new table is of the same kind and has one invented player, so he isn't alone there.
        table.SendTo(Account, Open(table.Stakes.Kind, company: 1));
        await guest.PlayAsync(30);
    }

    private async Task<HouseTable> TakeSeatAsync()
    {
        var table = Open(Games[random.Next(Games.Length)], company: 2);
        house.Floor.Call(Account, table);
        // Being called isn't being seated, so this waits until he has chips in front of him.
        await SitDownAsync(() => table.HasSeated(Account) ? table : null);
        await guest.PlayAsync(random.Next(30));
        return table;
    }

    private async Task SitDownAsync(Func<HouseTable?> taken)
    {
        // Null means no table yet, and zero a seat without chips; both keep him waiting. The
        // function must only return a table at which he sits, because First throws if he isn't
        // among the sitters.
        for (var end = App.Stage.Now + Patience; taken()?.Sitters.First(sitter => sitter.Player == Account).Chips is null or 0; await guest.PlayAsync(1, wanders: false))
        {
            Assert.True(App.Stage.Now < end, "He finds no seat.");

            // The word that somebody was faster, and the rules of a game that is new to him.
            await guest.TryAsync("OK");
            // Other windows may have a key of this name, so it is pressed only when it belongs to
            // the rules.
            if (player.Find("CloseKey", mustBeReachable: true)?.GetAbove<GameRulePopup>() != null)
            {
                await guest.TryAsync("CloseKey");
            }
        }
    }

    /// <summary>Opens a table of the lowest stakes, at which as many invented players sit as there is room for.</summary>
    private HouseTable Open(int kind, int company)
    {
        // Only Velora stakes are considered, and the smallest small blind wins.
        var table = house.Floor.Open(Stakes.All.Where(stakes => stakes.Kind == kind && stakes.Family == Family.Velora).MinBy(stakes => stakes.SmallBlind)!);
        table.Script.IsClosed = true;
        // Fewer come if the house has fewer invented accounts than asked for.
        foreach (var player in house.Accounts.Invented.Take(company))
        {
            table.Come(player, -1, table.Stakes.UsualBuyIn);
        }

        return table;
    }
}
