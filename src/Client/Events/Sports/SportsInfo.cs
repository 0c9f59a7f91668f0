using System.Numerics;
using Skivo.Client.Core.Lists;
using Skivo.Client.Shell;
using Skivo.Client.Table;
using Skivo.Platform.Motions;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Events.Sports;

/// <summary>The bet panel: the picked side with its odds, the stake, and what it can win.</summary>
public sealed class SportsInfo : AppComponent
{
    private const int HighestDefault = 2;
    private const float IdlePicker = 0.3f;

    [Node] private readonly SceneObject trPick, trNoPick, _winnings;
    [Node] private readonly MatchCard _card;
    [Node] private readonly Label _lblPick, _lblOdds, _lblStake, _lblPossible, _lblClosed;
    [Node] private readonly Button sprStakeMoneySelect, _btnPuchase;

    private int _bSelectStake;
    private bool _hasChosenStake;

    public SportsPick? Pick { get; private set; }

    private MS_SportsEventInfo? _info => Pick is { } pick ? App.DataHelper.Find<SportsMatchList>()?.Find(pick.EventNo)?.msEventInfo : null;

    private List<long> _listStake => (Pick is { } pick ? App.DataHelper.Find<SportsStakeList>()?.GetStakeList(pick.EventNo) : null) ?? [];

    private long _lStake => _listStake.ElementAtOrDefault(_bSelectStake);

    private long Chips => App.DataHelper.Find<MS_DBLoginInfo4>()?.n64TotalAccount ?? 0;

    /// <summary>Shows a pick. The stake that the player has chosen holds for all sides of its event.</summary>
    public void SetInfo(SportsPick pick)
    {
        _hasChosenStake &= pick.EventNo == Pick?.EventNo;
        Pick = pick;
        EndPulse();
        UpdateStakeRange();
    }

    /// <summary>Empties the panel.</summary>
    public void OnClickUnPick()
    {
        Pick = null;
        UpdateInfo();
    }

    /// <summary>Unless the player has chosen a stake: the highest of the first three that is below his chips, or else the highest of them.</summary>
    public void UpdateStakeRange()
    {
        if (!_hasChosenStake)
        {
            var last = Math.Min(HighestDefault, _listStake.Count - 1);
            _bSelectStake = _listStake.FindLastIndex(last, stake => stake < Chips) is >= 0 and var below ? below : last;
        }

        UpdateInfo();
    }

    /// <summary>Shows the pick as its event and the player's chips stand now. It ends with its event.</summary>
    public void UpdateInfo()
    {
        var info = _info;
        Pick = info == null ? null : Pick;
        trPick.SetActive(Pick != null);
        trNoPick.SetActive(Pick == null);
        if (info == null || Pick is not { Side: var side })
        {
            ShowStake(odds: 0, whyClosed: null);
            return;
        }

        _card.Show(info);
        (_lblPick.Text, _lblOdds.Text) = (SportsText.Side(App, info, side), SportsText.Odds(info.wOdds[(int)side]));
        var state = info.StateNow(Stage.Clock);
        ShowStake(info.wOdds[(int)side], state == VLDefineMC.eSportEvent_State.eES_Purchased ? null : LobbyAnswers.WhyNoBets(state) ?? "LOBBY_SPORTS_ERROR_FAIL");
    }

    /// <summary>Draws the eye to the odds that have kept a bet from being placed.</summary>
    public void PointAtOdds(int eventNo)
    {
        if (eventNo == Pick?.EventNo && _lblOdds.Object.IsActive)
        {
            SportsText.PointAt(_lblOdds);
        }
    }

    protected override void BecameInactive() => EndPulse();

    // Odds that are hidden while they shrink would keep their size.
    private void EndPulse()
    {
        _lblOdds.Object.StopTweens();
        _lblOdds.Object.Scale = Vector2.One;
    }

    private void ShowStake(ushort odds, string? whyClosed)
    {
        var (hasStakes, stake, styles) = (_listStake.Count > 0, _lStake, Stage.Resources.Styles);
        (_lblStake.Text, _lblStake.Color) = (App.GameManager.ToLabelMoney(stake), styles.Color(stake > Chips ? "error" : "cream"));
        (_lblPossible.Text, _lblPossible.Color) = (App.GameManager.ToLabelMoney(stake * odds / 100), styles.Color(hasStakes ? "brass-text" : "haze"));
        (sprStakeMoneySelect.IsEnabled, sprStakeMoneySelect.Object.Parent!.Widget!.Alpha) = (hasStakes, hasStakes ? 1 : IdlePicker);
        _winnings.SetActive(whyClosed == null);
        _lblClosed.Text = whyClosed == null ? "" : App.StringPack.GetString(whyClosed);
        _btnPuchase.IsEnabled = hasStakes && stake <= Chips && whyClosed == null;
    }

    private void OnClickStake() =>
        App.PopupManager.CreatePopup_ScrollList(Object, [.. _listStake.Select(stake => App.GameManager.ToLabelMoney(stake))], _bSelectStake, sprStakeMoneySelect);

    private void EvtPopupScroll_SelectItem(byte index)
    {
        (_bSelectStake, _hasChosenStake) = (index, true);
        UpdateInfo();
    }

    private void OnClickPuchase()
    {
        if (_info is { } info && Pick is { } pick)
        {
            App.PopupManager.CreatePopup<SportsConfirm>(PopupManager.Popup_Type.SportsConfirmPopup).SetInfo(info, pick.Side, _lStake);
        }
    }
}
