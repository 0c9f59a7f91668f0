using System.Globalization;
using Skivo.Protocol;
using Skivo.Protocol.Lobby;
using static Skivo.Protocol.Lobby.VLDefineMC;

namespace Skivo.Client.Table;

/// <summary>How a bet on a match has ended.</summary>
public static partial class LobbyAnswers
{
    /// <summary>The key of the text that says why an event in that state takes no bets, if there is one.</summary>
    public static string? WhyNoBets(eSportEvent_State state) => state switch
    {
        eSportEvent_State.eES_PurchaseWait => "LOBBY_SPORTS_ERROR_FAIL",
        eSportEvent_State.eES_PurchaseEnd => "LOBBY_SPORTS_ERROR_END",
        eSportEvent_State.eES_EventEnd => "LOBBY_SPORTS_ERROR_FINISH",
        eSportEvent_State.eES_PurchaseStop => "LOBBY_SPORTS_ERROR_SUSPENED",
        _ => null,
    };

    private static void TakeSports(App app, ZN_PK_HEADER message)
    {
        switch (message)
        {
            case LMSC_EventNotice { bEventType: LMSC_EventNotice.eEvent.eEvent_Sports } notice:
                app.LobbyManager.isSportsEvent = notice.bSwitch == 1;
                break;
            case LMSC_SportsPurchaseRes { nResult: LMSC_SportsPurchaseRes.Accepted } answer:
                Tell(app, "LOBBY_SPORTS_PURCHASE_SUCCESS");
                if (WhyNoBets(answer.bEventState) is { } key)
                {
                    Tell(app, key);
                }

                break;

            // Changed odds speak for themselves.
            case LMSC_SportsPurchaseRes { nResult: not LMSC_SportsPurchaseRes.OddsChanged and var code }:
                Tell(app, "LOBBY_SPORTS_ERROR_" + (code is -119 or (>= -12 and <= -2) ? Math.Abs(code) : 1).ToString(CultureInfo.InvariantCulture));
                break;
        }
    }
}
