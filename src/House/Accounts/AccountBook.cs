using System.Collections.Concurrent;
using System.Globalization;

namespace Skivo.House.Accounts;

/// <summary>All players of the house. Lobby, tables and web service share one book and may use it from any thread.</summary>
public sealed partial class AccountBook
{
    /// <summary>What a new player starts with: 200,000 as screens show it, two buy-ins of the table that play-now finds for him.</summary>
    public const long StartChips = 200_000_000;

    public const long StartDiamonds = 100;

    private readonly Lock _gate = new();
    private readonly ConcurrentDictionary<int, Account> _accounts = new();
    private readonly MailCodes _codes;
    private readonly TimeProvider _clock;
    private int _lastNumber = 1000;
    private int _lastThing;

    public AccountBook(TimeProvider clock)
    {
        _clock = clock;
        _codes = new MailCodes(clock, mail => MailSent?.Invoke(mail));
        foreach (var player in InventedPlayers.Make())
        {
            var account = Open("", player.Nickname, new Balance(1, player.Chips, 0, player.Diamonds, player.Points, 0));
            (account.Avatar, account.IsOnline, account.GameKind) = (player.Avatar, player.IsOnline, player.GameKind);
            account.IsProfileOpen = player.IsProfileOpen;
        }
    }

    /// <summary>Raised after each change of a balance, on the thread that made it.</summary>
    public event Action<Account>? MoneyChanged;

    /// <summary>Raised after a sign-up and after a new name, password, address or avatar, before the player hears of it.</summary>
    public event Action? LoginChanged;

    /// <summary>Raised after a change of messages, friends or whatever else a player finds again on the next evening.</summary>
    public event Action<Account>? KeepsakesChanged;

    public event Action<Mail>? MailSent;

    /// <inheritdoc cref="Manners.SmallChange"/>
    internal long SmallChange { get; init; }

    public IEnumerable<Account> All => _accounts.Values.OrderBy(account => account.Number);

    /// <summary>Who can be put into seats and lists.</summary>
    public IEnumerable<Account> Invented => All.Where(account => account.IsInvented);

    public Account? Find(int number) => _accounts.GetValueOrDefault(number);

    /// <summary>Finds a player by his number in the second family.</summary>
    public Account? FindQuarmel(int number) => Find(Account.QuarmelNumberOf(number));

    public Account? FindId(string id) =>
        id.Length == 0 ? null : _accounts.Values.FirstOrDefault(account => account.Id == id);

    public Account? FindNickname(string nickname) =>
        _accounts.Values.FirstOrDefault(account => account.Nickname.Equals(nickname, StringComparison.OrdinalIgnoreCase));

    public Account? FindEmail(string email) => email.Length == 0
        ? null
        : _accounts.Values.FirstOrDefault(account => account.Email.Equals(email, StringComparison.OrdinalIgnoreCase));

    /// <summary>A number for a message, gift, ticket or transfer.</summary>
    public int NextNumber() => Interlocked.Increment(ref _lastThing);

    /// <summary>Opens an account, with something in its bag and a few friends, so that no page is empty at first.</summary>
    public SignUpResult Create(SignUp form, out Account? account)
    {
        account = null;
        if (form.Check() is not SignUpResult.Ok and var broken)
        {
            return broken;
        }

        var isProven = form.EmailCode.Length > 0 && _codes.Prove(form.Email, form.EmailCode) == form.Email;
        if (form.EmailCode.Length > 0 && !isProven)
        {
            return SignUpResult.WrongCode;
        }

        var password = new Password(form.Password);
        lock (_gate)
        {
            if (FindId(form.Id) is not null)
            {
                return SignUpResult.IdTaken;
            }

            if (FindNickname(form.Nickname) is not null)
            {
                return SignUpResult.NicknameTaken;
            }

            if (FindEmail(form.Email) is not null)
            {
                return SignUpResult.EmailTaken;
            }

            account = Open(form.Id, form.Nickname, new Balance(1, StartChips + SmallChange, 0, StartDiamonds, 0, 0));
            (account.Email, account.IsEmailConfirmed, account.Password) = (form.Email, isProven, password);
            account.Refusal = RefusalOf(form.Id);
        }

        _codes.Forget(form.Email);
        Welcome(account);
        LoginChanged?.Invoke();
        return SignUpResult.Ok;
    }

    /// <summary>Checks id and password; a token for the other servers comes with success alone.</summary>
    public LoginResult LogIn(string id, string password, out Account? account, out string token)
    {
        token = "";
        account = FindId(id);
        if (account?.Password is null)
        {
            return LoginResult.UnknownId;
        }

        if (!account.Password.Matches(password))
        {
            return LoginResult.WrongPassword;
        }

        if (account.Refusal is { } refusal)
        {
            return refusal;
        }

        token = account.NewToken();
        return LoginResult.Ok;
    }

    /// <summary>Takes back a refusal of this kind from the player who knows the password.</summary>
    public bool Confirm(string id, string password, LoginResult refusal)
    {
        if (FindId(id) is not { } account || account.Refusal != refusal || account.Password?.Matches(password) != true)
        {
            return false;
        }

        account.Refusal = null;
        return true;
    }

    /// <summary>The account, if the token is that of its last login.</summary>
    public Account? WithToken(int number, string token) => Find(number) is { } account && account.HasToken(token) ? account : null;

    public bool ChangePassword(Account account, string old, string next)
    {
        if (account.Password?.Matches(old) != true || !SignUp.IsPassword(next))
        {
            return false;
        }

        account.Password = new Password(next);
        LoginChanged?.Invoke();
        return true;
    }

    public bool Rename(Account account, string nickname)
    {
        lock (_gate)
        {
            if (!SignUp.IsNickname(nickname) || (FindNickname(nickname) is { } other && other != account))
            {
                return false;
            }

            account.Nickname = nickname;
        }

        LoginChanged?.Invoke();
        return true;
    }

    public void SendSignUpCode(string email) => _codes.Send(email, email);

    public bool IsSignUpCode(string email, string code) => _codes.Prove(email, code) is not null;

    /// <summary>Asks for proof of a player's new address; <see cref="ChangeEmail"/> then takes it over.</summary>
    public void SendChangeCode(Account account, string email) => _codes.Send(Key(account), email);

    public bool ChangeEmail(Account account, string code)
    {
        lock (_gate)
        {
            if (_codes.Prove(Key(account), code) is not { } email || (FindEmail(email) is { } other && other != account))
            {
                return false;
            }

            (account.Email, account.IsEmailConfirmed) = (email, true);
        }

        _codes.Forget(Key(account));
        LoginChanged?.Invoke();
        return true;
    }

    /// <summary>Hands out a gift, a bonus or a prize.</summary>
    /// <param name="amount">As screens show it: chips and buy-ins are a thousand times as much on the account.</param>
    public void Give(Account account, GiftKind kind, long amount)
    {
        if (kind == GiftKind.Ticket)
        {
            account.Tickets.Add(new Ticket(NextNumber(), amount * 1000, _clock.GetUtcNow().AddDays(30)));
        }

        account.Change(chips: kind == GiftKind.Chips ? amount * 1000 : 0, diamonds: kind == GiftKind.Diamonds ? amount : 0);
    }

    /// <summary>Puts a message into a player's bag.</summary>
    public void Deliver(Account from, Account to, string text)
    {
        to.Messages.Add(new Message(NextNumber(), from.Number, text, _clock.GetUtcNow()));
        Keep(to);
    }

    /// <summary>False when the message has gone already.</summary>
    public bool Delete(Account account, Message message)
    {
        var isDeleted = account.Messages.Remove(message);
        Keep(account);
        return isDeleted;
    }

    /// <summary>To be called after a change of what a player finds again on the next evening, unless money changes with it.</summary>
    public void Keep(Account account) => KeepsakesChanged?.Invoke(account);

    /// <summary>Moves chips from one player to another; null when the sender has not enough.</summary>
    public Transfer? Send(Account from, Account to, long chips)
    {
        if (chips <= 0 || from == to || !from.Change(chips: -chips))
        {
            return null;
        }

        var transfer = new Transfer(NextNumber(), from.Number, to.Number, chips, _clock.GetUtcNow());
        from.Transfers.Add(transfer);
        to.Transfers.Add(transfer);
        to.Change(chips: chips);
        return transfer;
    }

    /// <summary>Opens an account of an earlier evening.</summary>
    internal Account Reopen(string id, string nickname, string email, Password password, Balance balance)
    {
        // What was on the tables has gone back to the player.
        var account = Open(id, nickname, balance with { Chips = balance.Chips + balance.InPlay, InPlay = 0 });
        (account.Email, account.Password) = (email, password);
        Welcome(account);
        return account;
    }

    /// <summary>Whoever calls himself "code6" sees how the client takes a login that ends with code 6.</summary>
    private static LoginResult? RefusalOf(string id) =>
        id.StartsWith("code", StringComparison.Ordinal) && byte.TryParse(id.AsSpan(4), out var code) && code > 0 ? (LoginResult)code : null;

    private static string Key(Account account) => account.Number.ToString(CultureInfo.InvariantCulture);

    private Account Open(string id, string nickname, Balance balance)
    {
        var account = new Account(Interlocked.Increment(ref _lastNumber), id, nickname, balance, _clock, changed => MoneyChanged?.Invoke(changed));
        _accounts[account.Number] = account;
        return account;
    }

    private void Welcome(Account account)
    {
        var now = _clock.GetUtcNow();
        account.Gifts.Add(new Gift(NextNumber(), "Welcome", GiftKind.Chips, 500, now.AddDays(30)));
        account.Gifts.Add(new Gift(NextNumber(), "Your first tournament: $10,000", GiftKind.Ticket, 10_000, now.AddDays(30)));
        account.Gifts.Add(new Gift(NextNumber(), "For the avatar shop", GiftKind.Diamonds, 20, now.AddDays(30)));
        account.Tickets.Add(new Ticket(NextNumber(), 10_000_000, now.AddDays(14)));
        foreach (var friend in Invented.Where(player => player.Number % 29 == account.Number % 29))
        {
            account.Friends.Add(friend.Number);
        }

        var host = Find(account.Friends.First())!;
        account.Messages.Add(new Message(NextNumber(), host.Number, $"Hi {account.Nickname}, good to see you. Fancy a few hands later?", now));
    }
}
