/*
 * Checks two services that pass pictures between the program and the device: picking one from the
 * user's files and saving what the screen shows. Files go into a temporary folder, and the
 * headless device answers the picker with the path in Picked. The picker reports through
 * callbacks, so the test runs frames itself until one of them has been called.
 */
using Skivo.Platform.Drawing;
using Skivo.Platform.Headless;
using Skivo.Platform.Services;
using SkiaSharp;

namespace Skivo.Platform.Tests.Services;

public sealed class DeviceTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("skivo-test-").FullName;
    private readonly HeadlessScreen _screen = new();
    private readonly HeadlessDevice _device = new();

    /// <summary>
    /// The three values of isPicture are a real picture, a file that is none, and a picker closed
    /// without a choice. 2000 by 1000 with a limit of 1024 becomes 1024 by 512.
    /// </summary>
    [Theory]
    [InlineData(true, 1024, 512, -1)]
    [InlineData(false, 0, 0, PicturePicker.Failed)]
    [InlineData(null, 0, 0, PicturePicker.Cancelled)]
    public async Task A_picked_picture_is_handed_over_small(bool? isPicture, int width, int height, int code)
    {
        var source = Path.Combine(_folder, "photo.bmp");
        using (var bitmap = new SKBitmap(2000, 1000))
        using (var data = bitmap.Encode(SKEncodedImageFormat.Png, 100))
        {
            // The name says BMP but the bytes are PNG, so the kind must be found from the content.
            File.WriteAllBytes(source, isPicture == true ? data.ToArray() : [1, 2, 3]);
        }

        _device.Picked = isPicture == null ? null : source;
        string? path = null;
        var failed = -1;
        new PicturePicker(_screen.Stage, _device, new DataFolder(_folder, _screen.Stage.Log)).Show("Select Image", "picked", 1024, picked => path = picked, reason => failed = reason);
        // A negative code means that no failure was reported, so the loop relies on Failed and
        // Cancelled not being negative.
        while (path == null && failed < 0)
        {
            await Task.Delay(1, TestContext.Current.CancellationToken);
            _screen.Stage.Frame();
        }

        // The limit of 5000 is above any size expected here, so the size measured is that of the
        // copy and not of a second reduction.
        var copy = path == null ? null : Texture.Decode(File.ReadAllBytes(path), 5000);
        Assert.Equal((width, height, code), (copy?.Width ?? 0, copy?.Height ?? 0, failed));
    }

    [Fact]
    public async Task The_screen_is_saved_as_it_is_seen()
    {
        _screen.Stage.Root.AddChild("box").Add<Skivo.Platform.Widgets.Box>().Size = new(100);
        // The folder "shots" doesn't exist yet, so saving has to create it.
        var path = Path.Combine(_folder, "shots", "screen.png");
        await ScreenPicture.SaveAsync(_screen.Stage, path);
        Assert.Equal(1280, Texture.Decode(File.ReadAllBytes(path), 5000)!.Width);
        // Saving must not count as drawing the screen, or the next real frame would be left out.
        Assert.True(_screen.Stage.NeedsDraw);
    }

    public void Dispose()
    {
        _screen.Dispose();
        Directory.Delete(_folder, recursive: true);
    }
}
