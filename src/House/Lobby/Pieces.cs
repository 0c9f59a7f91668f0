using Skivo.Protocol.Lobby;

namespace Skivo.House.Lobby;

/// <summary>Cuts long lists so that each message fits into a frame.</summary>
internal static class Pieces
{
    /// <summary>At least one piece, also for an empty list: its last one tells the client that the list is complete.</summary>
    public static IEnumerable<(T[] Items, Piece Flags)> Of<T>(IEnumerable<T> all, int most)
    {
        T[][] pieces = [.. all.Chunk(most)];
        if (pieces.Length == 0)
        {
            pieces = [[]];
        }

        for (var i = 0; i < pieces.Length; i++)
        {
            yield return (pieces[i], (i == 0 ? Piece.First : 0) | (i == pieces.Length - 1 ? Piece.Last : 0));
        }
    }
}
