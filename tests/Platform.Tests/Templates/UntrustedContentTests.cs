/*
 * Feeds the loaders content that is built to nest, repeat or refer without end, and checks that
 * each stops with a message instead of crashing. Use packs texts into a zip in memory and gives it
 * to the resources, the same way a real bundle comes in. For templates and pictures the cases
 * stand in two dictionaries, with the text and a part of the message that is expected. Damage in a
 * template is caught by the stage, a bad picture or effect is left out and told in Problems, and
 * sounds and archives throw.
 */
using System.Buffers.Binary;
using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;
using Skivo.Platform.Drawing;
using Skivo.Platform.Headless;
using Skivo.Platform.Sound;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using SkiaSharp;

namespace Skivo.Platform.Tests.Templates;

/// <summary>A bundle that is made to overflow the stack, fill the memory or fetch what is not in it.</summary>
public sealed class UntrustedContentTests : IDisposable
{
    private const string Square = """<rect width="10" height="10" fill="red"/>""";

    /// <summary>
    /// Every case starts from T0. "ring" goes from T0 to T1 to T2 and back. "tenfold" is small as
    /// text, but twelve templates that each use the next ten times would make 10^12 nodes, so the
    /// count has to be kept while building. "wide" has Limits.XmlNodes nodes and goes over the
    /// limit with the elements around them.
    /// </summary>
    private static readonly Dictionary<string, (string Xml, string Problem)> Templates = new()
    {
        ["deep"] = ($"""<Template name="T0">{Nested("Node", 20_000)}</Template>""", "too deeply"),
        ["wide"] = ($"""<Template name="T0">{Many(Limits.XmlNodes, _ => "<Node/>")}</Template>""", "too many"),
        ["ring"] = (Many(3, i => $"""<Template name="T{i}"><Use template="T{(i + 1) % 3}"/></Template>"""), "uses itself"),
        ["chain"] = (Many(20_000, i => $"""<Template name="T{i}" template="T{i + 1}"/>"""), "too deeply"),
        ["tenfold"] = (Many(12, i => $"""<Template name="T{i}">{Many(10, _ => $"<Use template='T{i + 1}'/>")}</Template>""") + """<Template name="T12"/>""", "too many"),
        ["ring of areas"] = ("""<Template name="T0" component="Areas" parents="p p p" prefabs="T0 T0 T0"><Node name="p"/></Template>""", "uses itself"),
        ["far place"] = ("""<Template name="T0" component="List"><Node name="_rows[2000000000]"/></Template>""", "no array has"),
        ["style ring"] = ("""<Template name="T0"><Box style="a"/></Template>""", "its own base"),
    };

    /// <summary>
    /// The cases that point outside must be refused before anything is fetched, also when "url" is
    /// in capitals or written with an escape. In "tenfold" each group uses the next ten times,
    /// 10^12 squares in the end.
    /// </summary>
    private static readonly Dictionary<string, (string Shapes, string Problem)> Pictures = new()
    {
        ["deep"] = (Nested("g", 20_000), "too deeply"),
        ["image"] = ("""<image href="http://127.0.0.1:9/a.png" width="10" height="10"/>""", "no <image>"),
        ["use of a file"] = ("""<use xmlns:x="http://www.w3.org/1999/xlink" x:href="file:///other.svg#a"/>""", "its own shapes"),
        ["paint from the web"] = ("""<rect id="a" width="10" height="10" fill="URL(http://127.0.0.1:9/a.svg#a)"/>""", "its own shapes"),
        ["style sheet"] = ("<style>@import 'http://127.0.0.1:9/a.css';</style>", "no <style>"),
        ["style"] = ("""<rect width="10" height="10" style="fill:u\72l(http://127.0.0.1:9/)"/>""", "no styles"),
        ["ring"] = ("""<clipPath id="a"><rect width="5" height="5" clip-path="url(#a)"/></clipPath>""", "uses itself"),
        ["tenfold"] = (Many(12, i => $"""<g id="g{i}">{Many(10, _ => $"<use href='#g{i + 1}'/>")}</g>""") + $"""<g id="g12">{Square}</g>""", "too many"),
    };

    private readonly HeadlessScreen _screen = new();

    /// <summary>
    /// Only the keys go to the theory, which looks the text up itself; otherwise thousands of nodes
    /// would stand in the name of a test.
    /// </summary>
    public static TheoryData<string> TemplateCases => [.. Templates.Keys];

    public static TheoryData<string> PictureCases => [.. Pictures.Keys];

    private Resources Resources => _screen.Stage.Resources;

    [Theory]
    [MemberData(nameof(TemplateCases))]
    public void A_template_without_an_end_is_damage(string name)
    {
        // Lets Guard take the exception and record it, so that the test can read it from Damage
        // afterwards.
        _screen.Stage.ThrowsFaults = false;
        Resources.Templates.Types.Add(typeof(Areas).Assembly);
        // The two styles are each other's base. They come with every case, but only "style ring"
        // uses one.
        Use(("templates/a.xml", $"<Templates>{Templates[name].Xml}</Templates>"), ("templates/styles.xml", """<Styles><Box name="a" base="b"/><Box name="b" base="a"/></Styles>"""));
        _screen.Stage.Guard(_screen.Stage, stage => stage.Instantiate("T0"), "test");
        Assert.Contains(Templates[name].Problem, Resources.Templates.Damage);
    }

    [Theory]
    [MemberData(nameof(PictureCases))]
    public void A_picture_that_is_more_than_shapes_is_left_out(string name)
    {
        Use(("pictures/a.svg", Svg(Pictures[name].Shapes)));
        Assert.Null(Resources.Pictures.Find("a"));
        Assert.Contains(Pictures[name].Problem, Resources.Problems[0]);
    }

    [Fact]
    public void A_picture_is_made_of_its_own_text_whatever_shapes_the_bundle_brings_for_it()
    {
        var red = Svg($"""<defs><g id="a">{Square}</g></defs><use href="#a"/>""");
        // Prepared shapes for a blue square, otherwise the same picture.
        var shapes = ShapeFile.Write(Content.FromBundle(Pack(("pictures/a.svg", Encoding.UTF8.GetBytes(red.Replace("red", "blue"))))));
        // Puts the hash of the red text, 64 hex digits, over that of the blue one from byte 1 on.
        // The blue shapes now claim to belong to the red picture.
        Encoding.ASCII.GetBytes(Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(red)))).CopyTo(shapes, 1);
        Resources.Use(Content.FromBundle(Pack(("pictures/a.svg", Encoding.UTF8.GetBytes(red)), (ShapeFile.Path, shapes))));

        using var bitmap = new SKBitmap(10, 10);
        using var canvas = new SKCanvas(bitmap);
        Resources.Pictures.Find("a")!.Draw(canvas, new SKSize(10, 10));
        // Red proves that the picture was drawn from its own text; blue would mean that the shapes
        // had been believed because of their hash.
        Assert.Equal(SKColors.Red, bitmap.GetPixel(5, 5));
    }

    [Fact]
    public void A_text_without_an_end_is_laid_out_only_so_far()
    {
        var label = _screen.Stage.Root.AddChild("label").Add<Label>();
        label.Text = new string('a', Limits.ShownText);
        var widest = label.Width;
        // Doubles a text that is already at the limit. The width stays, since what lies beyond the
        // limit is not laid out.
        label.Text += label.Text;
        Assert.Equal(widest, label.Width);
    }

    [Fact]
    public void Boxes_take_no_more_than_their_share_of_the_memory()
    {
        using var boxes = new BoxImages();
        var style = new BoxStyle();
        // 400 million pixels in one box are refused outright, before the share of the others
        // counts.
        Assert.Throws<InvalidDataException>(() => boxes.Get(style, 1, 20_000, 20_000));
        for (var width = 1000; width < 1004; width++)
        {
            // Each box takes about 1000 / 2500 = 0.4 of the limit. Two fit with 0.8, a third would
            // make 1.2, so older ones have to go and 2 remain. The widths differ so that no box is
            // found again.
            boxes.Get(style, 1, width, Limits.BoxPixels / 2500);
        }

        Assert.Equal(2, boxes.Count);
    }

    [Fact]
    public void Names_that_stand_for_each_other_are_no_picture()
    {
        // Following a to b and back would never end, so Find has to notice the ring and give null.
        Use(("pictures/names.txt", "a = b\nb = a"));
        Assert.Null(Resources.Pictures.Find("a"));
    }

    /// <summary>
    /// The first text does declare its entity; "undeclared" shows that the reader passes over the
    /// declarations, so no entity can be expanded. The second is short but asks for two billion
    /// sparks.
    /// </summary>
    [Theory]
    [InlineData("""<!DOCTYPE Effect [<!ENTITY a "a">]><Effect><Clip name="&a;" length="1"/></Effect>""", "undeclared entity")]
    [InlineData("""<Effect><Clip name="a" length="1"><Sparks count="2000000000"/></Clip></Effect>""", "too many parts")]
    public void A_damaged_effect_is_left_out(string xml, string problem)
    {
        Use(("effects/a.xml", xml));
        Assert.Empty(Resources.Effects.Get("a"));
        Assert.Contains(Resources.Problems, told => told.Contains(problem));
    }

    /// <summary>
    /// The first three spoil the music and leave the effect alone; the last has sound music but an
    /// effect that repeats two billion times.
    /// </summary>
    [Theory]
    [InlineData("""tempo="0.01" form="A" """, 1)]
    [InlineData("""beats="9000" form="A" """, 1)]
    [InlineData("""form="" """, 1)]
    [InlineData("""form="A" """, 2_000_000_000)]
    public void A_sound_without_measure_is_not_made(string music, int times)
    {
        Use(
            ("sounds/bodies.xml", "<Bodies/>"),
            ("sounds/effects.xml", $"""<Effects><Effect index="1"><Rub times="{times}"/></Effect></Effects>"""),
            ("sounds/music-a.xml", $"""<Music lead="a" {music}><Part name="A"><Bar chords="Am9"/></Part></Music>"""));
        // ToList goes through all effects, so a fault that appears only while one is being made is
        // also caught here.
        Assert.Throws<FormatException>(() => new SoundRecipes(Resources.Content).RenderEffects().ToList());
    }

    [Theory]
    [InlineData(int.MaxValue)]
    [InlineData(1001)]
    public void An_archive_that_claims_more_than_it_holds_is_none(int claimed)
    {
        var packed = Pack(("a", new byte[1000]));
        // The last "PK 1 2" starts the entry in the zip's directory, and its size when unpacked
        // stands 24 bytes further on. It held 1000; even one byte more must be refused.
        BinaryPrimitives.WriteInt32LittleEndian(packed.AsSpan(packed.AsSpan().LastIndexOf("PK\x01\x02"u8) + 24), claimed);
        Assert.Throws<InvalidDataException>(() => Content.FromBundle(packed));
    }

    public void Dispose() => _screen.Dispose();

    private static string Many(int count, Func<int, string> text) => string.Concat(Enumerable.Range(0, count).Select(text));

    /// <summary>
    /// All opening tags come first and then all closing ones, so the elements lie inside each other
    /// to the given depth.
    /// </summary>
    private static string Nested(string element, int depth) => Many(depth, _ => $"<{element}>") + Many(depth, _ => $"</{element}>");

    private static string Svg(string shapes) => $"""<svg xmlns="http://www.w3.org/2000/svg" width="10" height="10">{shapes}</svg>""";

    private static byte[] Pack(params (string Name, byte[] Bytes)[] files)
    {
        var packed = new MemoryStream();
        // The archive writes its directory when it is disposed of, so ToArray must come after this
        // block. It also allows only one open entry at a time, hence the "using" within the loop.
        using (var archive = new ZipArchive(packed, ZipArchiveMode.Create))
        {
            foreach (var (name, bytes) in files)
            {
                using var entry = archive.CreateEntry(name).Open();
                entry.Write(bytes);
            }
        }

        return packed.ToArray();
    }

    private void Use(params (string Name, string Text)[] files) =>
        Resources.Use(Content.FromBundle(Pack([.. files.Select(file => (file.Name, Encoding.UTF8.GetBytes(file.Text)))])));

    /// <summary>
    /// Gives the template "ring of areas" a component whose prefabs lead back to T0 itself, a ring
    /// that doesn't go through a Use element.
    /// </summary>
    private sealed class Areas : ChildPrefabSystem;
}
