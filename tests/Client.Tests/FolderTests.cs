using System.Text.RegularExpressions;
using Skivo.Gallery;

namespace Skivo.Client.Tests;

public sealed partial class FolderTests
{
    // From the ground up: a folder uses those of its own line and of the lines above it.
    private static readonly string[][] Lines =
    [
        ["Core", "Net", "Web", "Shell", "Art"],
        ["Table"],
        ["Seats"],
        ["Games"],
        ["Lobby", "Events", "Store", "Social"],
    ];

    [Fact]
    public void No_folder_uses_one_that_is_built_on_it()
    {
        var client = Path.Combine(SampleStage.FindContent(), "..", "src", "Client");
        var files = Directory.GetDirectories(client).Where(folder => Path.GetFileName(folder) is not ("bin" or "obj"))
            .SelectMany(folder => Directory.EnumerateFiles(folder, "*.cs", SearchOption.AllDirectories), (folder, path) => (Line: LineOf(Path.GetFileName(folder)), Path: path))
            .ToArray();
        // An unlisted folder has line -1, so a new one must first be given its place in Lines.
        Assert.DoesNotContain(files, file => file.Line < 0);
        Assert.Empty(
            from file in files
            from Match use in Use().Matches(File.ReadAllText(file.Path))
            where LineOf(use.Groups[1].Value) > file.Line
            select $"{Path.GetFileName(file.Path)} uses {use.Groups[1].Value}");
    }

    /// <summary>
    /// Unknown names give -1, which is above no line, so a word after "Client." that is no folder
    /// passes.
    /// </summary>
    private static int LineOf(string folder) => Array.FindIndex(Lines, line => line.Contains(folder));

    [GeneratedRegex(@"\bClient\.(\w+)")]
    private static partial Regex Use();
}
