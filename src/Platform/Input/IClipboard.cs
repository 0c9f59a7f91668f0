namespace Skivo.Platform.Input;

/// <summary>Where copied text goes and pasted text comes from.</summary>
public interface IClipboard
{
    /// <summary>The text that was copied last, here or in another program.</summary>
    string Text { get; set; }
}

/// <summary>A clipboard for a stage without a window.</summary>
internal sealed class OwnClipboard : IClipboard
{
    public string Text { get; set; } = "";
}
