/*
 * Checks that preferences survive a restart, a damaged file and several programs at once. Each
 * Open makes a new Preferences with its own DataFolder on the same file, which stands for a
 * program being started. Disposing it must leave its changes on disk before the next one opens.
 * The kinds of all log entries gather in one list, so a test can tell whether anything was
 * reported.
 */
using Skivo.Platform.Diagnostics;
using Skivo.Platform.Services;

namespace Skivo.Platform.Tests.Services;

public sealed class PreferencesTests : IDisposable
{
    private readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("skivo");
    private readonly List<LogKind> _log = [];

    /// <summary>
    /// Lies below the temporary folder and doesn't exist at first, so saving has to create it.
    /// </summary>
    private string Folder => System.IO.Path.Combine(_folder.FullName, "new");

    private string Path => System.IO.Path.Combine(Folder, "preferences.json");

    [Fact]
    public void Values_outlive_the_run()
    {
        using (var preferences = Open())
        {
            preferences.SetInt("whole", -7);
            preferences.SetFloat("part", 0.25f);
            preferences.SetString("text", "뿅 \"!\"");
            preferences.SetInt("gone", 1);
            preferences.DeleteKey("gone");
        }

        using var next = Open();
        Assert.Equal((-7, 0.25f, "뿅 \"!\""), (next.GetInt("whole"), next.GetFloat("part"), next.GetString("text")));
        Assert.False(next.HasKey("gone"));
        // The key is there but holds a text, so the fallback is returned instead of an error.
        Assert.Equal(5, next.GetInt("text", otherwise: 5));
        Assert.Empty(_log);
    }

    [Theory]
    [InlineData("{ \"whole\": ")]
    [InlineData("""{ "whole": 1, "whole": 2 }""")]
    [InlineData("""{ "whole": 1, "half a letter": "\ud83d" }""")]
    [InlineData("""{ "whole": 1, "\ud83d": 2 }""")]
    [InlineData("[1]")]
    [InlineData("")]
    [InlineData("too long")]
    public void A_file_that_cannot_be_read_is_set_aside_and_all_begins_anew(string content)
    {
        // An attribute can't hold a text built from Limits.KeptValues, so a marker is replaced
        // here by one that exceeds it.
        content = content == "too long" ? $$"""{"whole":"{{new string('<', Limits.KeptValues)}}"}""" : content;
        Directory.CreateDirectory(Folder);
        File.WriteAllText(Path, content);

        using (var preferences = Open())
        {
            Assert.False(preferences.HasKey("whole"));
            // One entry for the whole file, whatever is wrong with it.
            Assert.Single(_log);
            preferences.SetInt("whole", 3);
        }

        using var next = Open();
        Assert.Equal(3, next.GetInt("whole"));
        // The damaged file is kept under another name with its content unchanged, while a new one
        // takes its place.
        Assert.Equal(content, File.ReadAllText(Assert.Single(Directory.GetFiles(Folder, "*.damaged*"))));
    }

    [Fact]
    public void What_is_kept_can_always_be_read_again()
    {
        using (var preferences = Open())
        {
            preferences.SetInt("whole", 3);
            preferences.SetString("text", "short");
            preferences.SetString("text", new string('<', Limits.KeptValues / 2));
        }

        using var next = Open();
        Assert.Equal((3, "short"), (next.GetInt("whole"), next.GetString("text")));
    }

    [Fact]
    public void Programs_that_share_the_file_leave_each_others_changes_alone()
    {
        using (var first = Open())
        {
            first.SetString("id", "old");
            // The arguments after the key are the bits to change, their new values and the value
            // to begin with if there is none. 0b1000 with the lowest two bits set to 01 gives
            // 0b1001.
            first.SetBits("options", 0b11, 0b01, 0b1000);
        }

        using (var one = Open())
        using (var other = Open())
        {
            // One writes the even and the other the odd numbers at the same time, and all hundred
            // must be found afterwards.
            Parallel.Invoke(() => Change(one, 0), () => Change(other, 1));
            one.SetString("id", "player");
            one.SetBits("options", 0b01, 0, 0);
            // Puts the changes of this one on disk while the other still has the state it read
            // before. The using block disposes it a second time, which must do no harm.
            one.Dispose();
            // This is the value the other one already holds, so it is no change and must not
            // overwrite "player".
            other.SetString("id", "old");
            // Each program touches only its own bit: 0b1001 loses the lowest, then gains the
            // second, and ends as 0b1010.
            other.SetBits("options", 0b10, 0b10, 0);
        }

        using var next = Open();
        Assert.Equal(("player", 0b1010), (next.GetString("id"), next.GetInt("options")));
        Assert.All(Enumerable.Range(0, 100), number => Assert.Equal(number, next.GetInt($"{number}")));

        static void Change(Preferences preferences, int first)
        {
            for (var number = first; number < 100; number += 2)
            {
                preferences.SetInt($"{number}", number);
                Thread.Yield();
            }
        }
    }

    public void Dispose() => _folder.Delete(recursive: true);

    private Preferences Open()
    {
        var log = new Log();
        log.Written += (kind, _) => _log.Add(kind);
        return new Preferences(new DataFolder(Folder, log), log);
    }
}
