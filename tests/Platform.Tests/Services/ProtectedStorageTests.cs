/*
 * Checks the encrypted store for secrets, with its key either in the key store of the desktop or
 * in a file beside the data. KeepAsync and FindAsync each begin with a new ProtectedStorage, so a
 * value found has come from disk. What lasts from one call to the next is the folder and, if a
 * test has one, the Store object.
 */
using Skivo.Platform.Diagnostics;
using Skivo.Platform.Services;

namespace Skivo.Platform.Tests.Services;

public sealed class ProtectedStorageTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("skivo-test-").FullName;
    private readonly Log _log = new();

    private bool HasKeyFile => File.Exists(Path.Combine(_folder, "protected.key"));

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task A_password_outlives_the_run_and_stands_in_no_file(bool hasDesktop)
    {
        var desktop = hasDesktop ? new Store() : null;
        Assert.True(await KeepAsync("geheim1234", desktop));
        Assert.Equal("geheim1234", await FindAsync(desktop));

        var files = Directory.GetFiles(_folder);
        // With a key store only the data file is written; without one the key needs a file too.
        Assert.Equal(hasDesktop ? 1 : 2, files.Length);
        Assert.All(files, file =>
        {
            Assert.DoesNotContain("geheim1234", File.ReadAllText(file));
            // Only the owner may read or write either file. Windows is asked first because
            // GetUnixFileMode throws there.
            Assert.True(OperatingSystem.IsWindows() || File.GetUnixFileMode(file) == (UnixFileMode.UserRead | UnixFileMode.UserWrite));
        });

        await Start(desktop).ChangeAsync(kept => kept.Remove("pw"));
        Assert.Null(await FindAsync(desktop));
    }

    [Fact]
    public async Task A_file_that_was_changed_counts_as_empty_and_can_be_filled_again()
    {
        await KeepAsync("old");
        var file = Path.Combine(_folder, "protected.bin");
        var bytes = File.ReadAllBytes(file);
        // One flipped bit at the end must be noticed. The content then counts as empty, and a
        // later change starts anew instead of failing for good.
        bytes[^1] ^= 1;
        File.WriteAllBytes(file, bytes);
        Assert.Null(await FindAsync());
        await KeepAsync("new");
        Assert.Equal("new", await FindAsync());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task While_the_key_store_is_locked_nothing_is_written_beside_it(bool hasPassword)
    {
        var desktop = new Store();
        // Both cases matter: with a password there is a key that can't be reached, without one it
        // is not even known whether a key exists.
        if (hasPassword)
        {
            await KeepAsync("old", desktop);
        }

        desktop.IsLocked = true;
        Assert.Null(await FindAsync(desktop));
        // The change is refused. Falling back to a key file would leave a second key beside the
        // one in the store.
        Assert.False(await KeepAsync("new", desktop));
        Assert.False(HasKeyFile);

        desktop.IsLocked = false;
        // The old password is still there, so the refused change has not touched the data file.
        Assert.Equal(hasPassword ? "old" : null, await FindAsync(desktop));
        Assert.True(await KeepAsync("new", desktop));
        Assert.False(HasKeyFile);
    }

    [Fact]
    public async Task A_key_from_a_time_without_a_key_store_moves_into_it()
    {
        await KeepAsync("old");
        Assert.True(HasKeyFile);
        var desktop = new Store();
        // The first read with a key store still has to find the key in the file, or the old
        // password would be lost.
        Assert.Equal("old", await FindAsync(desktop));
        // After this change the key file must be gone, and the old entry must still open with the
        // key now in the store.
        await Start(desktop).ChangeAsync(kept => kept["other"] = "more");
        Assert.False(HasKeyFile);
        Assert.Equal("old", await FindAsync(desktop));
    }

    [Fact]
    public async Task Programs_that_share_the_file_leave_each_others_changes_alone()
    {
        var desktop = new Store();
        var (one, other) = (Start(desktop), Start(desktop));
        // Forty changes at once, twenty for each storage. A change reads, alters and writes the
        // whole content, so any two that overlapped would lose an entry and the count would fall
        // below 40.
        await Task.WhenAll(Enumerable.Range(0, 40).Select(number => (number % 2 == 0 ? one : other).ChangeAsync(kept => kept[$"{number}"] = "x")));
        Assert.Equal(40, (await Start(desktop).ReadAsync()).Count);
    }

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    private ProtectedStorage Start(IKeyStore? desktop) => new(new DataFolder(_folder, _log), _log, desktop);

    private Task<bool> KeepAsync(string password, IKeyStore? desktop = null) => Start(desktop).ChangeAsync(kept => kept["pw"] = password);

    private async Task<string?> FindAsync(IKeyStore? desktop = null) => (await Start(desktop).ReadAsync()).GetValueOrDefault("pw");

    private sealed class Store : IKeyStore
    {
        private byte[]? _key;

        public bool IsLocked { get; set; }

        /// <summary>
        /// A locked store hides whether it has a key at all: Locked comes with null in either case,
        /// and NoKey is told only when it is open.
        /// </summary>
        public (KeyState State, byte[]? Key) Load() => IsLocked ? (KeyState.Locked, null) : (_key == null ? KeyState.NoKey : KeyState.Found, _key);

        public bool Save(byte[] key)
        {
            // While locked, the old key stays and false tells the caller that the new one was not
            // taken.
            _key = IsLocked ? _key : key;
            return !IsLocked;
        }
    }
}
