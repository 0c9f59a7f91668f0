namespace Skivo.Platform.Widgets.Toggles;

/// <summary>A row of a list, as a ground for its contents; the chosen one has a cream edge.</summary>
public sealed class ListRow() : ToggleKey("row", "row-chosen");
