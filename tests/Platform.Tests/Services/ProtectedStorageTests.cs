using Skivo.Platform.Diagnostics;
using Skivo.Platform.Services;

namespace Skivo.Platform.Tests.Services;

public sealed class ProtectedStorageTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("skivo-test-").FullName;
    private readonly Log _log = new();

    private DataFolder Folder => new(_folder, _log);

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_password_outlives_the_run_and_stands_in_no_file(bool hasDesktop)
    {
        var desktop = hasDesktop ? new Store() : null;
        new ProtectedStorage(Folder, _log, desktop).Set("pw", "geheim1234");
        Assert.Equal("geheim1234", new ProtectedStorage(Folder, _log, desktop).Get("pw"));

        var files = Directory.GetFiles(_folder);
        Assert.Equal(hasDesktop ? 1 : 2, files.Length);
        Assert.All(files, file =>
        {
            Assert.DoesNotContain("geheim1234", File.ReadAllText(file));
            Assert.True(OperatingSystem.IsWindows() || File.GetUnixFileMode(file) == (UnixFileMode.UserRead | UnixFileMode.UserWrite));
        });

        new ProtectedStorage(Folder, _log, desktop).Delete("pw");
        Assert.Equal("", new ProtectedStorage(Folder, _log, desktop).Get("pw"));
    }

    [Fact]
    public void A_file_that_was_changed_counts_as_empty_and_can_be_filled_again()
    {
        new ProtectedStorage(Folder, _log).Set("pw", "old");
        var file = Path.Combine(_folder, "protected.bin");
        var bytes = File.ReadAllBytes(file);
        bytes[^1] ^= 1;
        File.WriteAllBytes(file, bytes);
        var storage = new ProtectedStorage(Folder, _log);
        Assert.Equal("", storage.Get("pw"));
        storage.Set("pw", "new");
        Assert.Equal("new", new ProtectedStorage(Folder, _log).Get("pw"));
    }

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    private sealed class Store : IKeyStore
    {
        private byte[]? _key;

        public byte[]? Load() => _key;

        public bool Save(byte[] key)
        {
            _key = key;
            return true;
        }
    }
}
