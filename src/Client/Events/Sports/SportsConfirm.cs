using Skivo.Client.Shell;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Protocol.Lobby;
using static Skivo.Protocol.Lobby.LMCS_SportsPurchaseReq.ePick;

namespace Skivo.Client.Events.Sports;

/// <summary>Shows a bet once more, and sends exactly what it shows: if the odds have moved meanwhile, the server refuses it.</summary>
public sealed class SportsConfirm : PopupBase
{
    [Node] private readonly MatchCard _card;
    [Node] private readonly Label _lblPick, _lblOdds, _lblStake, _lblPossible;

    private SportsPick _pick;
    private ushort _wOdds;
    private long _lStake;

    // The purchase message divides first.
    private long Possible => _lStake / 100 * _wOdds;

    public void SetInfo(MS_SportsEventInfo info, SportsSide bPick, long lStake)
    {
        (_pick, _wOdds, _lStake) = (new SportsPick(info.nEventNo, bPick), info.wOdds[(int)bPick], lStake);
        _card.Show(info);
        (_lblPick.Text, _lblOdds.Text) = (SportsText.Side(App, info, bPick), SportsText.Odds(_wOdds));
        (_lblStake.Text, _lblPossible.Text) = (App.GameManager.ToLabelMoney(_lStake), App.GameManager.ToLabelMoney(Possible));
    }

    private void OnClickOK()
    {
        if (IsOpen)
        {
            var side = _pick.Side switch { SportsSide.Home => ePT_Home, SportsSide.Away => ePT_Away, _ => ePT_Tie };
            App.SendPacketManager.Send_LMCS_SportsPurchaseReq(_pick.EventNo, side, _wOdds, _lStake, Possible);
            ImmediateClosePopup();
        }
    }
}
