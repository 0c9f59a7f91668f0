using Skivo.Protocol;

namespace Skivo.House.Net;

/// <summary>Lets a test make the lines of a port as bad as real ones can be.</summary>
public sealed class LineScript
{
    private int _spoiled;

    /// <summary>Connections are accepted and bytes taken, but nothing is answered.</summary>
    public bool IsSilent { get; set; }

    /// <summary>Frames go out in pieces of so many bytes; 0 for whole ones.</summary>
    public int PieceSize { get; set; }

    /// <summary>Each frame waits for the next one, and both go out at once.</summary>
    public bool JoinsFrames { get; set; }

    /// <summary>Answers a request in the service's place; for null the service answers as always.</summary>
    public Func<ZN_PK_HEADER, ZN_PK_HEADER[]?>? Answer { get; set; }

    /// <summary>For how many seconds everything is on its way to the client; null leaves it to the house's <see cref="Manners"/>.</summary>
    public double? ToClient { get; set; }

    /// <inheritdoc cref="ToClient"/>
    public double? ToHouse { get; set; }

    /// <summary>One byte of the next frame is changed on its way.</summary>
    public void SpoilNext() => Interlocked.Exchange(ref _spoiled, 1);

    internal bool TakeSpoiled() => Interlocked.Exchange(ref _spoiled, 0) == 1;
}
