/*
 * Lays out and paints the seat's plate. SetMeAndEnermy and ResetPosUserInfo set sizes and places,
 * which differ between my seat and the others. UserInfoBox_Update does the painting: it derives
 * text, colours and styles from _dwBoxState, the fold, the winner flag and the bets, so code that
 * changes one of these must call it afterwards. StateText picks the one line that may stand in
 * place of the chips.
 */
using System.Globalization;
using System.Numerics;
using Skivo.Client.Core;
using Skivo.Client.Table.Chips;
using Skivo.Platform.Drawing;
using Skivo.Platform.Drawing.Text;
using Skivo.Platform.Effects;
using Skivo.Platform.Motions;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Protocol.GameCommon;
using SkiaSharp;

namespace Skivo.Client.Seats;

/// <summary>How the seat looks: mine is larger, others have their picture to the left or right, and the plate tells what goes on.</summary>
public sealed partial class User
{
    // The middle of my seat, which stands in front of the table; stud hands need more room on its right.
    private static readonly Vector2 OwnSeat = new(0, -265), OwnStudSeat = new(-56, -265);

    private const float OwnPhotoScale = 72f / 56, OtherPhotoX = 46, OtherPhotoY = 23, GradeX = 24;

    [Node] private readonly SceneObject _trSeat;
    [Node] private readonly SceneObject _trPhotoArea;
    [Node] private readonly SceneObject _trInfoArea;
    [Node] private readonly TextureView _texImage;
    [Node] private readonly Picture _sprGradeMark;
    [Node] private readonly Picture _sprCrown;
    [Node] private readonly Box _objInfoBG;
    [Node] private readonly Box _objInfoBGMe;
    [Node] private readonly Label _labelName;
    [Node] private readonly MoneyLabel _labelChip;
    [Node] private readonly Label _lblStateText;
    [Node] private readonly SceneObject _trClock;
    [Node] private readonly Effect _objReCharge;
    /// <summary>
    /// Flags that can be set side by side; StateText decides which of them is shown.
    /// </summary>
    private eInfoState _dwBoxState;
    private float _fInsuranceWinRate;
    /// <summary>
    /// Shown in place of the chips, until SetPanMoney gets a different amount.
    /// </summary>
    private string _handName = "";
    private string _winnerLine = "";
    private byte _bAwayIcon;
    private bool _isWinner;

    private Vector2 OwnPlace => bMaxCardCnt > 4 ? OwnStudSeat : OwnSeat;

    /// <summary>
    /// The bet alone is not enough: a player who still has chips, or gets some back, is not marked.
    /// StateClear keeps _BetState, so the mark outlasts the betting round.
    /// </summary>
    private bool IsAllin => IsPlaying && !IsFold && lUserMoney <= 0 && (_BetState & (VLDefine.MD_BTN_ALLIN_CALL | VLDefine.MD_BTN_ALLIN_RAISE)) != 0;

    /// <summary>Shows the player's chips.</summary>
    public void SetPanMoney(long money) => SetPanMoney(money, counts: true);

    public void SetName(string name) => _labelName.Text = name;

    public void EvtUser_SetAwayIcon(byte icon)
    {
        _bAwayIcon = icon;
        UpdateState();
    }

    /// <summary>Shows that the player has bought chips.</summary>
    public void SetReCharge() => _objReCharge.Play("animation", end: _objReCharge.Clear);

    /// <summary>Reads from the seat's state whether the player is away or ready.</summary>
    public void UpdateState()
    {
        Set(eInfoState.eBoxState_Sitout, (UserData.dwSeatState & VLDefine.MD_ST_SITOUT) != 0);
        // Ready needs exactly these two flags; any further one in the seat's state makes it false.
        // Away, above, looks at its own bit only.
        Set(eInfoState.eBoxState_Ready, UserData.dwSeatState == (VLDefine.MD_ST_SITDOWN | VLDefine.MD_ST_PLAY_RESERVE));
        UserInfoBox_Update();
    }

    /// <summary>Draws the plate anew: state, chips and colours.</summary>
    public void UserInfoBox_Update()
    {
        var (text, color) = StateText();
        if (_dwBoxState.HasFlag(eInfoState.eBoxState_Ready))
        {
            HideBet();
        }

        // Text and chips share one place on the plate, so just one of them may be visible; an
        // empty text brings the chips back.
        _lblStateText.Text = text;
        _lblStateText.Alpha = text.Length > 0 ? 1 : 0;
        _labelChip.Alpha = text.Length > 0 ? 0 : 1;

        var styles = Stage.Resources.Styles;
        var isLow = IsFold || _dwBoxState.HasFlag(eInfoState.eBoxState_Sitout);
        // The first match wins: a winner who is all-in looks like a winner, and the low style is
        // left for those who folded or are away.
        var style = _isWinner ? "seat-winner" : IsAllin ? "seat-allin" : isLow ? "seat-low" : "plate";
        // Both plates are styled, though SetMeAndEnermy shows only one, so the look is right
        // whichever is active.
        _objInfoBG.Style = _objInfoBGMe.Style = styles.Get<BoxStyle>(style);
        _labelName.Color = styles.Color(isLow ? "haze" : IsMe ? "cream" : "seat-name");
        _objJokboHi.Color = _objJokboLo.Color = styles.Color(_isWinner ? "brass-high" : "mint");
        _labelChip.Color = styles.Color(_isWinner ? "brass-high" : isLow ? "seat-low" : "cream");
        _lblStateText.Color = _isWinner ? styles.Color("brass-high") : color;
        _texImage.IsGrey = isLow;
        _texImage.Alpha = isLow ? 0.6f : 1;
        _sprCrown.Alpha = _isWinner ? 1 : 0;
        _sprWinnerRing.Alpha = _isWinner ? 1 : 0;
    }

    /// <summary>Puts picture, cards and mark to their sides.</summary>
    public void ResetPosUserInfo()
    {
        Object.Widget!.Size = IsMe ? new Vector2(256, 158) : new Vector2(152, 102);
        // -1 is left and 1 is right. For another player on the right the picture stands at 46 and
        // the grade mark at 24, while the bet bar goes to the other side, at -30. My own seat
        // counts as left, which matters only for the grade mark here.
        var side = eStandPoint == ePHOTOSTAND_POINT.ePHOTOSTANDPOINT_L || IsMe ? -1 : 1;
        _trPhotoArea.Position = IsMe ? new Vector2(-88, 11) : new Vector2(side * OtherPhotoX, OtherPhotoY);
        _trPhotoArea.Scale = new Vector2(IsMe ? OwnPhotoScale : 1);
        _sprGradeMark.Object.X = side * GradeX;
        _objBetStateBar.Position = IsMe ? new Vector2(-88, 55) : new Vector2(-side * 30, 4);
        // On my seat the clock shares its place with the bet bar. SetBet ends the turn before it
        // shows the bar, and SetTurn hides the bar unless the player is away or ready.
        _trClock.Position = IsMe ? new Vector2(-88, 55) : new Vector2(side * OtherPhotoX, 44);
        _sprCrown.Object.Rotation = 8;
        PlaceCards();
    }

    /// <summary>Changes between my own seat and another player's.</summary>
    public void SetMeAndEnermy(bool isMe)
    {
        var styles = Stage.Resources.Styles;
        _trInfoArea.Y = isMe ? -54 : -26;
        _objInfoBG.Object.SetActive(!isMe);
        _objInfoBGMe.Object.SetActive(isMe);
        _labelName.Style = styles.Get<TextStyle>(isMe ? "seat-own-name" : "seat-name");
        _labelChip.Style = _lblStateText.Style = styles.Get<TextStyle>(isMe ? "amount" : "value");
        _labelName.Size = isMe ? new Vector2(78, 18) : new Vector2(140, 15);
        _labelName.Object.Position = isMe ? new Vector2(-86, 0) : new Vector2(0, 10.5f);
        _labelChip.Size = _lblStateText.Size = isMe ? new Vector2(160, 24) : new Vector2(144, 20);
        // PlaceStack and ResetPosUserInfo read IsMe and not the argument, so IsMe must already
        // have the same value when this method is called.
        PlaceStack();
        ResetPosUserInfo();
    }

    // Without a hand's name under it, my own stack stands in the middle of the plate.
    private void PlaceStack()
    {
        // The names count as shown while either alpha is above 0, so whoever changes these alphas
        // has to call this again, as SetUserFold does.
        var isNamed = IsMe && (_objJokboHi.Alpha > 0 || _objJokboLo.Alpha > 0);
        _labelChip.Object.Position = _lblStateText.Object.Position = IsMe ? new Vector2(42, isNamed ? 7.5f : 0) : new Vector2(0, -7);
    }

    private void SetPanMoney(long money, bool counts)
    {
        // A hand's name would cover the chips, so a changed amount takes it away; the same amount
        // again leaves it standing.
        if (money != lUserMoney)
        {
            _handName = "";
        }

        lUserMoney = money;
        _labelChip.Format = amount => App.GameManager.ToLabelMoney(amount, MoneyType, ServerID);
        _labelChip.Show(money, counts);
        UserInfoBox_Update();
    }

    /// <summary>
    /// Changes the bit without drawing, so that UpdateState can set two and draw once. Change is
    /// the way that also draws.
    /// </summary>
    private void Set(eInfoState bit, bool isSet) => _dwBoxState = isSet ? _dwBoxState | bit : _dwBoxState & ~bit;

    /// <summary>
    /// Gives the line for the plate by rank, from being away down to all-in; the first that applies
    /// hides the rest. An empty text means that the chips are shown.
    /// </summary>
    private (string Text, SKColor Color) StateText()
    {
        var (styles, texts) = (Stage.Resources.Styles, App.StringPack);
        var quiet = styles.Color("seat-low");
        // In a tournament another player who is away gets an empty text at once: his chips stay
        // visible, the plate is still dimmed, and no later state is looked at.
        if (_dwBoxState.HasFlag(eInfoState.eBoxState_Sitout))
        {
            // A tournament plays on for players who are away.
            return Define.BITGAMETOURNA(GameKind) && !IsMe ? ("", quiet) : (texts.GetString("USER_STATE_AWAY"), quiet);
        }

        if (_dwBoxState.HasFlag(eInfoState.eBoxState_Ready))
        {
            return (texts.GetString("USER_STATE_READY"), quiet);
        }

        if (_dwBoxState.HasFlag(eInfoState.eBoxState_Insurancing))
        {
            return (texts.GetString("USER_STATE_INSURANCING"), quiet);
        }

        if (_dwBoxState.HasFlag(eInfoState.eBoxState_Insurance))
        {
            return (texts.GetString("STRING_INSURANCE"), quiet);
        }

        if (_dwBoxState.HasFlag(eInfoState.eBoxState_WinRate))
        {
            // A rate of 0.4567 reads 45.67%. A chance of 0 is shown as 0.00%, since only a rate
            // below 0 clears the bit.
            return (string.Create(CultureInfo.InvariantCulture, $"{_fInsuranceWinRate * 100:F2}%"), styles.Color("brass"));
        }

        if (_dwBoxState.HasFlag(eInfoState.eBoxState_Lock))
        {
            return (texts.GetString("USER_STATE_RECONNECTING"), styles.Color("berry-edge"));
        }

        // The winner's line goes before the hand's name, and both before the all-in mark, so an
        // all-in player's hand can be read once it is known.
        return _winnerLine.Length > 0 ? (_winnerLine, styles.Color("brass-high"))
            : _handName.Length > 0 ? (_handName, styles.Color("cream"))
            : IsAllin ? (texts.GetString("STRING_STATIC_ALLIN"), styles.Color("error"))
            : ("", quiet);
    }
}
