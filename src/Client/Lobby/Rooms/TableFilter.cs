using Skivo.Client.Art;

namespace Skivo.Client.Lobby.Rooms;

/// <summary>Which tables the lobby lists.</summary>
[Flags]
public enum TableFilter
{
    /// <summary>Low stakes.</summary>
    Minor = 1,

    /// <summary>High stakes.</summary>
    Major = 2,

    /// <summary>The usual game of the tab.</summary>
    Normal = 4,

    /// <summary>Its second game: Hold'em with an ante, pro open-face.</summary>
    Special = 8,

    /// <summary>Hold'em with 36 cards.</summary>
    SixPlus = 16,

    /// <summary>Tables where nobody sits.</summary>
    Empty = 32,

    /// <summary>Tables without a free seat.</summary>
    Full = 64,

    Stakes = Minor | Major,
    AllGames = Normal | Special | SixPlus,
    All = Stakes | AllGames | Empty | Full,
}
