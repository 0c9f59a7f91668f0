using Skivo.Platform.Drawing;
using Skivo.Platform.Templates;

namespace Skivo.Platform.Tests.Widgets;

/// <summary>The content that the client ships with.</summary>
internal static class RealContent
{
    /// <summary>The top folder of the project.</summary>
    public static string Root { get; } = FindRoot();

    public static Resources Load() => new(Folder("content"));

    /// <summary>The same with the gallery's templates, among them the sheet of all widgets.</summary>
    public static Resources LoadWithGallery() => new(Folder("content").With(Folder("src/Gallery")));

    private static Content Folder(string path) => Content.FromFolder(Path.Combine(Root, path));

    private static string FindRoot()
    {
        for (var at = AppContext.BaseDirectory; at != null; at = Path.GetDirectoryName(at))
        {
            if (File.Exists(Path.Combine(at, "Skivo.slnx")))
            {
                return at;
            }
        }

        throw new DirectoryNotFoundException("the tests do not run inside the project");
    }
}
