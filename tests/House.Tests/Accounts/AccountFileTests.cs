using Skivo.House.Accounts;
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
    public void AnAccountIsThereAgainOnTheNextEveningWithItsChips()
    {
        var book = new AccountBook(_clock);
        using (new AccountFile(book, Kept, _clock))
        {
            book.Create(Form, out var account);
            Assert.True(account!.Change(chips: -700, inPlay: 500));
        }

        Assert.DoesNotContain(Form.Password, File.ReadAllText(Kept));
        Assert.Equal(LoginResult.Ok, Evening().LogIn(Form.Id, Form.Password, out var again, out _));
        Assert.Equal((Form.Nickname, AccountBook.StartChips - 200, 0), (again!.Nickname, again.Balance.Chips, again.Balance.InPlay));

        File.WriteAllText(Kept, "[{");
        Assert.Null(Evening().FindId(Form.Id));
    }

    [Fact]
    public void AHouseThatIsKilledHasWrittenLoginsAtOnceAndMoneySoon()
    {
        var book = Evening();
        book.Create(Form, out var account);
        Assert.NotNull(Evening().FindId(Form.Id));

        book.ChangePassword(account!, Form.Password, "0ther!!");
        Assert.Equal(LoginResult.Ok, Evening().LogIn(Form.Id, "0ther!!", out _, out _));

        foreach (var gain in (long[])[700, -50])
        {
            account!.Change(chips: gain);
            _clock.Advance(TimeSpan.FromSeconds(2));
            Assert.Equal(account.Balance.Chips, Evening().FindId(Form.Id)!.Balance.Chips);
        }
    }

    [Fact]
    public void AWriteThatFailsLeavesTheOldFileAndTheEveningAlone()
    {
        var book = Evening();
        book.Create(Form, out _);
        Directory.CreateDirectory(Kept + ".new");
        Assert.Equal(SignUpResult.Ok, book.Create(new SignUp("jonas1", "s3cret!", "JonasJonas"), out _));
        Assert.NotNull(Evening().FindId(Form.Id));
    }

    /// <summary>The book of a house that starts with the file and never ends well.</summary>
    private AccountBook Evening()
    {
        var book = new AccountBook(_clock);
        _ = new AccountFile(book, Kept, _clock);
        return book;
    }
}
