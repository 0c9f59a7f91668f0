/*
 * Tests what the client does with a downloaded bundle that unpacks well but has contents it cannot
 * use. Bundle packs the sample content with one text replaced, and Serve makes the web service
 * send it until Web.Script.Clear brings back the sound one. Kept shows whether a copy stayed on
 * disk: a bad bundle must not stay, or the next start would meet it again. Faults found early
 * count as a failed download, later ones lead back to it.
 */
using System.IO.Compression;
using System.Text;
using Skivo.Client.Shell;
using Skivo.Gallery;
using Skivo.House.Web;
using Skivo.Platform;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;

namespace Skivo.Client.Tests.Startup;

/// <summary>The service hands out a bundle that is a sound archive, and no use.</summary>
public sealed class DamagedBundleTests : PlayerTest
{
    private const string Damaged = "A part of the game is damaged and has to be downloaded anew.";
    /// <summary>
    /// Scene ends with the bracket that closes the opening tag, so text added behind it becomes the
    /// first content of the login screen, and text put before it becomes an attribute.
    /// </summary>
    private const string Login = "templates/login.xml", Scene = """component="LoginScene ButtonFunction" size="* *">""";

    private string[] Kept => Directory.Exists(App.DataFolder.PathOf("Bundles")) ? Directory.GetFiles(App.DataFolder.PathOf("Bundles"), "*", SearchOption.AllDirectories) : [];

    /// <summary>
    /// The cases cover broken XML, missing templates, a template that uses itself, an unknown
    /// component or element, an empty login screen and a text with an open placeholder. They reach
    /// beyond the login: without a template called LobbyScene the bundle is refused before the
    /// player gets to the lobby.
    /// </summary>
    [Theory]
    [InlineData(Login, "</Templates>", "")]
    [InlineData(Login, "name=\"LoginScene\"", "name=\"Other\"")]
    [InlineData(Login, Scene, Scene + """<Use template="LoginScene"/>""")]
    [InlineData(Login, Scene, Scene + """<Node component="Unknown"/>""")]
    [InlineData(Login, "<Template name=\"LoginScene\"", "<Template name=\"LoginScene\"/><Template name=\"Other\"")]
    [InlineData("templates/lobby.xml", "name=\"LobbyScene\"", "name=\"Other\"")]
    [InlineData("templates/popups.xml", "name=\"Loading\"", "name=\"Other\"")]
    [InlineData("templates/styles.xml", "<Color ", "<Colour ")]
    [InlineData("texts/login.xml", "</StringList>", "")]
    [InlineData("texts/table.xml", "{0}", "{0")]
    public async Task One_whose_first_screen_cannot_be_built_is_a_failed_fetch(string file, string old, string replacement)
    {
        Serve(Bundle(file, old, replacement));
        await SeeAsync("Try again");
        Assert.Contains("Failed to Download", Texts);
        Assert.Empty(Kept);

        Web.Script.Clear();
        await ClickAsync("Try again");
        await Me.JoinAsync("player", "Tester");
        await SeeAsync("LobbyScene");
        Assert.Single(Kept);
    }

    [Fact]
    public async Task One_that_swells_when_it_is_unpacked_is_a_failed_fetch()
    {
        // The spaces alone fill the limit and the rest goes beyond it, while the packed archive
        // stays small because they compress to almost nothing.
        Serve(Bundle(Login, Scene, Scene + new string(' ', Limits.Bundle)));
        await SeeAsync("Try again");
    }

    [Fact]
    public async Task One_that_does_not_get_beyond_its_first_frames_is_not_kept()
    {
        // Counted one by one: while the clock waits for work, any number of frames runs in no time.
        var framesOnTrial = 0;
        // Counts the frames in which the login screen is up and no copy is kept yet; at least ten
        // must pass before the bundle is stored.
        App.Stage.Root.AddChild("FrameWitness").Add<FrameWitness>().Count = () => framesOnTrial += Find("LoginScene") != null && Kept.Length == 0 ? 1 : 0;
        await UntilAsync(() => Kept.Length == 1, "the kept bundle");
        Assert.True(framesOnTrial >= 10, $"It was kept after {framesOnTrial} frames.");
    }

    [Fact]
    public async Task A_screen_that_its_template_switches_off_is_shown()
    {
        Serve(Bundle(Login, Scene, "active=\"false\" " + Scene));
        await SeeAsync("Log in");
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task A_kept_one_that_has_gone_bad_is_fetched_anew_without_a_word(bool isArchive)
    {
        await UntilAsync(() => Kept.Length == 1, "the kept bundle");
        // One variant is a sound archive with an unknown element, the other is no archive at all;
        // both must lead to a new download by themselves.
        File.WriteAllBytes(Assert.Single(Kept), isArchive ? Bundle(Login, Scene, Scene + "<Bottle/>") : [1, 2, 3]);
        Restart();
        await SeeAsync("Log in");
    }

    /// <summary>
    /// Here the template exists, so the bundle passes at first and is kept. The attribute it does
    /// not know is met when the screen is built, which for two of them takes a seat at a table. The
    /// kept copy must then go.
    /// </summary>
    [Theory]
    [InlineData("LobbyScene", false)]
    [InlineData("GameScene", true)]
    [InlineData("PokerTable", true)]
    public async Task A_later_screen_that_cannot_be_built_leads_back_to_the_download(string template, bool isAtTable)
    {
        var name = $"<Template name=\"{template}\"";
        Serve(Bundle("templates/", name, name + " colour=\"red\""));
        await Me.JoinAsync("player", "Tester");
        if (isAtTable)
        {
            await ClickAsync("Join");
        }

        await SeeAsync(Damaged);
        Assert.Empty(Kept);

        Web.Script.Clear();
        await ClickAsync("Try again");
        // The account was made before the screen failed, so the player logs in and does not join
        // again.
        await Me.LogInAsync("player");
        await SeeAsync("LobbyScene");
    }

    [Fact]
    public async Task At_a_table_the_player_is_told_and_plays_on_until_he_leaves()
    {
        Serve(Bundle(Login, "name=\"SignInPopup\"", "name=\"SignInPopup\" colour=\"red\""));
        await Me.JoinAsync("player", "Tester");
        await ClickAsync("Join");
        await SeeAsync("GameScene");
        // Builds the broken popup by hand: the caller gets the exception, and the player also gets
        // the message while his table stays open.
        Assert.Throws<TemplateException>(() => App.Stage.Instantiate("SignInPopup"));
        await SeeAsync(Damaged);
        Assert.Empty(Kept);
        await RunAsync(5);
        Assert.NotNull(Find("GameScene"));

        App.SceneManager.SetScene(SceneManager.eScene.Lobby);
        await SeeAsync("Try again");
    }

    private static byte[] Bundle(string place, string old, string replacement)
    {
        var content = Content.FromFolder(SampleStage.FindContent());
        string TextOf(string name) => Encoding.UTF8.GetString(content.Read(name)!);
        // Single throws unless exactly one matching file holds the old text. A renamed template
        // thus fails the test, which would otherwise go on with an undamaged bundle.
        var file = content.List("").Single(name => name.StartsWith(place) && TextOf(name).Contains(old));
        var packed = new MemoryStream();
        // The archive writes its directory when it is disposed, so this block must end before the
        // bytes are taken. ToArray still works on the stream that is closed with it.
        using (var archive = new ZipArchive(packed, ZipArchiveMode.Create))
        {
            foreach (var name in content.List(""))
            {
                // An archive in Create mode allows one open entry at a time, so each is closed at
                // the end of its round.
                using var entry = archive.CreateEntry(name, CompressionLevel.Fastest).Open();
                entry.Write(name == file ? Encoding.UTF8.GetBytes(TextOf(name).Replace(old, replacement)) : content.Read(name));
            }
        }

        return packed.ToArray();
    }

    // Faults are kept in their guards here, as in the window.
    private void Serve(byte[] bundle)
    {
        Web.Script.On("assetbundle", Fault.Sending(bundle));
        App.Stage.ThrowsFaults = false;
    }

    private sealed class FrameWitness : Component
    {
        public Action? Count { get; set; }

        protected override void Update(float seconds) => Count?.Invoke();
    }
}
