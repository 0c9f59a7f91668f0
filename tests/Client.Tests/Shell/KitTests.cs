/*
 * Opens popups built from the kit's templates and looks at them as a player does: which texts
 * stand there, where the keys lie and what a click does. Open creates a popup by its class and
 * runs the screen for a second before anything is measured or clicked. The Stubborn template sits
 * in the constructor's text, and its component is the class of that name at the end.
 */
using Skivo.Client.Shell;
using Skivo.Client.Shell.Kit;
using Skivo.Gallery.Kit;
using Skivo.Platform.Lists;
using Skivo.Platform.Scene;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Tests.Shell;

/// <summary>Popups that are put together from the kit: those of the gallery, and one that asks before it closes.</summary>
public sealed class KitTests() : ShellTest("""
    <Template name="Stubborn" widget="Panel" component="Stubborn" size="* *">
      <Use template="Dialog" name="_container" size="424 300" close="Ask">
        <Use template="DialogNo" name="no"/>
        <Use template="DialogYes" name="yes"/>
      </Use>
    </Template>
    """)
{
    [Fact]
    public void A_popup_opens_once_by_its_class_and_its_frame_closes_it()
    {
        var popup = Open<KitTabs>();
        Assert.Same(popup, App.PopupManager.CreatePopup<KitTabs>());

        Screen.Click("_frameClose");
        // The manager forgets the popup at once, while its object is destroyed only some frames
        // later; hence the wait below.
        Assert.Null(App.PopupManager.GetPopup<KitTabs>());
        Screen.Until(() => popup.IsDestroyed);
    }

    [Fact]
    public void The_close_key_may_call_something_else()
    {
        var popup = Open<Stubborn>();
        Screen.Click("_frameClose");
        // The frame's close key has called Ask once, and the popup is still the open one of its
        // class.
        Assert.Equal((1, popup), (popup.Asked, App.PopupManager.GetPopup<Stubborn>()));
    }

    [Fact]
    public void The_keys_of_a_small_popup_share_its_width()
    {
        Open<Stubborn>();
        (float, float) Sides(string key) => Screen.Find(key).Widget!.WorldCorners() is var corners ? (corners[0].X, corners[2].X) : default;
        // The dialog is 424 wide and its keys span -180 to 180, which leaves 32 free at each side.
        // "no" takes 160, the gap 12 and "yes" 188, together 360.
        Assert.Equal([(-180, -20), (-8, 180)], [Sides("no"), Sides("yes")]);
    }

    [Fact]
    public void Tabs_show_their_pages_and_leave_those_of_a_popup_below_alone()
    {
        var below = Open<KitCard>().Object;
        var above = Open<KitTabs>().Object;
        // The two tab bars begin with different tabs, so a mix-up between the popups would show.
        Assert.Equal((1, 0), (below.GetBelow<TabBar>()!.Chosen, above.GetBelow<TabBar>()!.Chosen));
        Assert.Contains("Gift 1", Texts(above));

        Screen.Click(above.GetBelow<TabBar>()!.Object.Children[1]);
        Assert.Equal(["Bag", "No messages"], Texts(above));
        // The card below keeps its page although the click changed the tab above it.
        Assert.Contains("$4,260,000", Texts(below));
    }

    [Fact]
    public void A_list_fades_while_more_follows_and_says_when_it_is_empty()
    {
        var list = Open<KitTabs>().Object.GetBelow<WellList>()!;
        var (view, fade) = (list.Object.GetBelow<ScrollView>()!, list.Object.Find("_wellEnd")!);
        void Show(int count, bool keepsPlace) => list.Show<KitGiftRow, int>([.. Enumerable.Range(0, count)], (row, number) => row.Show(number), keepsPlace);
        Assert.True(fade.IsActive);

        // Position 1 is the end of the list: Gift 200 is in view and nothing follows, so the fade
        // goes.
        view.Position = 1;
        Assert.False(fade.IsActive);
        Assert.Contains("Gift 200", Texts(list.Object));

        // With a hundred rows more and the place kept, Gift 200 stays in view but is no longer the
        // last, so the fade returns.
        Show(300, keepsPlace: true);
        Assert.True(fade.IsActive);
        Assert.Contains("Gift 200", Texts(list.Object));

        // Zero rows leave no old row behind, only the text for an empty list.
        Show(0, keepsPlace: true);
        Assert.Equal(["No gifts right now"], Texts(list.Object));

        Show(1, keepsPlace: false);
        Assert.Equal(["Gift 1", "$100,000 in chips"], Texts(list.Object));
        Assert.False(fade.IsActive);
    }

    private static string[] Texts(SceneObject below) => [.. below.AllBelow<Label>().Select(label => label.Text)];

    private T Open<T>() where T : PopupBase
    {
        var popup = App.PopupManager.CreatePopup<T>();
        Screen.Run(1);
        return popup;
    }
}

/// <summary>
/// Its close key is bound to Ask by the template's close="Ask", so it counts the requests and stays
/// open.
/// </summary>
internal sealed class Stubborn : PopupBase
{
    public int Asked { get; private set; }

    /// <summary>
    /// Reached by its name from the template; renaming it here alone breaks that link.
    /// </summary>
    private void Ask() => Asked++;
}
