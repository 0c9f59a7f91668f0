/*
 * Checks that two programs writing the same file through drafts never mix their bytes. Each has
 * its own DataFolder on one directory, adds its parts in turn and then calls Finish, which puts
 * the whole draft in place under the real name.
 */
using Skivo.Platform.Diagnostics;
using Skivo.Platform.Services;

namespace Skivo.Platform.Tests.Services;

public sealed class FileDraftTests : IDisposable
{
    private readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("skivo");

    [Fact]
    public void Two_programs_that_write_the_same_file_leave_one_that_is_whole()
    {
        var crashed = Path.Combine(_folder.FullName, "update.old.new");
        File.WriteAllText(crashed, "half");
        // Years old, so it counts as left over from a crash and has to be cleared away.
        File.SetLastWriteTimeUtc(crashed, new DateTime(2020, 1, 1, 0, 0, 0, DateTimeKind.Utc));
        using var one = new DataFolder(_folder.FullName, new Log()).Begin("update");
        using var other = new DataFolder(_folder.FullName, new Log()).Begin("update");
        Assert.True(one.Add("first "u8.ToArray()) && other.Add("second "u8.ToArray()));
        Assert.True(one.Add("program"u8.ToArray()) && one.Finish());
        Assert.Equal("first program", File.ReadAllText(Path.Combine(_folder.FullName, "update")));
        Assert.True(other.Add("program"u8.ToArray()) && other.Finish());
        // The last to finish wins. Finding a single file also shows that no draft and no leftover
        // remains.
        Assert.Equal("second program", File.ReadAllText(Assert.Single(_folder.GetFiles()).FullName));
    }

    public void Dispose() => _folder.Delete(recursive: true);
}
