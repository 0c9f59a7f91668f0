/*
 * Checks AccountBook in memory, without a file: who may sign up, which token is valid and how
 * chips move. xUnit creates the class anew for each test, so every test starts with a fresh book
 * and can sign up with the same Form.
 */
using Skivo.House.Accounts;

namespace Skivo.House.Tests.Accounts;

public class AccountBookTests
{
    private static readonly SignUp Form = new("mara77", "s3cret!", "MaraMara");

    private readonly AccountBook _book = new(TimeProvider.System);

    [Fact]
    public void A_login_needs_the_right_password_and_ends_the_token_of_the_one_before()
    {
        Assert.Equal(SignUpResult.Ok, _book.Create(Form, out var account));
        Assert.Equal(LoginResult.UnknownId, _book.LogIn("nobody", Form.Password, out _, out _));
        Assert.Equal(LoginResult.WrongPassword, _book.LogIn(Form.Id, "S3cret!", out _, out var none));
        Assert.Empty(none);
        Assert.Null(_book.WithToken(account!.Number, ""));

        Assert.Equal(LoginResult.Ok, _book.LogIn(Form.Id, Form.Password, out _, out var first));
        Assert.Same(account, _book.WithToken(account.Number, first));
        // A new login replaces the token of the last one, and a token counts only together with
        // the number of its account.
        _book.LogIn(Form.Id, Form.Password, out _, out var second);
        Assert.Null(_book.WithToken(account.Number, first));
        Assert.Same(account, _book.WithToken(account.Number, second));
        Assert.Null(_book.WithToken(account.Number + 1, second));
    }

    /// <summary>
    /// Nicknames are compared without regard to case, while an id may not contain capitals at all.
    /// The id with a line break at its end guards against a pattern ending in $, which .NET also
    /// matches before a final line break.
    /// </summary>
    [Theory]
    [InlineData("mara77", "other", SignUpResult.IdTaken)]
    [InlineData("mara78", "MARAMARA", SignUpResult.NicknameTaken)]
    [InlineData("Mara78", "other", SignUpResult.BadId)]
    [InlineData("mara78\n", "other", SignUpResult.BadId)]
    [InlineData("mara78", "o t h e r", SignUpResult.BadNickname)]
    [InlineData("mara78", "mara78", SignUpResult.IdIsNickname)]
    public void An_account_is_not_created_twice_or_against_the_rules(string id, string nickname, SignUpResult expected)
    {
        _book.Create(Form, out _);
        Assert.Equal(expected, _book.Create(new SignUp(id, "s3cret!", nickname), out var account));
        Assert.Null(account);
    }

    [Fact]
    public void Money_is_neither_lost_nor_overdrawn_when_many_threads_move_it()
    {
        var rich = _book.Invented.First();
        var poor = _book.Invented.Last();
        var before = rich.Balance.Chips + poor.Balance.Chips;
        var part = rich.Balance.Chips / 100;

        // A hundred transfers go to the rich account and three hundred leave it, each worth a
        // hundredth of its chips. It cannot pay for them all, so some must be refused, and the
        // opposite directions run at the same time.
        Parallel.For(0, 400, i => _book.Send(i % 4 == 0 ? poor : rich, i % 4 == 0 ? rich : poor, part));

        Assert.Equal(before, rich.Balance.Chips + poor.Balance.Chips);
        Assert.True(rich.Balance.Chips >= 0 && poor.Balance.Chips >= 0);
        Assert.Equal(rich.Transfers.Count, rich.Balance.Sequence - 1);
        // One chip too many refuses the whole change, so the 5 for the table are not booked
        // either.
        Assert.False(rich.Change(chips: -rich.Balance.Chips - 1, inPlay: 5));
        Assert.Equal(0, rich.Balance.InPlay);
    }
}
