using System.Numerics;
using Skivo.Client.Art;
using Skivo.Client.Core;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Table.Chips;

/// <summary>An amount on the felt: a stack of chips and its number beside it. Nothing of it is seen while there is none.</summary>
public sealed partial class Chip : AppComponent
{
    // The middle of the lowest chip stands this far above the lower edge of a stack's picture.
    private const float Foot = 10;

    [Node] private readonly SceneObject _trMoney;
    [Node] private readonly Box _background;
    [Node] private readonly Label _txtMoney;
    [Node] private readonly Picture _sprChip;
    [Node(Optional = true)] private readonly Label? _txtPot;
    private Vector2 _posDefault;
    private int _gameKind;

    /// <summary>What the stack stands for.</summary>
    public eChipType _ChipType { get; set; }

    /// <summary>The side of the chips on which the number stands.</summary>
    public eChipAnchor _ChipAnchor { get; private set; }

    /// <summary>The amount, which may still be on its way.</summary>
    public long lMoney { get; private set; }

    /// <summary>The seat whose bet it is.</summary>
    public byte bServerSeatNum { get; set; }

    public int ServerID { get; private set; }

    /// <summary>The width of a pot with its number, while it is shown.</summary>
    internal float Width => _shown > 0 ? _background.Width : 0;

    /// <summary>Called when an amount comes into sight.</summary>
    internal Action? Appeared { get; set; }

    public void SetServerID(int serverId) => ServerID = serverId;

    public void SetChipType(eChipType type) => _ChipType = type;

    /// <summary>Names a pot.</summary>
    public void SetName(string key) => _txtPot?.Key = key;

    /// <summary>Sets where the stack stands at rest.</summary>
    public void SetDefaultPos(Vector2 position) => _posDefault = position;

    /// <summary>Shows an amount; none or less than none hides the stack.</summary>
    public void SetMoney(long money, int gameKind)
    {
        if (_changedAt != Stage.Now)
        {
            (_changedAt, _before) = (Stage.Now, _shown);
        }

        (lMoney, _gameKind) = (money, gameKind);
        if (money <= 0)
        {
            StopRoutine(nameof(IEShowLater));
            _heldUntil = 0;
        }

        if (Stage.Now >= _heldUntil)
        {
            Display(money);
        }
    }

    /// <summary>The picture of an amount's stack: its chips add up to the number that is shown, and have the club's colour at its tables.</summary>
    public string GetChipFileName(long money) => ChipStack.NameOf(
        ChipUnits.Shown(App.GameManager, money, _gameKind, ServerID),
        App.GameManager.FindBaseGameInfo(ServerID).eTableOption == Define.eTableOption.CLUB);

    /// <summary>Puts the stack to its place at once.</summary>
    public void SetInitPos()
    {
        _move?.Stop();
        Object.Position = _posDefault;
    }

    private void Display(long money)
    {
        var wasHidden = _shown <= 0 || _sprChip.Alpha < 1;
        _shown = money;
        _fade?.Stop();
        _sprChip.Alpha = _trMoney.Widget!.Alpha = money > 0 ? 1 : 0;
        if (money <= 0)
        {
            return;
        }

        var kind = Define.BITGAMETOURNA(_gameKind) ? Define.eMoneyType.MONEY_TOURNA : Define.IS_REAL_MONEY(ServerID);
        _txtMoney.Text = _ChipType == eChipType.TotMoney
            ? App.StringPack.GetString("GAME_POT") + App.GameManager.ToLabelMoney(money, kind)
            : App.GameManager.ToLabelMoney(money, kind, ServerID);
        _sprChip.Name = _ChipType == eChipType.TotMoney ? "" : GetChipFileName(money);
        _sprChip.FitToPicture();
        UpdateChipAnchor();
        if (wasHidden)
        {
            SetInitPos();
            _appearedAt = Stage.Now;
            Appeared?.Invoke();
        }
    }

    /// <summary>Puts the number beside the chips: to the left of them on the right half of the felt.</summary>
    private void UpdateChipAnchor()
    {
        var height = _sprChip.Height;
        if (_ChipType == eChipType.Normal)
        {
            const float gap = 23, padding = 9;
            _ChipAnchor = _posDefault.X > 0 ? eChipAnchor.eChipRight : eChipAnchor.eChipLeft;
            _background.Width = _txtMoney.Width + (2 * padding);
            _sprChip.Object.Position = new Vector2(0, (height / 2) - Foot);
            _trMoney.Position = new Vector2((gap + (_background.Width / 2)) * (_ChipAnchor == eChipAnchor.eChipRight ? -1 : 1), 2);
            return;
        }

        const float left = 6, chips = 38, between = 6, right = 14;
        var text = Math.Max(_txtMoney.Width, _txtPot?.Width ?? 0);
        _background.Width = left + chips + between + text + right;
        var edge = -_background.Width / 2;
        _trMoney.Position = Vector2.Zero;
        _sprChip.Object.Position = new Vector2(edge + left + (chips / 2), (height / 2) - 13);
        _txtMoney.Object.X = edge + left + chips + between;
        if (_txtPot != null)
        {
            _txtPot.Object.X = _txtMoney.Object.X;
        }
    }

    public enum eChipType
    {
        /// <summary>A seat's bet.</summary>
        Normal = 0,
        Pot = 1,

        /// <summary>The total of all pots: a number without chips.</summary>
        TotMoney = 2,
    }

    public enum eChipAnchor
    {
        eChipRight = 0,
        eChipLeft = 1,
    }
}
