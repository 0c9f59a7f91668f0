/*
 * Takes a picture from the platform's picker to the screen. The picker answers through one of two
 * callbacks: ShowPicture starts a routine that waits for the file to be read and decoded, and
 * TellFailure shows a toast.
 */
using Skivo.Platform.Drawing;
using Skivo.Platform.Scene;
using Skivo.Platform.Services;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Shell;

/// <summary>Lets the player pick a picture, and shows it.</summary>
public class PickerPopup : PopupBase
{
    private const int LongestSide = 1024;

    [Node]
    private TextureView texPickup = null!;

    public virtual void OnPressShowPicker()
    {
        Log.Info("OnPressShowPicker");
        App.PicturePicker.Show("Select Image", "picked", LongestSide, ShowPicture, TellFailure);
    }

    private void ShowPicture(string path)
    {
        // The popup may have been closed meanwhile.
        if (!IsDestroyed)
        {
            StartRoutine(LoadImage(path, texPickup));
        }
    }

    private void TellFailure(int code)
    {
        // Backing out of the picker is the player's choice, so it brings no message.
        if (code != PicturePicker.Cancelled)
        {
            App.ToastPopup.simpleToastMessage(App.StringPack.GetString("STRING_SYSTEM_PICKER_FAIL"), ToastKind.Wrong);
        }
    }

    private IEnumerator<Wait> LoadImage(string path, TextureView output)
    {
        var picture = ReadAsync(path);
        App.Watch(picture);
        yield return Wait.For(picture);
        // Asking a failed task for its result would throw inside the routine. A failed read and a
        // decoder that returns null both end in an empty view and a log entry.
        output.Texture = picture.IsCompletedSuccessfully ? picture.GetAwaiter().GetResult() : null;
        if (output.Texture == null)
        {
            Log.Error($"Failed to load texture url:file://{path}");
        }
    }

    private static async Task<Texture?> ReadAsync(string path) => await Texture.DecodeAsync(await File.ReadAllBytesAsync(path).ConfigureAwait(false)).ConfigureAwait(false);
}
