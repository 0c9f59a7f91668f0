using Skivo.Protocol.Ofc;

namespace Skivo.House.Games.OpenFace;

/// <summary>Cards that a player has been dealt and has to place.</summary>
/// <param name="id">What his answers have to repeat.</param>
/// <param name="begins">When he sees them.</param>
internal sealed class Request(uint id, byte[] cards, DateTimeOffset begins)
{
    public const int TurnSeconds = 30, FantasySeconds = 90;

    public uint Id => id;

    public byte[] Cards => cards;

    public bool IsFantasy => cards.Length > VLDefineOFC.OFC_MAX_HCARD;

    public int Seconds => IsFantasy ? FantasySeconds : TurnSeconds;

    public DateTimeOffset Ends => begins.AddSeconds(Seconds);

    /// <summary>Where each card lies for now: on a slot, counted from 1, or at 0 in the hand.</summary>
    public byte[] Positions { get; set; } = new byte[cards.Length];

    /// <summary>The others are about to see the positions.</summary>
    public bool IsShownSoon { get; set; }

    /// <summary>Never 0, with which a client would play its next cards by itself.</summary>
    public ushort SecondsLeft(DateTimeOffset now) => (ushort)Math.Clamp((Ends - now).TotalSeconds, 1, Seconds);
}
