/*
 * Saves the screen to a temporary file, makes the headless device offer it as the picked picture,
 * and checks that the popup shows it in its TextureView.
 */
using Skivo.Client.Shell;
using Skivo.Platform.Headless;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Tests.Shell;

public sealed class PickerPopupTests : ShellTest
{
    [Fact]
    public async Task It_shows_the_picture_that_was_picked()
    {
        var file = Path.GetTempFileName();
        Screen.Save(file);
        ((HeadlessDevice)App.Device).Picked = file;
        var popup = (PickerPopup)App.PopupManager.CreatePopup(PopupManager.Popup_Type.PickerPopup)!;
        popup.OnPressShowPicker();
        var view = popup.Object.GetBelow<TextureView>()!;
        // The texture does not come at once, so frames are run between short waits, for about a
        // minute at most.
        for (var time = 0; view.Texture == null && time < 60_000; time += 10)
        {
            await Task.Delay(10, TestContext.Current.CancellationToken);
            Screen.Run();
        }

        Assert.Equal((1024, 576), (view.Texture?.Width, view.Texture?.Height));
        File.Delete(file);
    }
}
