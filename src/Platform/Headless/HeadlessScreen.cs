using System.Numerics;
using Skivo.Platform.Drawing;
using Skivo.Platform.Input;
using Skivo.Platform.Scene;
using SkiaSharp;

namespace Skivo.Platform.Headless;

/// <summary>A stage without a window: time moves by hand, input goes the real way, and the picture can be looked at.</summary>
public sealed class HeadlessScreen : IDisposable
{
    private const double FrameTime = 1.0 / 60;

    private readonly SKSurface _surface;

    /// <summary>Makes a stage of its own.</summary>
    public HeadlessScreen(Resources? resources = null, int pixelWidth = 1280, int pixelHeight = 720)
        : this(new ManualClock(), resources, pixelWidth, pixelHeight)
    {
    }

    private HeadlessScreen(ManualClock clock, Resources? resources, int pixelWidth, int pixelHeight)
        : this(new Stage(clock, resources: resources) { ThrowsFaults = true }, clock, pixelWidth, pixelHeight)
    {
    }

    /// <summary>Shows a stage that somebody else has made with this clock.</summary>
    public HeadlessScreen(Stage stage, ManualClock clock, int pixelWidth = 1280, int pixelHeight = 720)
    {
        Stage = stage;
        Clock = clock;
        _surface = SKSurface.Create(new SKImageInfo(pixelWidth, pixelHeight, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
        Stage.Resize(pixelWidth, pixelHeight);
    }

    /// <summary>What stands on the screen.</summary>
    public Stage Stage { get; }

    /// <summary>The time of the stage.</summary>
    public ManualClock Clock { get; }

    /// <summary>Runs the frames of so many seconds.</summary>
    public void Run(double seconds = FrameTime)
    {
        for (var left = seconds; left > 1e-9; left -= FrameTime)
        {
            Clock.Advance(TimeSpan.FromSeconds(Math.Min(left, FrameTime)));
            Stage.Frame();
        }
    }

    /// <summary>Runs frames until the condition holds; past the limit in seconds it says so.</summary>
    public void Until(Func<bool> condition, double limit = 30, string what = "the condition")
    {
        for (var time = 0.0; !condition(); time += FrameTime)
        {
            if (time > limit)
            {
                throw new TimeoutException($"{what} did not come within {limit} s");
            }

            Run();
        }
    }

    /// <summary>Points at the middle of an object and clicks, after it has stood still long enough to be clicked, and as no second click.</summary>
    public void Click(SceneObject target)
    {
        Run(InputRouter.StandingTime + FrameTime);
        Point(target);
        for (var time = 0.0; time < InputRouter.SecondClickTime && Stage.Input.Hovered is { Widget: { } hit } && !Stage.Input.TakesPress(hit); time += FrameTime)
        {
            Run();
        }

        Stage.Input.PressPointer();
        Run();
        Stage.Input.ReleasePointer();
        Run();
    }

    /// <summary>Clicks the object of that name, wherever it stands.</summary>
    public void Click(string name) => Click(Find(name));

    /// <summary>The shown object of that name.</summary>
    public SceneObject Find(string name) => Shown(Stage.Root).FirstOrDefault(found => found.Name == name)
        ?? throw new InvalidOperationException($"nothing shown is named \"{name}\"");

    /// <summary>Moves the pointer to the middle of an object.</summary>
    public void Point(SceneObject target) => Stage.Input.MovePointer(target.Widget?.WorldMiddle ?? target.WorldPosition);

    /// <summary>Moves the pointer with the button down from one point of the screen to another.</summary>
    public void Drag(Vector2 from, Vector2 to, int steps = 8)
    {
        Stage.Input.MovePointer(from);
        Stage.Input.PressPointer();
        for (var i = 1; i <= steps; i++)
        {
            Run();
            Stage.Input.MovePointer(Vector2.Lerp(from, to, (float)i / steps));
        }

        Stage.Input.ReleasePointer();
        Run();
    }

    /// <summary>Types text into the focused field.</summary>
    public void Type(string text)
    {
        Stage.Input.TypeText(text);
        Run();
    }

    /// <summary>Presses a key.</summary>
    public void Press(Key key, bool shift = false, bool command = false)
    {
        Stage.Input.PressKey(new KeyPress(key, shift, command));
        Run();
    }

    /// <summary>Draws the stage and returns the picture.</summary>
    public SKImage Draw()
    {
        _surface.Canvas.Clear(SKColors.Black);
        Stage.Draw(_surface.Canvas);
        return _surface.Snapshot();
    }

    /// <summary>Draws the stage into a PNG file.</summary>
    public void Save(string path)
    {
        using var image = Draw();
        using var data = image.Encode(SKEncodedImageFormat.Png, 100);
        using var file = File.Create(path);
        data.SaveTo(file);
    }

    public void Dispose() => _surface.Dispose();

    private static IEnumerable<SceneObject> Shown(SceneObject from) =>
        from.Children.Where(child => child.IsActive).SelectMany(child => Shown(child).Prepend(child));
}
