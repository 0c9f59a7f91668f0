using Skivo.Client.Core.Lists;
using Skivo.Client.Core.Records;
using Skivo.Client.Lobby;
using Skivo.Client.Table;
using Skivo.Platform.Scene;
using Skivo.Protocol;
using static Skivo.Client.Core.Define;
using static Skivo.Client.Web.WebApiManager;

namespace Skivo.Client.Store.Offers;

/// <summary>Begins and ends the offers that go by the clock. It stands on the root of the lobby and of the game scene.</summary>
public sealed class PaymentScenario : AppComponent, ILobbyPart, IGameScenePart
{
    private DateTimeOffset _nextChange = DateTimeOffset.MaxValue;

    /// <summary>The offers have changed, or the scene has opened.</summary>
    public void ChangeScenarioEvent()
    {
        var lobby = App.LobbyManager;
        _nextChange = lobby.IsCurrnetSaleFlag(eGameSale_Levelup) ? lobby._dateLimitTimeLevelUp : DateTimeOffset.MaxValue;
        if (_nextChange <= Stage.Clock.GetUtcNow())
        {
            // That is a change too, which leads here again.
            lobby.DelUserSaleFlag(eGameSale_Levelup);
            return;
        }

        if (lobby.IsCurrnetSaleFlag(eGameSale_Tourna))
        {
            lobby.RegisterEventTournaTime();
            _nextChange = lobby.EventTournaMoments().Append(_nextChange).Min();
            if (lobby._iTournaEventState == LobbyManager.TOURNA_READY)
            {
                ApiReqScenarioItem();
            }
        }

        Object.GetBelow<IOfferKey>(includeHidden: true)?.ShowOffer();
    }

    // Any message may have changed the list of tournaments.
    void ILobbyListener.OnLobbyPacket(int serverId, ZN_PK_HEADER message)
    {
        if (App.LobbyManager.IsCurrnetSaleFlag(eGameSale_Tourna))
        {
            _nextChange = DateTimeOffset.MinValue;
        }
    }

    protected override void Started() => StartRoutine(Process_Event());

    // The clock is looked at, since a wait of the whole length would stand still while the machine sleeps.
    private IEnumerator<Wait> Process_Event()
    {
        while (true)
        {
            yield return Wait.Seconds(1);
            if (_nextChange <= Stage.Clock.GetUtcNow())
            {
                ChangeScenarioEvent();
            }
        }
    }

    private void ApiReqScenarioItem() => App.WebApiManager.AskOffer(this, SalesType.Tournament).OneAtATime(SalesType.Tournament).Then(
        reply =>
        {
            App.LobbyManager._TournaEventSaleInfo = ScenarioItemInfo.Read(reply);
            ChangeTournaState(LobbyManager.TOURNA_EVENT);
        },
        _ => ChangeTournaState(LobbyManager.TOURNA_END));

    private void ChangeTournaState(int state)
    {
        App.LobbyManager._iTournaEventState = state;
        Object.Send(nameof(ChangeScenarioEvent));
    }
}
