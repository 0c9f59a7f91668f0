using System.Numerics;
using Skivo.Platform.Drawing;
using Skivo.Platform.Motions;
using Skivo.Platform.Widgets;
using SkiaSharp;

namespace Skivo.Client.Table.Chips;

/// <summary>Throws chips from a seat to its place on the felt: they fly, land scattered, and are gathered into the stack.</summary>
public sealed class BetChipAni : Widget
{
    private const int _iChipMaxCnt = 20;
    private const float _fAniTime = 0.5f, _fRandRound = 20, ChipSize = 17, ArcHeight = 34;

    // Parts of the time: on the way, lying there, being gathered.
    private const float Flight = _fAniTime * 0.5f, Rest = _fAniTime * 0.2f, Gathering = _fAniTime * 0.3f;

    private readonly List<Throw> _throws = [];

    /// <summary>How long it takes until the chips become a stack.</summary>
    public const float Landing = Flight + Rest;

    /// <summary>The table's server id, for sounds and the colour of its chips.</summary>
    public int ServerID { get; set; }

    protected override SKRect DrawnBounds => SKRect.Inflate(Bounds, 100, 100);

    private App App => (App)Stage.Owner!;

    /// <summary>Throws the chips of an amount from one place to another.</summary>
    public void EvtBetChipAni_Play(Vector2 start, Vector2 end, long amount, int gameKind)
    {
        App.AudioManager.SetSound(ChipUnits.IndexOf(amount) switch { <= 2 => 18, <= 7 => 19, _ => 8 }, ServerID);
        var manager = App.GameManager;
        var chips = ChipUnits.Of(amount, _iChipMaxCnt).Select((unit, i) => new ChipUnit(
            manager.GetChipSpriteNameFromTableOption(ChipUnits.ColorOf(ChipUnits.Shown(manager, unit, gameKind, ServerID)), ServerID),
            Scatter(), Scatter(), i * Flight * 0.3f / _iChipMaxCnt)).ToArray();
        _throws.Add(new Throw(start, end, chips, Stage.Now));
        Changed();
    }

    protected override void Update(float seconds)
    {
        if (_throws.Count > 0)
        {
            _throws.RemoveAll(thrown => Stage.Now - thrown.At >= _fAniTime);
            Changed();
        }
    }

    protected override void BecameInactive() => _throws.Clear();

    protected override void Draw(Painter painter)
    {
        foreach (var thrown in _throws)
        {
            var time = (float)(Stage.Now - thrown.At);
            var gathered = Curve.QuadIn.At(Math.Clamp((time - Landing) / Gathering, 0, 1));
            foreach (var chip in thrown.Chips)
            {
                Draw(painter, thrown, chip, Math.Clamp((time - chip.Delay) / (Flight * 0.7f), 0, 1), gathered);
            }
        }
    }

    private static void Draw(Painter painter, Throw thrown, in ChipUnit chip, float time, float gathered)
    {
        if (time <= 0 || painter.Resources.Pictures.Find(chip.Picture) is not { } picture)
        {
            return;
        }

        var way = Curve.SineOut.At(time);
        var spread = way * (1 - gathered);
        var place = Vector2.Lerp(thrown.Start, thrown.End, way) + new Vector2(chip.X * spread, chip.Y * spread * 0.6f);
        var above = ArcHeight * 4 * way * (1 - way);
        var color = SKColors.White.WithAlpha((byte)(255 * (1 - gathered)));
        painter.MovingPicture(picture, new SKPoint(place.X, -place.Y - above), ChipSize / picture.Size.Width, time * 360, color);
    }

    private static float Scatter() => ((Random.Shared.NextSingle() * 2) - 1) * _fRandRound;

    private sealed record Throw(Vector2 Start, Vector2 End, ChipUnit[] Chips, double At);
}
