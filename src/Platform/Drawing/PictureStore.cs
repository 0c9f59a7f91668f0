namespace Skivo.Platform.Drawing;

/// <summary>Pictures by name.</summary>
public sealed class PictureStore(Resources resources)
{
    private HashSet<string>? _names;

    /// <summary>Whether there is a picture of that name.</summary>
    public bool Has(string name) =>
        (_names ??= [.. resources.Content.List("pictures").Select(path => Path.GetFileNameWithoutExtension(path))]).Contains(name);

    internal void Reload() => _names = null;
}
