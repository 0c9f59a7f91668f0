using Skivo.Client.Core;
using Skivo.Platform.Motions;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Table.Chips;

/// <summary>What a hand has won or lost: the amount rises into a dark ground, and both go by themselves.</summary>
public sealed class ResultMoney : AppComponent
{
    private const float Padding = 14;

    [Node] private readonly Box _sprResultBg;
    [Node] private readonly Label _lblResultIncommeMoney;

    /// <summary>From how far below the amount comes.</summary>
    public float Rise { get; set; } = 25;

    /// <summary>The seconds after which it begins to fade.</summary>
    public float Stays { get; set; } = 2.5f;

    /// <summary>Shows a gain or a loss, in the place of one that is still there.</summary>
    public void Show(long gain, int serverId)
    {
        Hide();
        _lblResultIncommeMoney.Text = (gain < 0 ? "-" : "+") + App.GameManager.ToLabelMoney(Amounts.Distance(gain, 0), iServerID: serverId);
        _lblResultIncommeMoney.Color = Stage.Resources.Styles.Color(gain < 0 ? "error" : "brass");
        _sprResultBg.Width = _lblResultIncommeMoney.Width + (2 * Padding);
        StartRoutine(Scheduler_ActionResultMoney());
    }

    public void Hide()
    {
        StopRoutines();
        foreach (var piece in (Widget[])[_sprResultBg, _lblResultIncommeMoney])
        {
            piece.Object.SetActive(false);
            piece.Alpha = 0;
        }
    }

    private IEnumerator<Wait> Scheduler_ActionResultMoney()
    {
        var (ground, amount) = (_sprResultBg.Object, _lblResultIncommeMoney.Object);
        ground.SetActive(true);
        ground.FadeTo(1, 0.2f).By(Curve.SineOut);
        yield return Wait.Seconds(0.2);

        amount.SetActive(true);
        amount.Y = -Rise;
        amount.MoveToY(0, 0.7f).By(Curve.BackOut);
        amount.FadeTo(1, 0.5f).After(0.2f).By(Curve.QuadOut);
        yield return Wait.Seconds(Stays);

        amount.FadeTo(0, 0.5f).By(Curve.SineOut);
        ground.FadeTo(0, 0.5f).After(0.3f).By(Curve.SineOut).Then(Hide);
    }
}
