using System.Numerics;
using Skivo.Client.Core;
using Skivo.Platform.Drawing.Text;
using Skivo.Platform.Motions;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;

namespace Skivo.Client.Table.Chips;

/// <summary>An amount that rises beside a seat when money is paid to it, and goes by itself.</summary>
public sealed class WinMoneyAni : AppComponent
{
    private const float LifeTime = 3, RiseTime = 0.4f, FadeTime = 0.3f, Rise = 40;

    // Other players' seats: towards the middle of the table, beside the plate or below it, but never on the pots.
    private const float TopRow = 180, Middle = 100, Beside = 84, Below = -68;

    // Beside the seats next to the top row it stands lower: two who share a pot may win long amounts.
    private const float SecondRow = 150, Lower = -34;

    // The dealer button lies inwards of a seat, at the lowest ones beside the plate: there the amount stands over it.
    private const float Outwards = 24, LastRow = -100, Higher = 22;

    [Node] private readonly MoneyLabel _lblMoney;
    private Vector2 _place;
    private bool _isLeaving;

    /// <summary>Chooses the place for a seat that stands there, seen from the middle of the table. Many cards leave no room beside it.</summary>
    public void Place(Vector2 seat, bool isMine, bool hasManyCards = false)
    {
        _lblMoney.Style = Stage.Resources.Styles.Get<TextStyle>(isMine ? "won-mine" : "won-small");
        var isBelow = !isMine && (hasManyCards || seat.Y > TopRow) && Math.Abs(seat.X) > Middle;
        _lblMoney.Pivot = new Vector2(isMine || isBelow ? 0.5f : seat.X < 0 ? 0 : 1, 0.5f);
        var side = seat.X < 0 ? 1 : -1;
        _place = isMine ? new Vector2(-seat.X, 119)
            : isBelow ? new Vector2(-side * Outwards, Below)
            : new Vector2(side * Beside, seat.Y > SecondRow ? Lower : seat.Y < LastRow ? Higher : 0);
    }

    /// <summary>Adds an amount to what is shown; nothing at all removes the label.</summary>
    public void SetMoney(long money, Define.eMoneyType kind, int serverId)
    {
        if (money <= 0)
        {
            Object.DestroyNow();
            return;
        }

        _lblMoney.Format = amount => "+" + App.GameManager.ToLabelMoney(amount, kind, serverId);
        var isFirst = _lblMoney.Money == 0;
        _lblMoney.Show(_lblMoney.Money + money, counts: !isFirst);
        if (isFirst)
        {
            Object.Position = _place - new Vector2(0, Rise);
            _lblMoney.Alpha = 0;
            Object.MoveTo(_place, RiseTime).By(Curve.BackOut);
            _lblMoney.Object.FadeTo(1, RiseTime / 2);
        }

        StopRoutine(nameof(IEVanishLater));
        StartRoutine(IEVanishLater());
    }

    /// <summary>Lets it fade.</summary>
    public void Vanish()
    {
        if (!_isLeaving)
        {
            _isLeaving = true;
            _lblMoney.Object.FadeTo(0, FadeTime);
            Object.Destroy(FadeTime);
        }
    }

    private IEnumerator<Wait> IEVanishLater()
    {
        yield return Wait.Seconds(LifeTime - FadeTime);
        Vanish();
    }
}
