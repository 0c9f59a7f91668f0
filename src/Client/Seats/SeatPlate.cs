using System.Numerics;
using Skivo.Client.Core;
using Skivo.Client.Table.Chips;
using Skivo.Platform.Drawing;
using Skivo.Platform.Drawing.Text;
using Skivo.Platform.Motions;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Seats;

/// <summary>The plate under the photo: the player's name, and his chips or what goes on with him.</summary>
public sealed class SeatPlate : SeatPart
{
    /// <summary>On a plate of one line, the middle of what stands beside the name.</summary>
    public const float BesideName = 42;

    // From this height on a plate has large figures.
    private const float Large = 50;

    [Node] private readonly SceneObject _trInfoArea;
    [Node] private readonly Box _objInfoBG;
    [Node] private readonly SceneObject _divider;
    [Node] private readonly Label _labelName;
    [Node] private readonly MoneyLabel _labelChip;
    [Node] private readonly Label _lblStateText;

    /// <summary>Whether it says that a player waits for the next hand.</summary>
    public bool TellsReady { get; set; } = true;

    /// <summary>What the game says about the player.</summary>
    public SeatStatus Status
    {
        get;
        set
        {
            field = value;
            UserInfoBox_Update();
        }
    }

    /// <summary>On a plate of one line the chips make room for a note under them; for two notes the name does so too.</summary>
    public int Footnotes
    {
        get;
        set
        {
            field = value;
            PlaceLine();
        }
    }

    /// <summary>Draws the eye to the plate, as a phone would hum.</summary>
    public void Shake() =>
        _trInfoArea.ValueTo(0, 1, 0.4f, part => _trInfoArea.X = 5 * (1 - part) * MathF.Sin(part * 8 * MathF.PI)).By(Curve.Linear);

    protected override void Created() => _labelChip.Format = amount => App.GameManager.ToLabelMoney(amount, Seat.MoneyType, Seat.ServerID);

    protected internal override void OnSeated()
    {
        _labelName.Text = Seat.getEvtUserName;
        _labelChip.Show(Seat.lUserMoney, counts: false);
    }

    protected internal override void OnEmptied()
    {
        OnSeated();
        Status = default;
    }

    protected internal override void OnMoney() => _labelChip.Show(Seat.lUserMoney);

    protected internal override void OnState() => UserInfoBox_Update();

    protected internal override void OnShape()
    {
        var (shape, styles) = (Seat.Shape, Stage.Resources.Styles);
        var (width, isLarge) = (shape.PlateSize.X, shape.PlateSize.Y >= Large);
        _trInfoArea.Y = shape.PlateY;
        _objInfoBG.Size = shape.PlateSize;
        _divider.SetActive(shape.IsOneLine);
        _labelName.Style = styles.Get<TextStyle>(shape.IsOneLine ? "seat-own-name" : "seat-name");
        _labelName.Size = shape.IsOneLine ? new Vector2(78, 18) : new Vector2(width - 12, 15);
        _labelChip.Style = _lblStateText.Style = styles.Get<TextStyle>(isLarge ? "amount" : "value");
        _labelChip.Size = _lblStateText.Size = new Vector2(shape.IsOneLine ? 160 : width - 8, isLarge ? 24 : 20);
        PlaceLine();
        UserInfoBox_Update();
    }

    private void PlaceLine()
    {
        const float raised = 7.5f;
        var (isOneLine, isWide) = (Seat.Shape.IsOneLine, Footnotes > 1);
        _labelName.Object.Position = isOneLine ? new Vector2(-86, isWide ? raised : 0) : new Vector2(0, Seat.Shape.PlateSize.Y >= Large ? 12.5f : 10.5f);
        _labelChip.Object.Position = _lblStateText.Object.Position = isOneLine ? new Vector2(BesideName, Footnotes > 0 ? raised : 0) : new Vector2(0, -7);
        _divider.Widget!.Height = isWide ? 18 : 26;
        _divider.Y = isWide ? raised : 0;
    }

    private void UserInfoBox_Update()
    {
        var (text, color) = StateText();
        _lblStateText.Text = text ?? "";
        _lblStateText.Alpha = text == null ? 0 : 1;
        _labelChip.Alpha = text == null ? 1 : 0;

        var styles = Stage.Resources.Styles;
        var (isWinner, isLow) = (Has(SeatMood.Winner), Has(SeatMood.Low) || Seat.IsAway);
        _objInfoBG.Style = styles.Get<BoxStyle>(isWinner ? "seat-winner" : Has(SeatMood.Allin) ? "seat-allin" : isLow ? "seat-low" : "plate");
        _labelName.Color = styles.Color(isLow ? "haze" : Seat.Shape.IsOneLine ? "cream" : "seat-name");
        _labelChip.Color = styles.Color(isWinner ? "brass-high" : isLow ? "seat-low" : "cream");
        _lblStateText.Color = styles.Color(isWinner ? "brass-high" : color);
        Seat.Photo.Dim(isLow);
    }

    private bool Has(SeatMood mood) => (Status.Mood & mood) != 0;

    private (string? Text, string Color) StateText()
    {
        const string quiet = "seat-low";
        var texts = App.StringPack;
        if (Seat.IsAway)
        {
            // A tournament plays on for players who are away.
            return (Define.BITGAMETOURNA(Seat.GameKind) && !Seat.IsMe ? null : texts.GetString("USER_STATE_AWAY"), quiet);
        }

        return Seat.IsReady && TellsReady ? (texts.GetString("USER_STATE_READY"), quiet)
            : Seat.Clock.IsLocked && !Status.IsUrgent ? (texts.GetString("USER_STATE_RECONNECTING"), "berry-edge")
            : Status.Text == null ? (null, quiet)
            : (Status.Text, Status.Color);
    }
}
