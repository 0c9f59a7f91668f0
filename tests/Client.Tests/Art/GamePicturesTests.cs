using Skivo.Client.Art;
using Skivo.Platform.Drawing;
using Skivo.Platform.Templates;
using SkiaSharp;

namespace Skivo.Client.Tests.Art;

public sealed class GamePicturesTests
{
    private readonly PictureStore _store;

    public GamePicturesTests()
    {
        var resources = new Resources(Content.FromFolder(ContentFolder()));
        _store = resources.Pictures;
        GamePictures.AddTo(_store);
    }

    public static TheoryData<string> Families =>
    [
        List("chds".SelectMany(suit => Ranks.Select(rank => suit + rank))),
        List("cd".SelectMany(suit => Ranks.Select(rank => $"4color_{suit}{rank}"))),
        "card_back cardback_clover cardback_heart cardback_dia cardback_spade cardback_clover_g cardback_dia_b",
        List("ibsgpd".Select(grade => $"mark_lv_{grade}")),
    ];

    private static IEnumerable<string> Ranks => ["a", .. Enumerable.Range(2, 9).Select(number => $"{number}"), "j", "q", "k"];

    private static string List(IEnumerable<string> names) => string.Join(' ', names);

    [Theory]
    [MemberData(nameof(Families))]
    public void Every_member_of_a_family_has_a_picture_of_its_own(string names)
    {
        var seen = new Dictionary<string, string>();
        foreach (var name in names.Split(' '))
        {
            var print = Print(name);
            Assert.False(seen.TryGetValue(print, out var other), $"{name} looks like {other}");
            seen[print] = name;
        }
    }

    [Theory]
    [InlineData("c1")]
    [InlineData("c11")]
    [InlineData("xa")]
    [InlineData("4color_sa")]
    [InlineData("card")]
    [InlineData("")]
    public void Other_names_are_no_cards(string name) => Assert.False(_store.Has(name));

    /// <summary>The pixels of a picture at its own size, as a text that two equal pictures share.</summary>
    private string Print(string name)
    {
        var picture = _store.Find(name);
        Assert.True(picture != null, $"there is no picture \"{name}\"");
        using var bitmap = new SKBitmap((int)picture.Size.Width, (int)picture.Size.Height);
        using (var canvas = new SKCanvas(bitmap))
        {
            picture.Draw(canvas, picture.Size);
        }

        Assert.Contains(bitmap.Pixels, pixel => pixel.Alpha > 200);
        return Convert.ToHexString(System.Security.Cryptography.SHA256.HashData(bitmap.Bytes));
    }

    private static string ContentFolder()
    {
        var at = AppContext.BaseDirectory;
        while (!Directory.Exists(Path.Combine(at, "content", "pictures")))
        {
            at = Path.GetDirectoryName(at) ?? throw new DirectoryNotFoundException("no content folder above the tests");
        }

        return Path.Combine(at, "content");
    }
}
