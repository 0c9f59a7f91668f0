using System.Text.Json;

namespace Skivo.House.Accounts;

/// <summary>What is left of an evening: who has an account, and the chips on it.</summary>
public sealed partial class AccountBook
{
    private sealed record Kept(string Id, string Nickname, string Email, byte[] Salt, byte[] Hash, Balance Balance);

    /// <summary>Opens the accounts of a file again; a missing or damaged one has none.</summary>
    public void Load(string file)
    {
        foreach (var kept in Read(file))
        {
            // What was on the tables has gone back to the player.
            var account = Open(kept.Id, kept.Nickname, kept.Balance with { Chips = kept.Balance.Chips + kept.Balance.InPlay, InPlay = 0 });
            (account.Email, account.Password) = (kept.Email, new Password(kept.Salt, kept.Hash));
            Welcome(account);
        }
    }

    private static Kept[] Read(string file)
    {
        try
        {
            return File.Exists(file) ? JsonSerializer.Deserialize<Kept[]>(File.ReadAllBytes(file)) ?? [] : [];
        }
        catch (JsonException error)
        {
            Console.Error.WriteLine($"{file} can't be read, the house starts without its old accounts: {error.Message}");
            return [];
        }
    }

    /// <summary>Writes all accounts that somebody can log in to. Only the user may read the file.</summary>
    public void Save(string file)
    {
        var kept = All.Where(account => account.Password is not null && !account.IsInvented)
            .Select(account => new Kept(account.Id, account.Nickname, account.Email, account.Password!.Salt, account.Password.Hash, account.Balance));
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
        {
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        }

        var draft = file + ".new";
        File.Delete(draft);
        using (var stream = new FileStream(draft, options))
        {
            JsonSerializer.Serialize(stream, kept);
        }

        File.Move(draft, file, overwrite: true);
    }
}
