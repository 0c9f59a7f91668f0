/*
 * Greets the player by name with a waving effect and a speech bubble, then fades both out.
 * PlayAction does the immediate work: place, text, bubble size and animation. It then hands over
 * to the StartBubbleAction routine, which times the fades and clears the effect about 5.8 seconds
 * later (4.5 + 1 + 0.3).
 */
using System.Numerics;
using Skivo.Platform.Effects;
using Skivo.Platform.Motions;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Table;

/// <summary>The dealer greets a player who has bought in, and goes back to his work.</summary>
public sealed class DealerController : AppComponent
{
    private const int Greetings = 3;
    private const float FadeTime = 0.3f, Size = 0.55f;

    [Node] private readonly Effect _skAnim;
    [Node] private readonly Box _conBubble;
    [Node] private readonly Label _lblMsg;

    /// <summary>Where he stands when a seat takes his place at the head of the table.</summary>
    public Vector2 SixSeats { get; set; }

    protected override void Created() => _skAnim.Object.Scale = new Vector2(Size);

    /// <summary>Waves and says hello.</summary>
    public void PlayAction()
    {
        if (Object.GetAbove<BaseGame>() is { SeatCount: 6 })
        {
            Object.Position = SixSeats;
        }

        // Without a login record the name is empty; NULs and spaces at either end are cut off.
        var name = (App.DataHelper.Find<MS_DBLoginInfo4>()?.osNickName ?? "").Trim('\0', ' ');
        // The upper bound of Next is exclusive, so the key ends in 1, 2 or 3.
        _lblMsg.Text = App.StringPack.Format($"STRING_GAME_DEALER_MSG{Random.Shared.Next(1, Greetings + 1)}", name);
        _conBubble.Size = _lblMsg.Size + new Vector2(24, 14);
        _skAnim.Play("03", end: () => _skAnim.Play("01", loop: true));
        // A greeting still running would otherwise fade out and clear the new one midway.
        StopRoutine(nameof(StartBubbleAction));
        StartRoutine(StartBubbleAction());
    }

    private IEnumerator<Wait> StartBubbleAction()
    {
        // Stopping the routine doesn't end tweens it had begun, so they are stopped here.
        _skAnim.Object.StopTweens();
        _skAnim.Object.FadeTo(1, FadeTime);
        _conBubble.Object.StopTweens();
        _conBubble.Object.Scale = new Vector2(0.7f);
        _conBubble.Alpha = 0;
        _conBubble.Object.ScaleTo(1, 2.5f).By(Curve.ElasticOut);
        _conBubble.Object.FadeTo(1, 0.5f).By(Curve.SineOut);
        yield return Wait.Seconds(4.5);

        _conBubble.Object.FadeTo(0, 1).By(Curve.SineOut);
        yield return Wait.Seconds(1);

        _skAnim.Object.FadeTo(0, FadeTime);
        yield return Wait.Seconds(FadeTime);

        _skAnim.Clear();
    }
}
