/*
 * Draws the pictures that GamePictures adds to the resources of the content folder and checks that
 * they exist, are not blank and differ from each other within a family. Print does the work for
 * several tests: it finds a picture by name, paints it at its own size, fails if something is
 * amiss and returns a hash of the pixels. Names that must not be known are checked through Has
 * instead. xUnit builds the class anew for each test case, so the resources and their list of
 * problems are not shared between cases.
 */
using Skivo.Client.Art;
using Skivo.Platform.Drawing;
using Skivo.Platform.Templates;
using SkiaSharp;

namespace Skivo.Client.Tests.Art;

public sealed class GamePicturesTests
{
    private readonly Resources _resources = new(Content.FromFolder(ContentFolder()));
    private readonly PictureStore _store;

    public GamePicturesTests()
    {
        _store = _resources.Pictures;
        GamePictures.AddTo(_resources);
    }

    /// <summary>
    /// Each row is one family, written as a single text with spaces between the names, so no name
    /// may contain a space. Names are compared only within their row. The first row is 4 suits
    /// times 13 ranks, from "ca" to "sk", which makes 52 cards. The crests include one with nothing
    /// after the underscore.
    /// </summary>
    public static TheoryData<string> Families =>
    [
        List("chds".SelectMany(suit => Ranks.Select(rank => suit + rank))),
        List("cd".SelectMany(suit => Ranks.Select(rank => $"4color_{suit}{rank}"))),
        "card_back cardback_clover cardback_heart cardback_dia cardback_spade cardback_clover_g cardback_dia_b",
        List(Enumerable.Range(0, 13).Select(index => $"chip_{index}").Append("chip_club")),
        List(from mood in Moods from game in new[] { "", "_ofc", "_blackjack" } select $"table_{mood}{game}"),
        "nation_0 nation_1 nation_2 nation_76 nation_155 nation_165 nation_206 nation_229 nation_235",
        List(Enumerable.Range(1, 18).Select(number => $"loading_{number}")),
        List(Enumerable.Range(0, 8).Select(light => $"title_{light}")),
        "explanation_img01 explanation_img02 room_lobby room_login room_login_chinese room_login_japanese wheel_disc host confetti confetti_dense shadow_host",
        List(from kind in new[] { "chips", "gems" } from size in Enumerable.Range(1, 6) select $"pile_{kind}{size}"),
        List(Enumerable.Range(1, 4).Select(size => $"pile_tickets{size}")),
        "crest_Ashmere crest_Ashford crest_서울 crest_🦊 crest_",
        "ani_foul01 ani_foul08 ani_scoop_lose01 ani_scoop_win01 ani_fantasyland01 ani_fantasyland016",
        List("ibsgpd".Select(grade => $"mark_lv_{grade}")),
    ];

    /// <summary>
    /// Range takes a start and a count, so (2, 9) gives 2 to 10, and with a, j, q and k there are
    /// 13 ranks.
    /// </summary>
    private static IEnumerable<string> Ranks => ["a", .. Enumerable.Range(2, 9).Select(number => $"{number}"), "j", "q", "k"];

    private static string[] Moods => ["normal", "middle", "vip", "tournament", "final", "club"];

    private static string List(IEnumerable<string> names) => string.Join(' ', names);

    [Theory]
    [MemberData(nameof(Families))]
    public void Every_member_of_a_family_has_a_picture_of_its_own(string names)
    {
        // Maps the hash of a picture to the name that had it first, so that a failure can name
        // both of the pictures that look alike.
        var seen = new Dictionary<string, string>();
        foreach (var name in names.Split(' '))
        {
            var print = Print(name);
            Assert.False(seen.TryGetValue(print, out var other), $"{name} looks like {other}");
            seen[print] = name;
        }
    }

    /// <summary>
    /// Several of these names lie just outside a family: the ranks end at 2 and 10, so c1 and c11
    /// fail, and chip_13 follows the last number, chip_12.
    /// </summary>
    [Theory]
    [InlineData("c1")]
    [InlineData("c11")]
    [InlineData("xa")]
    [InlineData("4color_sa")]
    [InlineData("card")]
    [InlineData("")]
    [InlineData("chip_13")]
    [InlineData("chip_-1")]
    [InlineData("stack_")]
    [InlineData("stack_x")]
    [InlineData("pile_tickets5")]
    [InlineData("shadow_nothing")]
    [InlineData("table_green")]
    [InlineData("table_vip_chess")]
    public void Other_names_belong_to_no_family(string name) => Assert.False(_store.Has(name));

    [Fact]
    public void Every_picture_of_the_content_can_be_drawn()
    {
        // Print holds the assertions, so its result is not needed here.
        foreach (var name in _store.Names)
        {
            Print(name);
        }
    }

    [Fact]
    public void Every_country_has_a_flag_that_can_be_drawn()
    {
        string[] known = ["KR", "US", "GB", "CN", "JP", "TW", "DE", "BR", "VN", "ZA", "YE"];
        // An unknown country has the number 0 and is filtered out, and a shared number is counted
        // once. Either would make the count smaller than the 11 codes.
        Assert.Equal(known.Length, known.Select(Flags.NumberOf).Where(number => number > 0).Distinct().Count());
        // Several codes may share one flag: GF and RE are drawn with number 76, that of FR.
        Assert.Equal((76, 76, 76), (Flags.NumberOf("FR"), Flags.NumberOf("GF"), Flags.NumberOf("RE")));
        Assert.Equal((0, 0), (Flags.NumberOf("AQ"), Flags.NumberOf("??")));
        foreach (var number in Flags.Drawings.Keys)
        {
            Print($"nation_{number}");
        }
    }

    /// <summary>
    /// Each digit of the name is one chip, largest first, and these names hold at most six. So
    /// 999,999 gives six of chip 8 and the rest of the amount is not shown. Zero and negative
    /// amounts give an empty name.
    /// </summary>
    [Theory]
    [InlineData(17_500, "stack_666554")]
    [InlineData(51_000, "stack_775")]
    [InlineData(3, "stack_000")]
    [InlineData(999_999, "stack_888888")]
    [InlineData(long.MaxValue, "stack_999999")]
    [InlineData(0, "")]
    [InlineData(-5, "")]
    public void An_amount_is_stacked_from_its_largest_chips(long amount, string name)
    {
        Assert.Equal(name, ChipStack.NameOf(amount));
        // The empty name stands for no stack and has no picture, so it is left out of the lookup.
        Assert.True(name.Length == 0 || _store.Has(name));
    }

    /// <summary>The pixels of a picture at its own size, as a text that two equal pictures share.</summary>
    private string Print(string name)
    {
        var picture = _store.Find(name);
        Assert.True(picture != null, $"there is no picture \"{name}\"");
        using var bitmap = new SKBitmap((int)picture.Size.Width, (int)picture.Size.Height);
        // The canvas is disposed before the pixels are read, so that the drawing on the bitmap is
        // finished by then.
        using (var canvas = new SKCanvas(bitmap))
        {
            picture.Draw(canvas, picture.Size);
        }

        // One pixel that is not fully transparent is enough. Without this check an empty drawing
        // would pass wherever its hash is not compared.
        Assert.Contains(bitmap.Pixels, pixel => pixel.Alpha > 0);
        // The list belongs to the whole test case, so a problem noted while an earlier picture was
        // loaded or drawn also fails here.
        Assert.Empty(_resources.Problems);
        return Convert.ToHexString(System.Security.Cryptography.SHA256.HashData(bitmap.Bytes));
    }

    /// <summary>
    /// Climbs from the folder of the test program until it finds one that contains
    /// content/pictures, so the tests do not depend on the working directory. Above the root
    /// GetDirectoryName returns null, which ends the search with an exception.
    /// </summary>
    internal static string ContentFolder()
    {
        var at = AppContext.BaseDirectory;
        while (!Directory.Exists(Path.Combine(at, "content", "pictures")))
        {
            at = Path.GetDirectoryName(at) ?? throw new DirectoryNotFoundException("no content folder above the tests");
        }

        return Path.Combine(at, "content");
    }
}
