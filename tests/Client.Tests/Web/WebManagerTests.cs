/*
 * Drives WebManager from both sides: the tests call its UTW_ methods as the client does, and
 * TakePageCall plays the page that answers with WTU_ calls. The listeners are components on scene
 * objects and write to the shared list _heard, which shows who was reached and in what order.
 */
using Skivo.Client.Tests.Shell;
using Skivo.Platform.Headless;
using Skivo.Platform.Scene;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Tests.Web;

public sealed class WebManagerTests : ShellTest
{
    private readonly List<string> _heard = [];

    [Fact]
    public void A_list_goes_once_to_all_who_have_asked_and_are_still_there()
    {
        App.WebManager.UTW_GetInviteList(Listener("invite"));
        App.WebManager.UTW_GetBuddyList(Listener("buddies"));
        // Both askers get the first answer, the later one first. The second answer finds nobody
        // waiting and leaves no entry.
        App.Device.TakePageCall("WTU_BuddyListResult", "1");
        App.Device.TakePageCall("WTU_BuddyListResult", "2");

        var gone = Listener("gone");
        App.WebManager.UTW_FacebookRequest("Join me", "77", gone);
        App.Device.TakePageCall("WTU_AppRequetsResult", "3");
        // A destroyed listener must not be called any more, so answer 4 is missing from the list.
        gone.DestroyNow();
        App.Device.TakePageCall("WTU_AppRequetsResult", "4");

        Assert.Equal(["buddies 1", "invite 1", "gone 3"], _heard);
        Assert.Equal(["UTW_FacebookRequest", "Join me", "77"], ((HeadlessDevice)App.Device).PageCalls[^1]);
    }

    /// <summary>
    /// Success keeps product 5 and marks the player as a buyer. Failure resets the product to -1
    /// and opens one box.
    /// </summary>
    [Theory]
    [InlineData("WTU_DidPaymentSuccess", 5, 1, 0)]
    [InlineData("WTU_DidPaymentFailed", -1, 0, 1)]
    public void A_payment_ends_the_wait(string end, int product, int hasOrdered, int boxes)
    {
        App.PopupManager.AddLoading();
        App.WebManager.UTW_BuyItem(5);
        App.Device.TakePageCall(end);
        Assert.Equal((0, product, hasOrdered, boxes), (App.PopupManager.LoadingCount, App.WebManager.productId, App.Preferences.GetInt("isOrderBefore"), Popups.Count()));
    }

    [Fact]
    public void A_page_reaches_only_the_calls_that_are_meant_for_it()
    {
        App.Device.TakePageCall("UTW_PageRefresh");
        App.Device.TakePageCall("WTU_ShowMsgBox", "Hello");
        Assert.Empty(((HeadlessDevice)App.Device).PageCalls);
        Assert.Contains(App.Stage.Root.AllBelow<Label>(), label => label.Text == "Hello");
    }

    private SceneObject Listener(string name) => App.Stage.Root.AddChild(name).Add(new Listening(_heard)).Object;

    private sealed class Listening(List<string> heard) : Component
    {
        /// <summary>
        /// The class has no interface, so these methods are found by name, and renaming one would
        /// silence the listener.
        /// </summary>
        public void buddyListResult(string data) => heard.Add($"{Object.Name} {data}");

        public void appRequestResult(string text) => heard.Add($"{Object.Name} {text}");
    }
}
