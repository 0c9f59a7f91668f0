/*
 * Makes the data folder refuse writes by putting folders where files belong and a file where a
 * folder belongs. The client has to start, log in and play on regardless, and tell the player with
 * one notice. Block does the swapping for single files, and must run before the client tries to
 * write them.
 */
using Skivo.Client.Shell;
using Skivo.Client.Tests.Holdem;

namespace Skivo.Client.Tests.Startup;

/// <summary>The data folder takes nothing: a folder stands where a file should be, or the other way round.</summary>
public sealed class RefusingDiskTests : HoldemTest
{
    private const string Notice = "Nothing can be saved: the disk is full or locked. You can play on.";

    [Fact]
    public async Task The_game_starts_without_its_files_and_says_so_once()
    {
        Me.Quit();
        foreach (var name in new[] { "preferences.json", "stringXML.xml", "protected.key", "protected.bin" })
        {
            Block(name);
        }

        // The other way round: Bundles is a folder by nature, so a file takes its place.
        Directory.Delete(App.DataFolder.PathOf("Bundles"), recursive: true);
        File.WriteAllText(App.DataFolder.PathOf("Bundles"), "");
        Restart();
        await SeeAsync(Notice);
        await ClickAsync("OK");
        await Me.LogInAsync("player");
        await RunAsync(2);
        Assert.DoesNotContain(Notice, Texts);
        // A failed write must not leave its *.new file behind.
        Assert.Empty(Directory.GetFiles(App.DataFolder.PathOf(""), "*.new"));
    }

    [Fact]
    public async Task In_a_hand_the_notice_covers_no_key()
    {
        await GoAsync(OpenTable(6, [2, 4]));
        await SitDownAsync(0);
        await SeeAsync("_objFold", 200);
        Block("blocked");
        // The failure comes back as false and not as an exception, and the notice follows from it.
        Assert.False(App.DataFolder.Write("blocked", [1]));
        await SeeAsync(Notice, 1);
        // A toast leaves the keys of the hand within reach, which the click on fold then proves.
        Assert.NotNull(Find(Notice)!.GetAbove<Toast>());
        await ClickAsync("_objFold");
    }

    /// <summary>
    /// A file can't be created or opened under a name that a folder holds. Deleting a file that
    /// isn't there does no harm.
    /// </summary>
    private void Block(string name)
    {
        File.Delete(App.DataFolder.PathOf(name));
        Directory.CreateDirectory(App.DataFolder.PathOf(name));
    }
}
