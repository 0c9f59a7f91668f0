namespace Skivo.Platform.Widgets.Toggles;

/// <summary>One of several tabs; the chosen one is a cream key.</summary>
public sealed class Tab() : ToggleKey("tab", "tab-chosen");
