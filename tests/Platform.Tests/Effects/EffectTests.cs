/*
 * Plays clips from an effect file in a temporary folder on a headless screen and measures where
 * the picture ends up. The constructor writes the file, opens the folder as content, adds a
 * picture family that paints white squares and names the effect. Tests advance time with the
 * screen's Run and read the square's position back from the drawn pixels through SquareAt. Track
 * parsing is tested by itself, without the screen.
 */
using Skivo.Platform.Drawing;
using Skivo.Platform.Effects;
using Skivo.Platform.Headless;
using Skivo.Platform.Templates;
using SkiaSharp;

namespace Skivo.Platform.Tests.Effects;

public sealed class EffectTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("effects").FullName;
    private readonly HeadlessScreen _screen;
    private readonly Effect _effect;

    public EffectTests()
    {
        Directory.CreateDirectory(Path.Combine(_folder, "effects"));
        // The second clip stands for gold_up and iron_up: {0} becomes the word and {1} its first
        // letter, so iron_up shows the picture "i".
        File.WriteAllText(Path.Combine(_folder, "effects", "moves.xml"), """
            <Effect>
              <Clip name="right" length="1"><Picture name="square" x="0 0, 1 100 linear"/></Clip>
              <Clip name="{0}_up" for="gold iron" length="2"><Picture name="{1}" scale="2"/></Clip>
            </Effect>
            """);
        _screen = new HeadlessScreen(new Resources(Content.FromFolder(_folder)));
        _screen.Stage.Resources.Pictures.Add(new Square());
        _effect = _screen.Stage.Root.AddChild("effect").Add<Effect>();
        _effect.Name = "moves";
    }

    /// <summary>
    /// A track lists times with values. From "1 5, 2 10 linear", time 1.5 gives 7.5, halfway from 5
    /// to 10; earlier times hold 5 and later ones 10. A lone number holds at any time.
    /// </summary>
    [Theory]
    [InlineData("7", 9f, 7f)]
    [InlineData("1 5, 2 10 linear", 0f, 5f)]
    [InlineData("1 5, 2 10 linear", 1.5f, 7.5f)]
    [InlineData("1 5, 2 10 linear, 3 0", 2f, 10f)]
    [InlineData("1 5, 2 10 linear", 3f, 10f)]
    public void A_track_leads_from_value_to_value(string text, float time, float value) => Assert.Equal(value, Track.Parse(text).At(time), 3);

    /// <summary>
    /// Refused are times that run backwards, a time without a value and an empty text.
    /// </summary>
    [Theory]
    [InlineData("2 5, 1 3")]
    [InlineData("1 5, 3")]
    [InlineData("")]
    public void A_track_that_makes_no_sense_is_refused(string text) => Assert.Throws<FormatException>(() => Track.Parse(text));

    [Fact]
    public void A_clip_plays_once_and_stays_on_its_last_picture()
    {
        var ends = 0;
        _effect.Play("right", end: () => ends++);
        _screen.Run(0.5);
        // The square moves 100 in one second, so half a second brings it to about 50; the margin
        // allows for frame steps.
        Assert.InRange(SquareAt(), 40, 60);
        Assert.Equal((0, "right"), (ends, _effect.Current));

        _screen.Run(2);
        Assert.InRange(SquareAt(), 99, 101);
        Assert.Equal(1, ends);
        Assert.False(_effect.IsPlaying);
    }

    [Fact]
    public void Speed_holds_and_hurries_a_clip_and_a_loop_never_ends()
    {
        var ends = 0;
        _effect.Speed = 0;
        _effect.Play("right", end: () => ends++);
        _screen.Run(3);
        Assert.InRange(SquareAt(), -1, 1);

        // A quarter second at double speed is half a second of the clip, again about 50.
        _effect.Speed = 2;
        _screen.Run(0.25);
        Assert.InRange(SquareAt(), 40, 60);

        _effect.Play("right", loop: true, end: () => ends++);
        // At double speed 2.75 s are 5.5 rounds of the clip, which leaves the square halfway
        // through the sixth.
        _screen.Run(2.75);
        Assert.InRange(SquareAt(), 40, 60);
        Assert.Equal(0, ends);
    }

    [Fact]
    public void One_clip_can_stand_for_several_and_a_missing_one_ends_at_once()
    {
        _effect.Play("iron_up");
        Assert.Equal("iron_up", _effect.Current);
        Assert.Equal("i", _screen.Stage.Resources.Effects.Get("moves")["iron_up"].Parts[0].Picture);

        var hasEnded = false;
        _effect.Play("copper_up", end: () => hasEnded = true);
        _screen.Run(0.1);
        Assert.True(hasEnded);
    }

    public void Dispose()
    {
        _screen.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    /// <summary>How far right of the middle the square stands.</summary>
    private float SquareAt()
    {
        using var image = _screen.Draw();
        using var pixels = SKBitmap.FromImage(image);
        // The scan follows the middle row of the screen. A square at rest lights columns 635 to
        // 644, whose average is 639.5; half a pixel more and 640 less gives 0. If nothing is lit,
        // Average throws and the test fails.
        var lit = Enumerable.Range(0, 1280).Where(x => pixels.GetPixel(x, 360).Red > 128).ToArray();
        return (float)lit.Average() + 0.5f - 640;
    }

    private sealed class Square : IPictureFamily
    {
        public SKSize? SizeOf(string name) => name is "square" or "g" or "i" ? new SKSize(10, 10) : null;

        public void Draw(SKCanvas canvas, string name, SKSize size) => canvas.Clear(SKColors.White);
    }
}
