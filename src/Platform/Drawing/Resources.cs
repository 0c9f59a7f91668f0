using Skivo.Platform.Drawing.Text;
using Skivo.Platform.Effects;
using Skivo.Platform.Templates;

namespace Skivo.Platform.Drawing;

/// <summary>Everything that screens are made of: the content with its styles, pictures, texts and templates.</summary>
public sealed class Resources
{
    private readonly List<string> _problems = [];

    /// <summary>Makes the resources of a content; without one there are only the built-in forms.</summary>
    public Resources(Content? content = null)
    {
        Content = content ?? Content.Empty;
        Styles = new StyleSheet(this);
        Pictures = new PictureStore(this);
        Templates = new TemplateLibrary(this);
        Effects = new EffectLibrary(this);
        Fonts = new FontStore(Texts);
        Texts.Changed += Pictures.FollowLanguage;
    }

    /// <summary>The files.</summary>
    public Content Content { get; private set; }

    /// <summary>Colours, type and looks by name.</summary>
    public StyleSheet Styles { get; }

    /// <summary>Pictures by name.</summary>
    public PictureStore Pictures { get; }

    /// <summary>Texts by key, in the language shown.</summary>
    public TextTable Texts { get; } = new();

    /// <summary>The fonts of the system.</summary>
    public FontStore Fonts { get; }

    /// <summary>Screens, popups, rows and cards by name.</summary>
    public TemplateLibrary Templates { get; }

    /// <summary>Effects by name.</summary>
    public EffectLibrary Effects { get; }

    /// <summary>Names in templates that lead nowhere: pictures and texts that are missing.</summary>
    public IReadOnlyList<string> Problems => _problems;

    /// <summary>Called with each of the <see cref="Problems"/>, on the thread that has met it.</summary>
    internal event Action<string>? Reported;

    /// <summary>Takes other files, such as a bundle that has just arrived.</summary>
    public void Use(Content content)
    {
        var hasSameShapes = IsSame(content, ShapeFile.Path) && IsSame(content, StyleSheet.File);
        Content = content;
        Styles.Reload();
        Pictures.Reload(hasSameShapes);
        Templates.Reload();
        Effects.Reload();
    }

    private bool IsSame(Content other, string file) =>
        Content.Read(file) is { } old && other.Read(file) is { } next && old.AsSpan().SequenceEqual(next);

    internal void Report(string problem)
    {
        _problems.Add(problem);
        Reported?.Invoke(problem);
    }
}
