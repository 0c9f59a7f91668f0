using Skivo.Platform.Templates;

namespace Skivo.Platform.Tests.Sound;

/// <summary>The sounds that are delivered, wherever the test program was built.</summary>
internal static class SoundContent
{
    public static Content Open()
    {
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        while (folder != null && !Directory.Exists(Path.Combine(folder.FullName, "content", "sounds")))
        {
            folder = folder.Parent;
        }

        return Content.FromFolder(Path.Combine(folder!.FullName, "content"));
    }
}
