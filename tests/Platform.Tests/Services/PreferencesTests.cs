using Skivo.Platform.Diagnostics;
using Skivo.Platform.Services;

namespace Skivo.Platform.Tests.Services;

public sealed class PreferencesTests : IDisposable
{
    private readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("skivo");
    private readonly List<LogKind> _log = [];

    private string Path => System.IO.Path.Combine(_folder.FullName, "new", "preferences.json");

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
    public void A_damaged_file_counts_as_empty(string content)
    {
        Directory.CreateDirectory(System.IO.Path.GetDirectoryName(Path)!);
        File.WriteAllText(Path, content);

        using (var preferences = Open())
        {
            Assert.False(preferences.HasKey("whole"));
            Assert.Equal([LogKind.Exception], _log);
            preferences.SetInt("whole", 3);
        }

        using var next = Open();
        Assert.Equal(3, next.GetInt("whole"));
    }

    public void Dispose() => _folder.Delete(recursive: true);

    private Preferences Open()
    {
        var log = new Log();
        log.Written += (kind, _) => _log.Add(kind);
        return new Preferences(new DataFolder(System.IO.Path.GetDirectoryName(Path)!, log), log);
    }
}
