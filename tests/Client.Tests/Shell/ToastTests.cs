/*
 * Checks how long a toast stays and which toast it replaces, by showing messages through the popup
 * and letting the screen's time run between looks at the scene.
 */
using Skivo.Client.Shell;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Tests.Shell;

public sealed class ToastTests : ShellTest
{
    private IEnumerable<string> Shown => App.Stage.Root.AllBelow<Toast>().Where(toast => toast.Object.Widget!.Alpha > 0.9f)
        .Select(toast => toast.Object.GetBelow<Label>()!.Text);

    [Fact]
    public void A_new_one_takes_the_place_of_the_old_and_runs_its_full_time()
    {
        App.ToastPopup.simpleToastMessage("first");
        Screen.Run(1);
        Assert.Equal(["first"], Shown);
        // Shown at 1 and looked at again at 3.4, the second text must still be there, though a
        // life counted from the first would have ended by 3.1.
        App.ToastPopup.simpleToastMessage("second");
        Screen.Run(2.4);
        Assert.Equal(["second"], Shown);
        Screen.Run(0.7);
        Assert.Empty(App.Stage.Root.AllBelow<Toast>());
    }

    [Fact]
    public void Each_place_has_its_own()
    {
        App.ToastPopup.toastMessage("top", ToastPopup.ePos.ePos_Top);
        App.ToastPopup.toastMessage("centre", ToastPopup.ePos.ePos_Center);
        App.ToastPopup.simpleToastMessage("simple");
        App.ToastPopup.toastMessage("top again", ToastPopup.ePos.ePos_Top);
        Screen.Run(0.5);
        Assert.Equal(["centre", "simple", "top again"], Shown.Order());
        var rising = App.Stage.Root.AllBelow<Toast>().Single(toast => toast.Object.GetBelow<Label>()!.Text == "top again").Object;
        // Here it is still on its way up to 0, and by 2.5 it has as good as arrived.
        Assert.InRange(rising.Y, -60, -0.01f);
        Screen.Run(2);
        Assert.InRange(rising.Y, -1, 0);
    }
}
