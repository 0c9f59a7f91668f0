/*
 * Checks how popups open, stack, darken the screen and close. The constructor builds four popup
 * types from one template text, each with another opening action, and enters the login scene so
 * that they have a screen to lie on. TestPopup stands behind all four and notes its closing. Tests
 * that need a popup settled run the screen for a second after opening it; the others act on
 * purpose before its first frame or while it moves.
 */
using System.Numerics;
using Skivo.Client.Shell;
using Skivo.Platform.Input;
using Skivo.Platform.Widgets;
using static Skivo.Client.Shell.PopupManager;

namespace Skivo.Client.Tests.Shell;

public sealed class PopupTests : ShellTest
{
    /// <summary>
    /// Filled by string.Format: {0} is the type's name, also used to give each close button a name
    /// of its own, and {1} is the opening action.
    /// </summary>
    private const string Popup = """
        <Template name="{0}" widget="Panel" component="TestPopup" size="* *" _actionType="{1}">
          <Box name="_container" size="400 300" style="popup" touchable="true">
            <Button name="close{0}" size="100 50" plain="Close" click="ClosePopup"/>
          </Box>
        </Template>
        """;

    private static readonly string Templates = string.Concat(
        "<Template name=\"LoginScene\"/>",
        string.Format(Popup, "StorePopup", "ScaleAction"),
        string.Format(Popup, "OptionPopup", "UpMoveAction"),
        string.Format(Popup, "ProfilePopup", "FadeInAction"),
        string.Format(Popup, "EventPopup", "None"));

    public PopupTests()
        : base(Templates) => App.SceneManager.SetScene(SceneManager.eScene.Login);

    [Fact]
    public void Escape_closes_the_newest_each_time()
    {
        App.PopupManager.CreatePopup(Popup_Type.StorePopup);
        App.PopupManager.CreatePopup(Popup_Type.OptionPopup);
        App.PopupManager.CreatePopup_OkCancel("Sure?");
        App.PopupManager.CreatePopup(Popup_Type.ProfilePopup);
        // StorePopup is open already, so this neither makes a second one nor lifts it: it is still
        // the last to close.
        App.PopupManager.CreatePopup(Popup_Type.StorePopup);
        Screen.Run(1);

        List<string> closed = [];
        // A copy of the names is taken in each round, so that it can be compared with what is left
        // after Escape.
        while (Popups.ToList() is { Count: > 0 } before)
        {
            Assert.Equal(before[^1], TopPopup());
            Screen.Press(Key.Escape);
            Screen.Run(1);
            // Single fails unless exactly one popup has gone.
            closed.Add(Assert.Single(before.Except(Popups)));
        }

        Assert.Equal(["ProfilePopup", "Popup_300", "OptionPopup", "StorePopup"], closed);
        Assert.False(App.Stage.Input.CloseTop());
    }

    [Fact]
    public void A_type_is_open_once_and_can_open_anew_while_it_leaves()
    {
        var first = App.PopupManager.CreatePopup(Popup_Type.StorePopup);
        Assert.Same(first, App.PopupManager.CreatePopup(Popup_Type.StorePopup));
        Screen.Run(1);
        first!.ClosePopup();
        // The type is free as soon as closing begins, though the first popup is still leaving the
        // screen.
        Assert.Null(App.PopupManager.GetPopupByType(Popup_Type.StorePopup));
        var second = App.PopupManager.CreatePopup(Popup_Type.StorePopup);
        Assert.NotSame(first, second);
        Screen.Run(1);
        // A second later the old popup is gone, and its end has not taken the new one with it.
        Assert.Equal([second!.Object], App.Stage.Root.AllBelow<PopupBase>().Select(popup => popup.Object));
    }

    [Fact]
    public void While_a_popup_leaves_its_keys_are_dead()
    {
        var popup = (TestPopup)App.PopupManager.CreatePopup(Popup_Type.ProfilePopup)!;
        Screen.Run(1);
        Screen.Click("closeProfilePopup");
        Screen.Click("closeProfilePopup");
        Screen.Press(Key.Enter);
        // Two clicks and Enter, but only the first click may reach ClosePopup.
        Assert.Equal(1, popup.CloseCalls);
        Screen.Run(1);
        Assert.True(popup.WasToldOfItsEnd);
        Assert.Empty(Popups);
    }

    [Fact]
    public void A_click_meant_for_what_was_there_before_presses_nothing()
    {
        App.PopupManager.CreatePopup(Popup_Type.OptionPopup);
        Screen.Run(1);
        App.PopupManager.CreatePopup(Popup_Type.EventPopup);
        // No frame has run since the new popup was made, so this press counts as meant for the
        // screen before it.
        App.Stage.Input.MovePointer(Vector2.Zero);
        App.Stage.Input.PressPointer();
        App.Stage.Input.ReleasePointer();
        Screen.Run(1);
        Assert.Equal(["OptionPopup", "EventPopup"], Popups);

        // Nor does a key that was meant for the button that opened it.
        App.Stage.Input.FocusOn(Screen.Find("closeEventPopup"));
        App.PopupManager.CreatePopup_Ok("Hello");
        Screen.Press(Key.Enter);
        Assert.Equal(["OptionPopup", "EventPopup", "Popup_300"], Popups);
    }

    [Fact]
    public void Behind_several_popups_the_screen_is_no_darker_than_behind_one()
    {
        App.PopupManager.CreatePopup(Popup_Type.OptionPopup);
        Screen.Run(1);
        var behindOne = Light();
        // Light is the share that still comes through the curtains, with 1 for an undarkened
        // screen.
        Assert.InRange(behindOne, 0.15f, 0.3f);

        // Not while the next ones come or go, either.
        foreach (var change in new Action[]
        {
            () => App.PopupManager.CreatePopup(Popup_Type.StorePopup), () => App.PopupManager.CreatePopup_Ok("Hello"),
            () => Screen.Press(Key.Escape), () => Screen.Press(Key.Escape),
        })
        {
            change();
            // 40 steps of 0.02 seconds follow each change for 0.8 seconds, so a flicker in the
            // middle of a movement is caught too.
            for (var i = 0; i < 40; i++)
            {
                Assert.Equal(behindOne, Light(), 0.01f);
                Screen.Run(0.02);
            }
        }

        Screen.Press(Key.Escape);
        Screen.Run(1);
        Assert.Equal(1, Light());

        // Multiplies what each curtain lets through. A curtain with a fill alpha of 204 that is
        // fully shown passes 1 - 204 / 255 = 0.2; two such curtains would pass only 0.04, so all
        // but one have to be faded out.
        float Light() => App.Stage.Root.AllBelow<Curtain>().Select(curtain => (Box)curtain.Object.Widget!)
            .Aggregate(1f, (light, box) => light * (1 - (box.Alpha * box.Style!.Fill[0].Alpha / 255f)));
    }

    [Fact]
    public void A_question_beside_the_screen_takes_no_darkness_from_the_one_on_it()
    {
        var shown = App.PopupManager.CreatePopup(Popup_Type.OptionPopup)!.Object.GetBelow<Curtain>()!;
        var parked = App.PopupManager.CreatePopup(Popup_Type.StorePopup)!.Object;
        Screen.Run(1);
        // The lower popup has given up its curtain to the one on top.
        Assert.Equal(0, shown.Object.Widget!.Alpha, 0.01f);

        // This moves the upper popup off the screen without closing it; the lower one has to get
        // its curtain back.
        parked.Position = new(2200, 960);
        Screen.Run(0.1);
        Assert.Equal(1, shown.Object.Widget!.Alpha, 0.01f);
    }

    [Fact]
    public void A_type_without_a_template_opens_nothing_and_says_so()
    {
        Assert.Null(App.PopupManager.CreatePopup(Popup_Type.ClubCreatePopup));
        Assert.Null(App.PopupManager.CreatePopup(Popup_Type.None));
        // Only the type with a missing template is looked for in the log; both calls give null.
        Assert.Contains("There is no popup ClubCreatePopup", Log);
        Assert.Empty(Popups);
    }

    [Fact]
    public void Only_popups_that_move_are_told_to_the_listener()
    {
        var told = 0;
        App.PopupManager.onPopupOpen = _ => told++;
        App.PopupManager.CreatePopup(Popup_Type.EventPopup);
        App.PopupManager.CreatePopup_Ok("Hello");
        // EventPopup has the action "None", and the message box is not reported either.
        Assert.Equal(0, told);
        App.PopupManager.CreatePopup(Popup_Type.OptionPopup);
        Assert.Equal(1, told);
    }

    /// <summary>
    /// Names the popup that owns whatever widget lies at this point, or null if there is none. It
    /// asks the stage, not the order of names, so it shows what really lies on top.
    /// </summary>
    private string? TopPopup() => App.Stage.WidgetAt(new Vector2(0, 300))?.Object.GetAbove<PopupBase>()?.Object.Name;
}

/// <summary>A popup that notes what happens to it.</summary>
internal sealed class TestPopup : PopupBase
{
    public int CloseCalls { get; private set; }

    public bool WasToldOfItsEnd { get; private set; }

    public override void ClosePopup()
    {
        // Counted before the base method runs, so calls that the base would ignore are counted as
        // well.
        CloseCalls++;
        base.ClosePopup();
    }

    /// <summary>
    /// True only if the call comes while the object still exists; a call after its destruction
    /// leaves it false.
    /// </summary>
    public override void OnDestroyPopup() => WasToldOfItsEnd = !Object.IsDestroyed;
}
