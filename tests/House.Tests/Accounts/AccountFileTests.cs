/*
 * Checks what AccountFile carries over from one AccountBook to the next. Evening() opens a new
 * book on the same file and never disposes the AccountFile, as if the house had been killed; only
 * the first test closes one properly. New accounts and passwords are on disk at once, while
 * changes of money follow when the shared clock moves, so the tests advance it by two seconds
 * before they open the next book.
 */
using Skivo.House.Accounts;
using Skivo.House.Games;
using Skivo.House.Rules;
using Skivo.House.Tests.Net;

namespace Skivo.House.Tests.Accounts;

public sealed class AccountFileTests : IDisposable
{
    private static readonly SignUp Form = new("mara77", "s3cret!", "MaraMara");

    private readonly SharedClock _clock = new();
    private readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory();

    private string Kept => Path.Combine(_folder.FullName, "accounts.json");

    public void Dispose() => _folder.Delete(true);

    [Fact]
    public void An_account_is_there_again_on_the_next_evening_with_its_chips()
    {
        var book = new AccountBook(_clock);
        using (new AccountFile(book, Kept, _clock))
        {
            book.Create(Form, out var account);
            Assert.True(account!.Change(chips: -700, inPlay: 500));
        }

        Assert.DoesNotContain(Form.Password, File.ReadAllText(Kept));
        Assert.Equal(LoginResult.Ok, Evening().LogIn(Form.Id, Form.Password, out var again, out _));
        // Chips left on a table return to the balance: 700 were taken and 500 of them were in
        // play, so the account is 200 short and nothing is in play.
        Assert.Equal((Form.Nickname, AccountBook.StartChips - 200, 0), (again!.Nickname, again.Balance.Chips, again.Balance.InPlay));

        // A file that cannot be read must not stop the house from starting; the book then simply
        // lacks the account.
        File.WriteAllText(Kept, "[{");
        Assert.Null(Evening().FindId(Form.Id));
    }

    [Fact]
    public void A_house_that_is_killed_has_written_logins_at_once_and_money_soon()
    {
        var book = Evening();
        book.Create(Form, out var account);
        // The clock has not moved since the account was created, so it must have been written
        // within Create.
        Assert.NotNull(Evening().FindId(Form.Id));

        book.ChangePassword(account!, Form.Password, "0ther!!");
        Assert.Equal(LoginResult.Ok, Evening().LogIn(Form.Id, "0ther!!", out _, out _));

        Assert.False(Evening().FindId(Form.Id)!.IsEmailConfirmed);
        // The handler is attached before the code is sent, because it takes the code from the mail
        // and confirms the address with it.
        book.MailSent += mail => book.ChangeEmail(account!, mail.Code);
        book.SendChangeCode(account!, "mara@example.com");
        Assert.True(Evening().FindId(Form.Id) is { Email: "mara@example.com", IsEmailConfirmed: true });

        // The second round shows that writing goes on after the first delayed write, and that a
        // loss is kept like a gain.
        foreach (var gain in (long[])[700, -50])
        {
            account!.Change(chips: gain);
            _clock.Advance(TimeSpan.FromSeconds(2));
            Assert.Equal(account.Balance.Chips, Evening().FindId(Form.Id)!.Balance.Chips);
        }
    }

    [Fact]
    public void Avatars_and_people_of_the_network_outlast_the_house()
    {
        var book = Evening();
        var (id, first) = book.SignInFromNetwork(77, "Mara Lind-Ekström");
        var (account, wolf) = (book.FindId(id)!, Avatar.Find(7)!);
        // An avatar can be worn only once the account owns it, so the same call fails here and
        // succeeds after the number is added.
        Assert.False(book.Wear(account, wolf));
        account.Avatars.Add(wolf.Number);
        account.Avatars.Add(9);
        Assert.True(book.Wear(account, wolf));

        var next = Evening();
        // The network's number 77 finds the same account again, whatever name comes with it. Each
        // such sign-in sets a new password, so the first one no longer works.
        var (again, second) = next.SignInFromNetwork(77, "Another name");
        Assert.Equal(LoginResult.WrongPassword, next.LogIn(again, first, out _, out _));
        Assert.Equal(LoginResult.Ok, next.LogIn(again, second, out var kept, out _));
        Assert.Equal((id, "MaraLindEk", wolf), (again, kept!.Nickname, kept.Avatar));
        Assert.Equal(account.Avatars.Order(), kept.Avatars.Order());
        // Without space and hyphen this name also becomes MaraLindEk, which is taken, so it is
        // shortened and given a number. The nickname read from the file therefore counts as taken.
        Assert.Equal("MaraLi100", next.FindId(next.SignInFromNetwork(78, "Mara Lind-Ek").Id)!.Nickname);
    }

    [Fact]
    public void What_was_bought_collected_and_won_is_not_offered_again_on_the_next_evening()
    {
        var (book, now) = (Evening(), _clock.GetUtcNow());
        var today = DateOnly.FromDateTime(now.UtcDateTime);
        book.Create(Form, out var account);
        account!.Purchases["order"] = "gbchipsp1";
        account.Change(points: Levels.Thresholds[1]);
        account.Attendance.Collect(today.AddDays(-1));
        account.Attendance.Collect(today);
        account.Wheel.Turn(account, isFree: true, now);
        account.Wheel.Turn(account, isFree: false, now);
        account.Invitations.Add("김서연", today);
        book.Give(account, GiftKind.Ticket, 20);
        _clock.Advance(TimeSpan.FromSeconds(2));

        var again = Evening().FindId(Form.Id)!;
        // The clock has moved two seconds since the level was reached, so a NewLevelAt equal to
        // now was read from the file and not set afresh on loading.
        Assert.Equal(("gbchipsp1", now), (again.Purchases["order"], again.NewLevelAt));
        // Two days in a row give a count of 2. Today is marked as collected; for tomorrow the
        // count still stands, but that day is open.
        Assert.Equal(((2, true), (2, false)), (again.Attendance.On(today), again.Attendance.On(today.AddDays(1))));
        Assert.Equal(new WheelTurns.State(Step: 2, MinutesToFree: 60, FreeToday: 1, PaidToday: 1), again.Wheel.At(now));
        Assert.Equal(["김서연"], again.Invitations.On(today).Names);
        Assert.Equal([10_000_000, 20_000], again.Tickets.Select(ticket => ticket.BuyIn));
    }

    [Fact]
    public void An_emptied_bag_is_not_filled_again_and_messages_stay()
    {
        var book = Evening();
        book.Create(Form, out var account);
        var gift = account!.Gifts.First();
        // One gift is removed and a like one given, so a bag that was filled up again on loading
        // would show different contents.
        account.Gifts.Remove(gift);
        book.Give(account, gift.Kind, gift.Amount);
        book.Delete(account, account.Messages.Single());
        book.Deliver(book.Invented.First(), account, "See you\n안녕");
        _clock.Advance(TimeSpan.FromSeconds(2));

        var again = Evening().FindId(Form.Id)!;
        Assert.Equal(account.Gifts.Select(left => left.Name), again.Gifts.Select(left => left.Name));
        // Single also proves that the deleted first message has not come back. The text holds a
        // line break and Hangul to show that both survive the file.
        Assert.Equal((book.Invented.First().Number, "See you\n안녕"), (again.Messages.Single().From, again.Messages.Single().Text));
    }

    [Fact]
    public void Friends_blocks_transfers_and_statistics_outlast_the_house()
    {
        var book = Evening();
        book.Create(Form, out var account);
        book.Create(new SignUp("jonas1", "s3cret!", "JonasJonas"), out var other);
        var (left, met) = (account!.Friends.First(), book.Invented.Last().Number);
        account.Friends.Remove(left);
        account.Friends.Add(other!.Number);
        account.BlockedChat.Add(met);
        account.IsProfileOpen = false;
        // The lists and the flag were changed on the account itself, so the book is told to keep
        // them.
        book.Keep(account);
        // Each use makes a new PlayRecords, which works only because the figures are stored with
        // the account.
        new PlayRecords().Add(account, Game.Omaha, sixPlus: false, won: 900, foldedIn: -1);
        new PlayRecords().AddOpenFace(account, gain: 5, earnsFantasyland: true, isFouled: false);
        _clock.Advance(TimeSpan.FromSeconds(2));
        var (sent, got) = (book.Send(account, other, 5_000)!, book.Send(other, account, 700)!);
        _clock.Advance(TimeSpan.FromSeconds(2));

        var next = Evening();
        var (again, friend) = (next.FindId(Form.Id)!, next.FindId("jonas1")!);
        // Friends, blocks and senders are kept as account numbers, so the numbers must be the same
        // after loading.
        Assert.Equal((account.Number, other.Number), (again.Number, friend.Number));
        Assert.Equal(account.Friends, again.Friends);
        Assert.Equal((met, false), (again.BlockedChat.Single(), again.IsProfileOpen));
        Assert.Equal([sent, got], again.Transfers);
        // Both sides hold the same two transfers in the same order, whoever sent them.
        Assert.Equal([sent, got], friend.Transfers);
        Assert.Equal(new PlayRecord(1, 1, 900, 0, 0, 0, 0), new PlayRecords().Of(again, Game.Omaha));
        Assert.Equal(1, new PlayRecords().OpenFaceOf(again).Fantasylands);
    }

    [Fact]
    public void A_write_that_fails_leaves_the_old_file_and_the_evening_alone()
    {
        var book = Evening();
        book.Create(Form, out _);
        // A folder with this name blocks the file that is written beside the old one, so the next
        // write fails. Signing up must still succeed in memory, and the first account must still
        // be readable from the old file.
        Directory.CreateDirectory(Kept + ".new");
        Assert.Equal(SignUpResult.Ok, book.Create(new SignUp("jonas1", "s3cret!", "JonasJonas"), out _));
        Assert.NotNull(Evening().FindId(Form.Id));
    }

    /// <summary>The book of a house that starts with the file and never ends well.</summary>
    private AccountBook Evening()
    {
        // The AccountFile is left undisposed on purpose for these tests: whatever the next book
        // finds was written while the house was running, not when it closed.
        var book = new AccountBook(_clock);
        _ = new AccountFile(book, Kept, _clock);
        return book;
    }
}
