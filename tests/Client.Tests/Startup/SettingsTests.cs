/*
 * Loads a settings file that names only WebHost and checks that the rest gets its default values.
 */
namespace Skivo.Client.Tests.Startup;

public sealed class SettingsTests
{
    [Fact]
    public void What_a_settings_file_leaves_out_has_its_usual_value()
    {
        var file = Path.GetTempFileName();
        // The comment and the comma before the brace aren't strict JSON; Load has to accept both.
        File.WriteAllText(file, """{ "WebHost": "http://here", /* no more */ }""");
        var settings = Settings.Load(file);
        File.Delete(file);
        Assert.Equal(("http://here", "", "REAL", 587), (settings.WebHost, settings.Language, settings.ServerKind, settings.Mail.Port));
        Assert.Empty(settings.StorePages);
    }
}
