using Skivo.Client.Shell;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Protocol.Lobby;
using static Skivo.Protocol.Lobby.LMCS_SportsPurchaseReq.ePick;

namespace Skivo.Client.Events.Sports;

/// <summary>Shows a bet once more, with the odds as they move, and sends exactly what it shows.</summary>
public sealed class SportsConfirm : PopupBase
{
    // So long new odds must have been there before a click agrees to them.
    private const double ReadingTime = 0.5;

    [Node] private readonly MatchCard _card;
    [Node] private readonly Label _lblPick, _lblOdds, _lblStake, _lblPossible;

    private SportsPick _pick;
    private ushort _wOdds;
    private long _lStake;
    private double _changed = double.NegativeInfinity;

    // The purchase message divides first.
    private long Possible => _lStake / 100 * _wOdds;

    public void SetInfo(MS_SportsEventInfo info, SportsSide bPick, long lStake)
    {
        (_pick, _wOdds, _lStake) = (new SportsPick(info.nEventNo, bPick), info.wOdds[(int)bPick], lStake);
        _card.Show(info);
        (_lblPick.Text, _lblStake.Text) = (SportsText.Side(App, info, bPick), App.GameManager.ToLabelMoney(_lStake));
        ShowOdds();
    }

    /// <summary>The odds of a match have moved.</summary>
    public void OnChagneOdds(int eventNo, ushort[] wNewOdds)
    {
        if (eventNo == _pick.EventNo && wNewOdds[(int)_pick.Side] != _wOdds)
        {
            (_wOdds, _changed) = (wNewOdds[(int)_pick.Side], Stage.Now);
            ShowOdds();
            SportsText.PointAt(_lblOdds);
        }
    }

    private void ShowOdds() => (_lblOdds.Text, _lblPossible.Text) = (SportsText.Odds(_wOdds), App.GameManager.ToLabelMoney(Possible));

    private void OnClickOK()
    {
        if (IsOpen && Stage.Now - _changed >= ReadingTime)
        {
            var side = _pick.Side switch { SportsSide.Home => ePT_Home, SportsSide.Away => ePT_Away, _ => ePT_Tie };
            App.SendPacketManager.Send_LMCS_SportsPurchaseReq(_pick.EventNo, side, _wOdds, _lStake, Possible);
            ImmediateClosePopup();
        }
    }
}
