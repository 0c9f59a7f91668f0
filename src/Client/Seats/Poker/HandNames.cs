using System.Numerics;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Protocol.GameCommon;
using static Skivo.Client.Core.stOPTION_DATA;

namespace Skivo.Client.Seats.Poker;

/// <summary>The names of the player's hands: mine stand under my chips, others' on their plates once they are opened.</summary>
public sealed class HandNames : SeatPart
{
    private const string NoHand = "none";

    [Node] private readonly Label _objJokboHi;
    [Node] private readonly Label _objJokboLo;

    /// <summary>The name of the last high hand, "none" for one that was not shown.</summary>
    public string strJokboHi { get; private set; } = NoHand;

    /// <summary>The name of the last low hand, or that on the second board.</summary>
    public string strJokboLo { get; private set; } = "";

    /// <summary>The name that the winner's effect shows.</summary>
    public string curJokbo { get; private set; } = NoHand;

    /// <summary>The hand is run twice.</summary>
    public bool IsTwice { get; private set; }

    /// <summary>What another player's opened cards make, for his plate.</summary>
    internal string? Opened { get; set; }

    private User User => field ??= Object.Get<User>()!;

    /// <summary>Names the player's hand, unless it is not shown.</summary>
    public void SetJokboHi(uint hand, byte isShown)
    {
        Log.Info($"User::SetJokboHi dwPHHandHi:{hand}bJokboHi : {isShown}");
        if (isShown == 0)
        {
            strJokboHi = NoHand;
            return;
        }

        strJokboHi = App.GameManager.GetStringJokbo(hand, Seat.GameKind);
        SetJokboString(_objJokboHi, strJokboHi);
        if (!Seat.IsMe && !User.IsFold && User.Cards.Hand.Any(card => card.IsOpen))
        {
            Opened = HandText(strJokboHi);
            User.UserInfoBox_Update();
        }
    }

    /// <summary>Names the player's low hand, or that on the second board.</summary>
    public void SetJokboLo(uint hand)
    {
        strJokboLo = App.GameManager.GetStringJokbo(hand, Seat.GameKind);
        SetJokboString(_objJokboLo, strJokboLo);
    }

    /// <summary>Writes the name of one of my hands, as long as I have not folded.</summary>
    public void SetJokboString(Label label, string name)
    {
        if (Seat.IsMe && !User.IsFold)
        {
            curJokbo = name;
            label.Text = Half(label) + HandText(name);
            ShowHandNames(App.GameManager.GetOption(eGameOption.GAME_OPTION_SHOWRANKHAND));
        }
    }

    /// <summary>Whether a hand is run twice: the names for both boards stand side by side.</summary>
    public void SetRunitTwiceJokbo(bool isTwice)
    {
        IsTwice = isTwice;
        PlaceHandNames();
    }

    /// <summary>Shows or hides the names, as the player's option says.</summary>
    public void ShowHandNames(bool isShown)
    {
        foreach (var label in (ReadOnlySpan<Label>)[_objJokboHi, _objJokboLo])
        {
            label.Alpha = isShown && Seat.IsMe && !User.IsFold && label.Text.Length > 0 ? 1 : 0;
        }

        PlaceHandNames();
    }

    /// <summary>Takes the name of the hand that has won, 0 the high one or that on the first board, 1 the other; null when none was shown.</summary>
    internal string? Win(byte winType)
    {
        curJokbo = winType switch { 0 => strJokboHi, 1 => strJokboLo, _ => curJokbo };
        _objJokboHi.Color = _objJokboLo.Color = Stage.Resources.Styles.Color("brass-high");
        return curJokbo == NoHand ? null : HandText(curJokbo);
    }

    internal void Clear()
    {
        (strJokboHi, strJokboLo, curJokbo, Opened, IsTwice) = (NoHand, "", NoHand, null, false);
        _objJokboHi.Text = _objJokboLo.Text = "";
        _objJokboHi.Color = _objJokboLo.Color = Stage.Resources.Styles.Color("mint");
        ShowHandNames(false);
    }

    private string HandText(string name) => name.Length == 0 ? App.StringPack.GetString("STRING_PKHAND_TOP") : name;

    // At hi-lo both hands have the same names.
    private string Half(Label label) => Seat.GameKind != VLDefine.MD_CLIENTTYPE_SC_HL ? "" : label == _objJokboLo ? "↓ " : "↑ ";

    // One name stands under my chips; two share the whole line.
    private void PlaceHandNames()
    {
        const float line = -12, quarter = 61;
        Label[] shown = [.. new[] { _objJokboHi, _objJokboLo }.Where(label => label.Alpha > 0)];
        foreach (var (index, label) in shown.Index())
        {
            label.Size = new Vector2(shown.Length > 1 ? (2 * quarter) - 4 : 168, 15);
            label.Object.Position = new Vector2(shown.Length == 1 ? SeatPlate.BesideName : index == 0 ? -quarter : quarter, line);
        }

        Seat.Plate.Footnotes = shown.Length;
    }
}
