/*
 * Serves the resources embedded in this assembly as content, with their names taken as paths.
 */
using System.Reflection;
using Skivo.Platform.Templates;

namespace Skivo.Client.Shell.Startup;

/// <summary>The few files that come with the program: what the first screen is made of.</summary>
public sealed class BuiltInContent : Content
{
    private static readonly Assembly Program = typeof(BuiltInContent).Assembly;

    private readonly string[] _files = [.. Program.GetManifestResourceNames().Order(StringComparer.Ordinal)];

    public override byte[]? Read(string path)
    {
        using var stream = Program.GetManifestResourceStream(path);
        if (stream == null)
        {
            return null;
        }

        var bytes = new byte[stream.Length];
        // A single Read may return fewer bytes than asked for; this fills the array or throws.
        stream.ReadExactly(bytes);
        return bytes;
    }

    /// <summary>
    /// The added slash keeps the folder "Font" from matching "Fonts/a". The result keeps the
    /// ordinal order of _files.
    /// </summary>
    public override IReadOnlyList<string> List(string folder) => [.. _files.Where(file => file.StartsWith(folder + "/", StringComparison.Ordinal))];
}
