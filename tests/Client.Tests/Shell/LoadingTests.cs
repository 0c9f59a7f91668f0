/*
 * Checks the loading indicator that the popup manager shows while requests run. AddLoading and
 * DeleteLoading raise and lower a count, and the indicator stands while that count is above zero.
 * The tests run the screen between calls because the indicator is looked up in the scene.
 */
using Skivo.Client.Shell;

namespace Skivo.Client.Tests.Shell;

public sealed class LoadingTests : ShellTest
{
    private bool IsShown => App.Stage.Root.GetBelow<LoadingIndicator>() != null;

    [Fact]
    public void It_stands_until_all_requests_have_ended()
    {
        App.PopupManager.AddLoading();
        App.PopupManager.AddLoading();
        App.PopupManager.DeleteLoading();
        Screen.Run();
        Assert.True(IsShown);
        App.PopupManager.DeleteLoading();
        // One more end than there were beginnings: the count must stop at 0 and not turn negative.
        App.PopupManager.DeleteLoading();
        Screen.Run();
        Assert.False(IsShown);
        Assert.Equal(0, App.PopupManager.LoadingCount);

        App.PopupManager.AddLoading();
        App.PopupManager.AddLoading();
        App.PopupManager.ClearLoading();
        App.PopupManager.AddLoading();
        // ClearLoading has dropped the first two requests, so a single end is enough for the one
        // begun after it.
        App.PopupManager.DeleteLoading();
        Screen.Run();
        Assert.False(IsShown);
    }

    [Fact]
    public void It_gives_up_after_fifteen_seconds_in_all()
    {
        App.PopupManager.AddLoading();
        Screen.Run(10);
        App.PopupManager.DeleteLoading();
        Screen.Run(10);
        App.PopupManager.AddLoading();
        // Only time with a request open counts: 10 + 4.5 is 14.5 seconds, still below fifteen, and
        // the next second passes it. The ten idle seconds in between do not add to it.
        Screen.Run(4.5);
        Assert.True(IsShown);
        Screen.Run(1);
        Assert.False(IsShown);
        Assert.Equal(0, App.PopupManager.LoadingCount);
    }

    [Fact]
    public void It_covers_what_was_there_and_leaves_later_questions_free()
    {
        var answers = "";
        App.PopupManager.CreatePopup_Ok("before", () => answers += "before ");
        App.PopupManager.AddLoading();
        Screen.Click("_btnOk");
        Assert.Equal("", answers);
        App.PopupManager.CreatePopup_Ok("after", () => answers += "after ");
        // Two boxes have a _btnOk, so the later one is found by its own name first.
        Screen.Click(Screen.Find("Popup_301").FindAnywhere("_btnOk")!);
        Screen.Click("_btnOk");
        Assert.Equal("after ", answers);
        App.PopupManager.ClearLoading();
        Screen.Click("_btnOk");
        Assert.Equal("after before ", answers);
    }

    [Fact]
    public void The_wait_for_a_table_leaves_the_question_about_another_one_free()
    {
        var isAnswered = false;
        App.PopupManager.CreatePopup_OkCancel("Go back?", () => isAnswered = true);
        App.PopupManager.AwaitsTable = true;
        Screen.Click("_btnOk");
        Assert.True(isAnswered);
    }
}
