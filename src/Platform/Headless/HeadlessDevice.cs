using Skivo.Platform.Services;

namespace Skivo.Platform.Headless;

/// <summary>A machine without a desktop: it remembers what was asked of it, and answers as it was told to.</summary>
public sealed class HeadlessDevice : Device
{
    public override string Language => SystemLanguage;

    /// <summary>The language that it gives as the system's.</summary>
    public string SystemLanguage { get; set; } = "en-US";

    /// <summary>Every page that was opened.</summary>
    public List<string> Pages { get; } = [];

    /// <summary>The file that the next picker finds picked; null when the player picks none.</summary>
    public string? Picked { get; set; }

    public override void PickPicture(string title, Action<string?> picked, Action<string> failed) => picked(Picked);

    protected override void Open(Uri page) => Pages.Add(page.AbsoluteUri);
}
