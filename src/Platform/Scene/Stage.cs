using System.Collections.Concurrent;
using System.Numerics;
using Skivo.Platform.Diagnostics;
using Skivo.Platform.Drawing;
using Skivo.Platform.Input;
using Skivo.Platform.Widgets;

namespace Skivo.Platform.Scene;

/// <summary>The world of scene objects: it runs their steps frame by frame, draws them and hands input to them.</summary>
public sealed partial class Stage
{
    /// <summary>The smallest width and height of the screen in units.</summary>
    public const float BaseWidth = 1280, BaseHeight = 720;

    /// <summary>Makes an empty stage.</summary>
    public Stage(TimeProvider clock, Log? log = null, Resources? resources = null)
    {
        Clock = clock;
        Log = log ?? new Log();
        Resources = resources ?? new Resources();
        _startedAt = _frameAt = clock.GetTimestamp();
        Input = new InputRouter(this);
        Root = new SceneObject(this, "root");
        Root.Add<Widget>().Size = new Vector2(BaseWidth, BaseHeight);
        Root.RefreshActivity();
        Resources.Texts.Changed += ShowLanguage;
        Resources.Reported += Log.Warning;
    }

    /// <summary>The one source of time; tests move it.</summary>
    public TimeProvider Clock { get; }

    /// <summary>Where all log lines go.</summary>
    public Log Log { get; }

    /// <summary>Styles, fonts, pictures, texts and templates.</summary>
    public Resources Resources { get; }

    /// <summary>Pointer, keyboard and focus.</summary>
    public InputRouter Input { get; }

    /// <summary>The object that all others stand below; its widget has the size of the screen.</summary>
    public SceneObject Root { get; }

    /// <summary>The application that this stage belongs to.</summary>
    public object? Owner { get; set; }

    /// <summary>The size of the screen in units.</summary>
    public Vector2 Size => Root.Widget!.Size;

    /// <summary>Set when the application is about to end, so that a destroyed component can tell why it goes.</summary>
    public bool IsQuitting { get; set; }

    /// <summary>Called with true when the player puts the window away, and with false when it is back.</summary>
    public event Action<bool>? Paused;

    /// <summary>Tells that the window was put away, or is back.</summary>
    public void Pause(bool isPaused) => Paused?.Invoke(isPaused);

    /// <summary>Whether exceptions in components stop the frame, as tests want it.</summary>
    public bool ThrowsFaults { get; set; }

    /// <summary>Builds a template below a parent; its components' first steps run inside the call.</summary>
    public SceneObject Instantiate(string template, SceneObject? parent = null, string? name = null) =>
        Resources.Templates.Get(template).Instantiate(parent ?? Root, name);

    /// <summary>Builds a template and returns its component of that type.</summary>
    public T Instantiate<T>(string template, SceneObject? parent = null, string? name = null)
        where T : class =>
        Instantiate(template, parent, name).Get<T>() ?? throw new InvalidOperationException($"template \"{template}\" has no {typeof(T).Name}");

    /// <summary>Fits the screen's size in units to a window: 1280 x 720, higher when narrower than 16:9, wider when wider.</summary>
    public void Resize(int pixelWidth, int pixelHeight)
    {
        if (pixelWidth <= 0 || pixelHeight <= 0)
        {
            return;
        }

        PixelSize = new Vector2(pixelWidth, pixelHeight);
        Root.Widget!.Size = pixelHeight * BaseWidth > pixelWidth * BaseHeight
            ? new Vector2(BaseWidth, MathF.Truncate(BaseWidth * pixelHeight / pixelWidth))
            : new Vector2(BaseHeight * pixelWidth / pixelHeight, BaseHeight);
        Redraw();
    }

    // Hidden ones too: their size may be asked for.
    private void ShowLanguage()
    {
        foreach (var target in Root.AllBelow<ILanguageTarget>(includeHidden: true))
        {
            target.FollowLanguage();
        }
    }

    /// <summary>Runs a step in a guard: a fault is logged with its place and the frame goes on.</summary>
    public void Guard<T>(T target, Action<T> step, string place)
    {
        try
        {
            step(target);
        }
        catch (Exception exception) when (Keeps(exception, target is Component component ? $"{component.GetType().Name}.{place}" : place))
        {
        }
    }

    /// <summary>Logs a fault and tells whether the program goes on. Repeated faults of one place are logged ever more rarely.</summary>
    internal bool Keeps(Exception exception, string place)
    {
        if (ThrowsFaults)
        {
            return false;
        }

        var count = _faults[place] = _faults.GetValueOrDefault(place) + 1;
        if (BitOperations.IsPow2(count))
        {
            Log.Exception(count == 1 ? place : $"{place} ({count} times)", exception);
        }

        return true;
    }

    private readonly Dictionary<string, int> _faults = [];
    private readonly ConcurrentQueue<Action> _posted = new();
}
