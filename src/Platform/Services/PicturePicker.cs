using Skivo.Platform.Drawing;
using Skivo.Platform.Scene;
using SkiaSharp;

namespace Skivo.Platform.Services;

/// <summary>Lets the player pick a picture and hands over a copy that is small enough to be sent.</summary>
/// <param name="folder">Where the copy is written.</param>
public sealed class PicturePicker(Stage stage, Device device, DataFolder folder)
{
    /// <summary>The code for a picture that can't be had, the one for a player who picked none, and the one for a system that shows no file dialog.</summary>
    public const int Failed = 0, Cancelled = 1, NoDialog = 2;

    /// <summary>Called with 1 when a copy is begun and with -1 when it is handed over, for a clock that waits for work.</summary>
    public Action<int>? Working { get; init; }

    /// <summary>Opens the picker. The copy is a PNG of that name, no side longer than the limit.</summary>
    public void Show(string title, string name, int longestSide, Action<string> complete, Action<int> failed)
    {
        device.PickPicture(
            title,
            path =>
            {
                if (path == null)
                {
                    failed(Cancelled);
                }
                else
                {
                    Working?.Invoke(1);
                    Task.Run(() => Copy(path, $"Pictures/{name}.png", longestSide, complete, failed));
                }
            },
            error => Fail(error, failed, NoDialog));
    }

    private void Copy(string path, string copy, int longestSide, Action<string> complete, Action<int> failed)
    {
        try
        {
            var picture = Texture.Decode(DataFolder.ReadFile(path, Limits.Photo), longestSide, Limits.Photo) ?? throw new InvalidDataException("this is no picture");
            using var png = picture.Image.Encode(SKEncodedImageFormat.Png, 100);
            stage.Post(folder.Write(copy, png.ToArray()) ? () => complete(folder.PathOf(copy)) : () => Fail("there is no room for its copy", failed));
        }
        catch (Exception exception)
        {
            stage.Post(() => Fail(exception.Message, failed));
        }
        finally
        {
            Working?.Invoke(-1);
        }
    }

    private void Fail(string error, Action<int> failed, int code = Failed)
    {
        stage.Log.Warning($"no picture can be picked: {error}");
        failed(code);
    }
}
