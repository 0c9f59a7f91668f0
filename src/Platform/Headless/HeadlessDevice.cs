using Skivo.Platform.Services;

namespace Skivo.Platform.Headless;

/// <summary>A machine without a desktop: it remembers what was asked of it, and answers as it was told to.</summary>
public sealed class HeadlessDevice : Device
{
    /// <summary>Every page that was opened.</summary>
    public List<string> Pages { get; } = [];

    /// <summary>Every call of the hosting page: its function and arguments.</summary>
    public List<string[]> PageCalls { get; } = [];

    /// <summary>The file that the next picker finds picked; null when the player picks none.</summary>
    public string? Picked { get; set; }

    /// <summary>Whether the picker can be opened at all.</summary>
    public bool HasFileDialog { get; set; } = true;

    public override void PickPicture(string title, Action<string?> picked, Action<string> failed)
    {
        if (HasFileDialog)
        {
            picked(Picked);
        }
        else
        {
            failed("there is no file dialog");
        }
    }

    public override void Open(Uri address) => Pages.Add(address.AbsoluteUri);

    public override void CallPage(string function, params string[] arguments) => PageCalls.Add([function, .. arguments]);
}
