using Skivo.Platform.Templates;
using SkiaSharp;

namespace Skivo.Platform.Drawing;

/// <summary>Pictures by name: the SVG files of the content, those of the style sheet, and families that are drawn by code.</summary>
public sealed class PictureStore(Resources resources)
{
    private readonly Lock _lock = new();
    private readonly List<IPictureFamily> _families = [new StyledPictures(resources)];
    private readonly Dictionary<string, NamedPicture?> _pictures = [];
    private readonly Content _own = resources.Content;
    private Dictionary<string, string>? _files;
    private Dictionary<string, string>? _otherNames;
    private ShapeFile? _shapes;

    /// <summary>The names of all pictures of the content; those drawn by code come on top.</summary>
    public IEnumerable<string> Names => Files.Keys.Concat(OtherNames.Keys).Concat(resources.Styles.Names<PictureStyle>());

    internal PictureCache Cache { get; } = new();

    private Dictionary<string, string> Files => _files ??= resources.Content.List("pictures")
        .Where(path => path.EndsWith(".svg", StringComparison.Ordinal))
        .ToDictionary(path => Path.GetFileNameWithoutExtension(path));

    // "names.txt" has a line "name = picture" for each picture that goes by another name too.
    private Dictionary<string, string> OtherNames => _otherNames ??= System.Text.Encoding.UTF8.GetString(resources.Content.Read("pictures/names.txt") ?? [])
        .Split('\n', StringSplitOptions.TrimEntries)
        .Select(line => line.Split('=', StringSplitOptions.TrimEntries))
        .Where(parts => parts.Length == 2 && !parts[0].StartsWith('#'))
        .ToDictionary(parts => parts[0], parts => parts[1]);

    /// <summary>Takes pictures that are drawn by code. They go before files of the same name.</summary>
    public void Add(IPictureFamily family)
    {
        lock (_lock)
        {
            _families.Add(family);
            _pictures.Clear();
        }
    }

    /// <summary>Whether there is a picture of that name.</summary>
    public bool Has(string name)
    {
        lock (_lock)
        {
            name = OtherNames.GetValueOrDefault(name, name);
            return _families.Exists(family => family.SizeOf(name) != null) || Files.ContainsKey(name);
        }
    }

    /// <summary>The picture of that name, from any thread. A missing one is reported once and gives null.</summary>
    public NamedPicture? Find(string name)
    {
        lock (_lock)
        {
            if (!_pictures.TryGetValue(name, out var picture))
            {
                picture = OtherNames.TryGetValue(name, out var other) && !OtherNames.ContainsKey(other) ? Find(other) : Make(name);
                _pictures[name] = picture;
                if (picture == null)
                {
                    resources.Report($"there is no picture \"{name}\"");
                }
            }

            return picture;
        }
    }

    /// <summary>Draws a picture in the background, so that a large one does not hold up the frame that first shows it.</summary>
    public Task Prepare(string name, SKSize size, float pixelScale) => Task.Run(() =>
    {
        if (Find(name) is { } picture)
        {
            Cache.Get(picture, size, SKMatrix.CreateScale(pixelScale, pixelScale));
        }
    });

    /// <summary>Looks at the files anew. Where all shapes are the same, what was drawn of them stays.</summary>
    internal void Reload(bool hasSameShapes)
    {
        lock (_lock)
        {
            _files = null;
            _otherNames = null;
        }

        Forget(picture => !hasSameShapes || picture == null);
    }

    /// <summary>Draws the pictures with words anew.</summary>
    internal void FollowLanguage() => Forget(static picture => picture?.HasTexts ?? false);

    private void Forget(Predicate<NamedPicture?> isOld)
    {
        lock (_lock)
        {
            foreach (var (name, picture) in _pictures.Where(entry => isOld(entry.Value)).ToArray())
            {
                _pictures.Remove(name);
                if (picture != null)
                {
                    Cache.Forget(picture);
                }
            }
        }
    }

    private NamedPicture? Make(string name)
    {
        foreach (var family in _families)
        {
            if (family.SizeOf(name) is { } size)
            {
                return new NamedPicture(name, size, (canvas, drawn) => family.Draw(canvas, name, drawn), family.HasTexts);
            }
        }

        if (!Files.TryGetValue(name, out var path) || Load(path) is not { } shapes)
        {
            return null;
        }

        var box = shapes.CullRect;
        return new NamedPicture(name, box.Size, (canvas, drawn) =>
        {
            canvas.Scale(drawn.Width / box.Width, drawn.Height / box.Height);
            canvas.Translate(-box.Left, -box.Top);
            canvas.DrawPicture(shapes);
        });
    }

    private SKPicture? Load(string path)
    {
        try
        {
            return resources.Content.Read(path) is { } svg ? (_shapes ??= ShapeFile.Read(_own)).Load(path, svg) : null;
        }
        catch (Exception exception)
        {
            // Whatever the reader throws at it, a screen does without one picture.
            resources.Report(exception.Message);
            return null;
        }
    }
}
