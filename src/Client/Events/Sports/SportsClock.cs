using Skivo.Protocol.Lobby;
using static Skivo.Protocol.Lobby.VLDefineMC;
using static Skivo.Protocol.Lobby.VLDefineMC.eSportEvent_State;

namespace Skivo.Client.Events.Sports;

/// <summary>An event by the server's clock. The device's time counts in whole seconds, so that all rows step together.</summary>
internal static class SportsClock
{
    // A routine's wait begins when the one before was due, a little before now: without this it would end just before the step.
    private const double Margin = 0.1;

    /// <summary>The time until the kick-off; negative after it.</summary>
    public static TimeSpan TimeLeft(this MS_SportsEventInfo info, TimeProvider clock) =>
        TimeSpan.FromSeconds(info.tMatchDate - clock.GetUtcNow().ToUnixTimeSeconds()) - TimeSpan.FromTicks(info.lDBGapTime);

    /// <summary>The state to show: a match runs from its kick-off on, whether the server has said so or not.</summary>
    public static eSportEvent_State StateNow(this MS_SportsEventInfo info, TimeProvider clock) =>
        info.bEventState is not (eES_EventEnd or eES_ViewEnd) && info.TimeLeft(clock) < TimeSpan.Zero ? eES_PurchaseEnd : info.bEventState;

    /// <summary>The seconds until what is shown has stepped on.</summary>
    public static double UntilNextSecond(TimeProvider clock) => ((1000 - clock.GetUtcNow().Millisecond) / 1000.0) + Margin;
}
