using static Skivo.Protocol.Lobby.VLDefineMC;
using static Skivo.Protocol.Lobby.VLDefineMC.eSportEvent_State;

namespace Skivo.House.Sports;

/// <summary>A match of the programme with its whole course, which is settled when it is announced.</summary>
internal sealed class Fixture(Match match, DateTimeOffset opens, Chances chances, Random random)
{
    private static readonly TimeSpan Length = TimeSpan.FromMinutes(3);

    private readonly (double Moment, bool IsHome)[] _goals = [.. chances.Play(random)];

    /// <summary>How long after its kick-off a match leaves the list.</summary>
    public static TimeSpan Life { get; } = Length + TimeSpan.FromMinutes(3);

    public Match Match => match;

    public Chances Chances => chances;

    /// <summary>When its odds have moved last.</summary>
    public DateTimeOffset QuotedAt { get; set; }

    /// <summary>It takes no bets before that.</summary>
    public DateTimeOffset PausedUntil { get; set; }

    public eSportEvent_State StateAt(DateTimeOffset now) =>
        now >= match.KickOff + Length ? eES_EventEnd
        : now >= match.KickOff ? eES_PurchaseEnd
        : now < opens ? eES_PurchaseWait
        : now < PausedUntil ? eES_PurchaseStop
        : eES_Purchased;

    public (byte Home, byte Away) ScoreAt(DateTimeOffset now)
    {
        var played = (now - match.KickOff) / Length;
        return (Goals(isHome: true), Goals(isHome: false));

        byte Goals(bool isHome) => (byte)_goals.Count(goal => goal.IsHome == isHome && goal.Moment < played);
    }
}
