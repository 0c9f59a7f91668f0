/*
 * Runs screens, hands and popups frame by frame and lets TwoPictures compare the picture kept up
 * to date with one drawn whole. The first test steps a SampleStage through its templates by
 * itself. The other two play in the client of HoldemTest, where a Watch compares after the frames
 * that FramesRan reports. A Watch only remembers the first difference, so a test must call End to
 * fail on it.
 */
using System.Numerics;
using Skivo.Client.Shell;
using Skivo.Client.Store.Wheel;
using Skivo.Client.Tests.Holdem;
using Skivo.Gallery;
using Skivo.Platform.Templates;

namespace Skivo.Client.Tests.Drawing;

/// <summary>Without a graphics card only what has changed is drawn. Whatever happens, the picture is the same as one drawn whole.</summary>
public sealed class KeptPictureTests : HoldemTest
{
    protected override bool BearsPauses => false;

    [Fact]
    public void Each_screen_looks_the_same()
    {
        using var sample = new SampleStage(Content.FromFolder(SampleStage.FindContent()));
        var stage = sample.App.Stage;
        // One pair of pictures serves all templates, so anything a destroyed screen leaves behind
        // in the kept picture shows up while the next one runs.
        using var pictures = new TwoPictures(stage);
        var wrong = new List<string>();
        foreach (var name in stage.Resources.Templates.Names)
        {
            // Show may add several objects to the root. Remembering what was there before lets
            // exactly the new ones be destroyed afterwards.
            var before = stage.Root.Children.ToArray();
            sample.Show(name);
            for (var frame = 0; frame < 90; frame++)
            {
                sample.Screen.Run();
                if (pictures.Compare() is { } difference)
                {
                    // One difference per screen is enough. The loop goes on with the next
                    // template, so a single run names each screen that fails.
                    wrong.Add($"{name}, frame {frame}: {difference}");
                    break;
                }
            }

            sample.App.PopupManager.CloseAllPopupImmediate();
            // The array is needed because destroying an object changes the children that are being
            // walked through.
            foreach (var built in stage.Root.Children.Except(before).ToArray())
            {
                built.DestroyNow();
            }
        }

        Assert.Empty(wrong);
    }

    [Fact]
    public async Task Hands_at_a_table_look_the_same()
    {
        var table = OpenTable(6, [0, 1, 2, 3]);
        using var watch = new Watch(this);
        FrameTime = 1.0 / 20;
        await GoAsync(table);
        await SitDownAsync(5);
        // The fixed seed repeats the same choices as long as the same keys are offered.
        var random = new Random(3);
        await PlayAsync(4, keys => keys.Contains("_objCheck") ? "_objCheck" : keys[random.Next(keys.Length)]);
        watch.End();

        // Cards, chips and clocks move, and now and then the whole table comes in.
        Assert.InRange(watch.Share, 0.001, 0.4);
    }

    [Fact]
    public async Task The_lobby_its_lists_and_popups_look_the_same()
    {
        using var watch = new Watch(this);
        FrameTime = 1.0 / 30;
        await RunAsync(3);
        // The wheel must have loaded before its keys are clicked.
        await UntilAsync(() => App.Stage.Root.GetBelow<LuckyWheel>()!.isLoaded, "the wheel");
        foreach (var key in new[] { "btn_LuckyBonus", "_btnSpin" })
        {
            await ClickAsync(key);
        }

        await RunAsync(12);
        await PressAsync(Platform.Input.Key.Escape);
        await RunAsync(1);
        App.PopupManager.CreatePopup(PopupManager.Popup_Type.StorePopup);
        await RunAsync(1);
        App.PopupManager.CreatePopup(PopupManager.Popup_Type.OptionPopup);
        await RunAsync(1);
        await PressAsync(Platform.Input.Key.Escape);
        await RunAsync(0.5);
        await PressAsync(Platform.Input.Key.Escape);
        await RunAsync(1);
        var middle = List.Object.WorldPosition;
        App.Stage.Input.MovePointer(middle);
        App.Stage.Input.PressPointer();
        // Drags the list by 20 steps of 15, 300 in all, with a frame after each step so that the
        // positions between are compared too.
        for (var step = 1; step <= 20; step++)
        {
            App.Stage.Input.MovePointer(middle + new Vector2(0, step * 15));
            await RunAsync(FrameTime);
        }

        App.Stage.Input.ReleasePointer();
        await RunAsync(2);
        watch.End();
    }

    /// <summary>Compares all frames of the player's client.</summary>
    private sealed class Watch : IDisposable
    {
        private readonly KeptPictureTests _test;
        private readonly TwoPictures _pictures;
        private string? _difference;

        public Watch(KeptPictureTests test)
        {
            (_test, _pictures) = (test, new TwoPictures(test.App.Stage));
            _test.FramesRan += Look;
        }

        /// <summary>How much of a picture was drawn anew, on the average.</summary>
        public double Share => _pictures.Share;

        public void End() => Assert.Null(_difference);

        public void Dispose()
        {
            // Unhooked before the pictures go, or a later frame would be drawn on disposed
            // surfaces.
            _test.FramesRan -= Look;
            _pictures.Dispose();
        }

        /// <summary>
        /// Once a difference is kept, Compare isn't called again. The message therefore tells of
        /// the earliest one, and Share stands still from then on.
        /// </summary>
        private void Look() => _difference ??= _pictures.Compare() is { } difference ? $"at {_test.App.Stage.Now:F2} s {difference}" : null;
    }
}
