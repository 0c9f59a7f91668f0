using Skivo.Platform.Scene;
using Skivo.Platform.Widgets.Toggles;

namespace Skivo.Client.Shell.Kit;

/// <summary>Makes its tabs a group of their own, of which one is chosen from the start.</summary>
public sealed class TabBar : Component
{
    /// <summary>The place of the chosen tab. Choosing by code is told like a click.</summary>
    public int Chosen
    {
        get => Math.Max(0, Array.FindIndex(Tabs, tab => tab.IsChecked));
        set => Tabs[value].IsChecked = true;
    }

    private Toggle[] Tabs => field ??= Gather();

    protected override void Created() => Tabs[Chosen].SetSilently(true);

    // Groups hold for the whole stage, and a popup may lie over another. Templates number theirs upwards.
    private Toggle[] Gather()
    {
        var group = Stage.Root.AllBelow<Toggle>(includeHidden: true).Aggregate(0, (lowest, toggle) => Math.Min(lowest, toggle.Group)) - 1;
        Toggle[] tabs = [.. Object.Children.Select(child => child.Widget).OfType<Toggle>()];
        Array.ForEach(tabs, tab => tab.Group = group);
        return tabs;
    }
}
