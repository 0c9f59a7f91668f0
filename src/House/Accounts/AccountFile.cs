using System.Text.Json;

namespace Skivo.House.Accounts;

/// <summary>
/// What is left of an evening: who has an account, the chips on it, his avatars, rewards, bag and friends. The file follows the book all the time,
/// since a house may be killed.
/// </summary>
public sealed class AccountFile : IDisposable
{
    /// <summary>Money changes several times in a hand, under the table's lock: it is written a little later, by a timer.</summary>
    private static readonly TimeSpan Delay = TimeSpan.FromSeconds(1);

    private readonly AccountBook _book;
    private readonly string _file;
    private readonly ITimer _timer;
    private readonly Lock _gate = new();
    private int _isDue;

    /// <summary>Opens the accounts of the file again; a missing or damaged one has none.</summary>
    public AccountFile(AccountBook book, string file, TimeProvider clock)
    {
        (_book, _file) = (book, file);
        foreach (var kept in Read())
        {
            var account = book.Reopen(kept.Id, kept.Nickname, kept.Email, new Password(kept.Salt, kept.Hash), kept.Balance);
            account.IsEmailConfirmed = kept.IsEmailConfirmed;
            kept.Wardrobe?.GiveTo(account);
            kept.Rewards?.GiveTo(account, book);
            kept.Circle?.GiveTo(account);
            account.Records.Kept = kept.Records ?? [];
        }

        _timer = clock.CreateTimer(_ => Save(), null, Timeout.InfiniteTimeSpan, Timeout.InfiniteTimeSpan);
        book.LoginChanged += Save;
        book.MoneyChanged += SaveSoon;
        book.KeepsakesChanged += SaveSoon;
    }

    public void Dispose()
    {
        _book.LoginChanged -= Save;
        _book.MoneyChanged -= SaveSoon;
        _book.KeepsakesChanged -= SaveSoon;
        _timer.Dispose();
        Save();
    }

    private Kept[] Read()
    {
        try
        {
            return File.Exists(_file) ? JsonSerializer.Deserialize<Kept[]>(File.ReadAllBytes(_file)) ?? [] : [];
        }
        catch (JsonException error)
        {
            Console.Error.WriteLine($"{_file} can't be read, the house starts without its old accounts: {error.Message}");
            return [];
        }
    }

    private void SaveSoon(Account account)
    {
        if (!account.IsInvented && Interlocked.Exchange(ref _isDue, 1) == 0)
        {
            _timer.Change(Delay, Timeout.InfiniteTimeSpan);
        }
    }

    private void Save()
    {
        lock (_gate)
        {
            Interlocked.Exchange(ref _isDue, 0);
            try
            {
                Write(_book.All.Where(account => account.Password is not null).Select(Kept.Of));
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                // The evening goes on, and the next change tries again.
                Console.Error.WriteLine($"{_file} can't be written: {error.Message}");
            }
        }
    }

    /// <summary>Whole or not at all, and for the user's eyes only.</summary>
    private void Write(IEnumerable<Kept> accounts)
    {
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
        {
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        }

        var draft = _file + ".new";
        File.Delete(draft);
        using (var stream = new FileStream(draft, options))
        {
            JsonSerializer.Serialize(stream, accounts);
            stream.Flush(flushToDisk: true);
        }

        File.Move(draft, _file, overwrite: true);
    }

    private sealed record Kept(
        string Id, string Nickname, string Email, bool IsEmailConfirmed, byte[] Salt, byte[] Hash, Balance Balance, Wardrobe? Wardrobe, Rewards? Rewards,
        Circle? Circle, Dictionary<string, JsonElement>? Records)
    {
        public static Kept Of(Account account)
        {
            // Salt and hash must be those of one password, also while it is being changed.
            var password = account.Password!;

            // No match outlives the house, so the stakes of open bets go back.
            var balance = account.Balance;
            var staked = account.Bets.Where(bet => bet.IsOpen).Sum(bet => bet.Stake);
            return new Kept(account.Id, account.Nickname, account.Email, account.IsEmailConfirmed, password.Salt, password.Hash,
                balance with { Chips = balance.Chips + staked }, new Wardrobe([.. account.Avatars], account.Avatar.Number, account.NetworkPicture),
                Rewards.Of(account), Circle.Of(account), account.Records.Kept);
        }
    }

    /// <summary>Missing in the files of older houses.</summary>
    private sealed record Wardrobe(int[] Owned, int Worn, long NetworkPicture)
    {
        public void GiveTo(Account account)
        {
            Array.ForEach(Owned, number => account.Avatars.Add(number));
            (account.Avatar, account.NetworkPicture) = (Avatar.Find(Worn) ?? account.Avatar, NetworkPicture);
        }
    }
}
