/*
 * Checks how the client's log file behaves in trouble, at its size limit and when two clients
 * share a folder. Each test has a temporary folder of its own, which Dispose removes, and wraps a
 * DataFolder and a Log in a LogFile for the length of a using block. The files are read after that
 * block, when the log has been closed.
 */
using Skivo.Platform;
using Skivo.Platform.Diagnostics;
using Skivo.Platform.Services;

namespace Skivo.Client.Tests;

public sealed class LogFileTests : IDisposable
{
    private readonly string _path = Directory.CreateTempSubdirectory("skivo-test-").FullName;
    private readonly Log _log = new();
    private readonly StringWriter _console = new();

    [Theory]
    [InlineData("a full disk")]
    [InlineData("a folder in its place")]
    [InlineData("no data folder")]
    public void A_log_that_cannot_be_written_stops_nothing(string trouble)
    {
        var data = Path.Combine(_path, "data");
        if (trouble == "no data folder")
        {
            // A plain file stands where the folder should be, so the folder can neither be created
            // nor entered.
            File.WriteAllText(data, "");
        }
        else if (trouble == "a folder in its place")
        {
            Directory.CreateDirectory(Path.Combine(data, "client.log"));
        }
        else
        {
            Assert.SkipUnless(File.Exists("/dev/full"), "this system has no device that is always full");
            // The log opens through the link as usual, and it is the writing that fails.
            File.CreateSymbolicLink(Path.Combine(Directory.CreateDirectory(data).FullName, "client.log"), "/dev/full");
        }

        var folder = new DataFolder(data, _log);
        using (new LogFile(folder, _log, _console))
        {
            _log.Info("first");
            _log.Error("second");
        }

        // The refusal is remembered by the folder, while the lines still reach the console.
        Assert.True(folder.HasRefused);
        Assert.EndsWith("second\n", _console.ToString());
    }

    [Fact]
    public void A_long_log_keeps_its_latest_lines_within_the_limit()
    {
        var folder = new DataFolder(_path, _log);
        using (new LogFile(folder, _log, _console))
        {
            var line = new string('x', 2 * Limits.LogLine);
            // Even if each line is cut to Limits.LogLine, the loop offers about three times
            // Limits.LogFile, so one file cannot hold it.
            for (var i = 0; i < 3 * Limits.LogFile / Limits.LogLine; i++)
            {
                _log.Info(line);
            }

            // A single entry as long as the whole file is the extreme case for the limit.
            _log.Info(new string('x', Limits.LogFile));
            _log.Info("last");
        }

        var files = new DirectoryInfo(_path).GetFiles();
        Assert.Equal(2, files.Length);
        Assert.All(files, file => Assert.InRange(file.Length, 1, Limits.LogFile));
        Assert.EndsWith("last", File.ReadLines(folder.PathOf("client.log")).Last());
    }

    [Fact]
    public void Clients_on_one_folder_have_a_log_each()
    {
        using (new LogFile(new DataFolder(_path, _log), _log, _console))
        {
            var other = new Log();
            using (new LogFile(new DataFolder(_path, other), other, _console))
            {
                // The second client writes first, which shows that the file names go by who opened
                // the log first.
                other.Info("of the second");
                _log.Info("of the first");
            }
        }

        // The last word of each file tells whose line it holds. Sorting is needed because the
        // folder's listing has no promised order.
        Assert.Equal(["client.log: first", "client2.log: second"], new DirectoryInfo(_path).GetFiles()
            .Select(file => $"{file.Name}: {File.ReadAllText(file.FullName).TrimEnd().Split(' ')[^1]}").Order());
    }

    public void Dispose() => Directory.Delete(_path, recursive: true);
}
