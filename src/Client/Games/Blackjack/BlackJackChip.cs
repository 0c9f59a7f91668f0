using System.Numerics;
using Skivo.Client.Art;
using Skivo.Client.Table.Chips;
using Skivo.Platform.Motions;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Protocol.GameCommon;

namespace Skivo.Client.Games.Blackjack;

/// <summary>
/// An amount on the felt: a bet, an insurance or the dealer's payment. Its chips travel alone; where they rest, the number opens
/// beside them. Every way of settling it ends with its removal.
/// </summary>
public sealed class BlackJackChip : FeltPiece
{
    private const float OpenTime = 0.3f, FlightTime = 0.5f;
    private const float ChipsWide = 38, Padding = 9, Collapsed = 14, Gap = 4;

    // Two of them lie side by side at a box that has split.
    private const float MostWide = 116;

    // The middle of the lowest chip stands this far above the lower edge of a stack's picture.
    private const float Foot = 12;

    // Where a payment lands that has no room beside the bet.
    private static readonly Vector2 Below = new(0, -34);

    // The chips of a double stand behind the first ones.
    private static readonly Vector2 Behind = new(-9, 5);

    [Node] private readonly SceneObject _trChips;
    [Node] private readonly Picture _sprChip;
    [Node] private readonly Picture _sprDouble;
    [Node] private readonly Box _sprBack;
    [Node] private readonly MoneyLabel _lblMoney;
    private Tween? _opening;
    private float _open;

    /// <summary>The amount that it shows.</summary>
    public long lMoney => _lblMoney.Money;

    private float BackWidth => _lblMoney.Width + (2 * Padding);

    private float Width => (ChipsWide + BackWidth) * Object.Scale.X;

    /// <summary>Lies on its spot at once.</summary>
    public void SetBettingChip(long money, bool isDouble = false)
    {
        Dress(money);
        _sprDouble.Object.SetActive(isDouble);
        ShowOpen(1);
    }

    /// <summary>Flies from the player to its spot.</summary>
    public void Action_Betting(long money, SceneObject player)
    {
        Dress(money);
        Play(BlackJackSound.Bet);
        Object.Position = PlaceOf(player);
        Land(Vector2.Zero, FlightTime);
    }

    /// <summary>A second stack joins it, and it shows the whole bet.</summary>
    public void Action_Double(long money, SceneObject player) => StartRoutine(Scheduler_DoubleBet(money, player));

    /// <summary>Goes back to the player.</summary>
    public void Action_Win(SceneObject player) => StartRoutine(Leave(player, FlightTime, BlackJackSound.MoneyBack));

    public void Action_Lose(SceneObject dealer) => StartRoutine(Leave(dealer, 0.7f, BlackJackSound.ChipsMove));

    /// <summary>Falls into two halves, left and right of that middle: one goes back to the player, the other to the dealer.</summary>
    public void Action_Surrender(SceneObject player, SceneObject dealer, float middle)
    {
        Play(BlackJackSound.ChipsMove);
        var (kept, lost) = (Beside(lMoney / 2), Beside(lMoney / 2));
        kept.StartRoutine(kept.Scheduler_Surrender(player, middle, isKept: true));
        lost.StartRoutine(lost.Scheduler_Surrender(dealer, middle, isKept: false));
        Object.DestroyNow();
    }

    /// <summary>The dealer's payment joins it, left and right of that middle or else below it, and both go to the player.</summary>
    public void DealerAction_WinMoney(long money, SceneObject dealer, SceneObject player, float? middle)
    {
        var payment = Beside(money);
        payment.Object.Position = PlaceOf(dealer);
        payment.StartRoutine(payment.Scheduler_DealerAction(this, player, middle));
    }

    protected override void Created() => _lblMoney.Format = money => App.GameManager.ToLabelMoney(money, iServerID: ServerID);

    private BlackJackChip Beside(long money)
    {
        var stack = Stage.Instantiate<BlackJackChip>("BlackJackChip", Object.Parent);
        stack.Dress(money);
        return stack;
    }

    private void Dress(long money)
    {
        var manager = App.GameManager;
        _sprChip.Name = _sprDouble.Name =
            ChipStack.NameOf(ChipUnits.Shown(manager, money, VLDefine.MD_CLIENTTYPE_MBJ, ServerID), manager.FindBaseGameInfo(ServerID).IsClub);
        _sprChip.FitToPicture();
        _sprDouble.FitToPicture();
        _sprChip.Object.Y = (_sprChip.Height / 2) - Foot;
        _sprDouble.Object.Position = _sprChip.Object.Position + Behind;
        Write(money);
    }

    private void Write(long money)
    {
        _lblMoney.Show(money, counts: false);
        Object.Scale = new Vector2(Math.Min(1, MostWide / (ChipsWide + BackWidth)));
        ShowOpen(_open);
    }

    private void ShowOpen(float part)
    {
        _open = _sprBack.Alpha = part;
        _lblMoney.Alpha = part * part * part;
        _sprBack.Width = float.Lerp(Collapsed, BackWidth, part);
        _sprBack.Object.X = part * ChipsWide / 2;
        _trChips.X = part * -BackWidth / 2;
    }

    private void Open(float to, float after = 0)
    {
        _opening?.Stop();
        _opening = Object.ValueTo(_open, to, OpenTime, ShowOpen).After(after).By(Curve.CubicInOut);
    }

    private void Land(Vector2 place, float seconds)
    {
        Object.MoveTo(place, seconds).By(Curve.SineOut);
        Open(1, after: seconds);
    }

    private void FlyOff(SceneObject target, float seconds, BlackJackSound sound)
    {
        const float fade = 0.15f;
        Play(sound);
        Object.FadeTo(0, fade).After(seconds - fade);
        Object.MoveTo(PlaceOf(target), seconds).By(Curve.SineOut).Then(() => Object.Destroy());
    }

    private IEnumerator<Wait> Scheduler_DoubleBet(long money, SceneObject player)
    {
        Open(0);
        yield return Wait.Seconds(OpenTime);

        Play(BlackJackSound.Bet);
        _sprDouble.Object.SetActive(true);
        _sprDouble.Object.WorldPosition = player.WorldPosition;
        _sprDouble.Object.MoveTo(_sprChip.Object.Position + Behind, 0.3f).By(Curve.SineOut);
        yield return Wait.Seconds(0.3);

        Write(money);
        Open(1, after: 0.3f);
    }

    private IEnumerator<Wait> Leave(SceneObject target, float seconds, BlackJackSound sound)
    {
        Play(BlackJackSound.ChipsMove);
        Open(0);
        yield return Wait.Seconds(0.5);

        FlyOff(target, seconds, sound);
    }

    private IEnumerator<Wait> Scheduler_Surrender(SceneObject target, float middle, bool isKept)
    {
        Land(new Vector2(middle + ((isKept ? -1 : 1) * ((Width / 2) + Gap)), 0), 0.3f);
        yield return Wait.Seconds(1.5);

        Open(0);
        yield return Wait.Seconds(isKept ? 0.3 : 0.6);

        FlyOff(target, isKept ? 0.3f : FlightTime, isKept ? BlackJackSound.MoneyBack : BlackJackSound.ChipsMove);
    }

    private IEnumerator<Wait> Scheduler_DealerAction(BlackJackChip bet, SceneObject player, float? middle)
    {
        Play(BlackJackSound.ChipsMove);
        if (middle is { } x)
        {
            bet.Object.MoveToX(x - (bet.Width / 2) - Gap, 0.3f).By(Curve.SineOut);
            Land(new Vector2(x + (Width / 2) + Gap, 0), FlightTime);
        }
        else
        {
            Land(Below, FlightTime);
        }

        yield return Wait.Seconds(1);

        Open(0);
        bet.Alive()?.Open(0);
        yield return Wait.Seconds(0.5);

        bet.Alive()?.FlyOff(player, FlightTime, BlackJackSound.Bet);
        yield return Wait.Seconds(0.5);

        FlyOff(player, FlightTime, BlackJackSound.Bet);
    }
}
