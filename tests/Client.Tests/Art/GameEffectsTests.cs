/*
 * Plays every listed clip of each effect on a headless screen and checks that it draws something,
 * reports its end and leaves no problem in the resources. One screen and one effect serve all
 * clips of a name, played one after the other. The effect finds its clips by the name it is given,
 * so that name must be a key of the loaded effects.
 */
using System.Numerics;
using Skivo.Client.Art;
using Skivo.Platform.Drawing;
using Skivo.Platform.Effects;
using Skivo.Platform.Headless;
using Skivo.Platform.Templates;
using SkiaSharp;

namespace Skivo.Client.Tests.Art;

public sealed class GameEffectsTests
{
    [Theory]
    [InlineData("winner", "winner_start winner_end")]
    [InlineData("levelup", "iron_levelup bronze_levelup silver_levelup gold_levelup platinum_levelup dia_levelup iron_tierup dia_tierup")]
    [InlineData("hurryup", "animation")]
    [InlineData("allin", "animation")]
    [InlineData("twice", "animation")]
    [InlineData("final", "animation")]
    [InlineData("recharge", "animation")]
    [InlineData("dealer", "01 03")]
    [InlineData("storebutton", "chip starter levelup trophy")]
    [InlineData("wheelframe", "idle idle2 idle3 spin spin2 spin3")]
    [InlineData("wheelhost", "01_stand 02_smile")]
    [InlineData("wheelwing", "animation")]
    [InlineData("emoticon", "0 1 2 3 4 5 6 7 8 9 10 11 12 13 14 15")]
    public void Each_clip_shows_something_and_ends(string name, string clips)
    {
        var resources = new Resources(Content.FromFolder(GamePicturesTests.ContentFolder()));
        GamePictures.AddTo(resources);
        using var screen = new HeadlessScreen(resources);
        var effect = screen.Stage.Root.AddChild(name).Add<Effect>();
        effect.Name = name;
        effect.Size = new Vector2(1280, 720);
        foreach (var clip in clips.Split(' '))
        {
            var hasEnded = false;
            var lit = 0;
            effect.Play(clip, end: () => hasEnded = true);
            for (var i = 0; i < 6; i++)
            {
                // Six steps of Length / 5.9 reach about 1.02 lengths, just past the end, so the
                // end callback is due within the loop.
                screen.Run(resources.Effects.Get(name)[clip].Length / 5.9);
                using var image = screen.Draw();
                using var pixels = SKBitmap.FromImage(image);
                lit += pixels.Pixels.Count(pixel => pixel != SKColors.Black);
            }

            Assert.True(hasEnded, $"{clip} does not end");
            // The lit pixels are summed over six pictures, so a clip may be black in some of them,
            // such as the one after its end.
            Assert.InRange(lit, 20, int.MaxValue);
        }

        Assert.Empty(resources.Problems);
    }
}
