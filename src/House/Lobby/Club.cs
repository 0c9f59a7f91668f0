using Skivo.House.Games;
using Skivo.Protocol;
using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.House.Lobby;

/// <summary>A club of players. Its tables are not in the lobby's lists.</summary>
internal sealed record Club(int Number, string Name, string Emblem, string Notice, int Members)
{
    public static IReadOnlyList<Club> All { get; } =
    [
        new(1, "River Rats", "wave", "Friday at nine. Bring snacks.", 34),
        new(2, "Slow Rollers Anonymous", "moon", "We are working on it.", 12),
    ];

    public static IReadOnlyList<string> Emblems { get; } = ["anchor", "crown", "moon", "flame", "pine", "peak", "bolt", "key", "tower", "wave", "spade"];

    /// <summary>Club tables are private, so that no list shows them.</summary>
    public const byte TableOptions = MD_GAME_TYPE2_CLUB_ROOM | MD_GAME_TYPE2_SECREITROOM | MD_GAME_TYPE2_RUN_IT_TWICE;

    /// <summary>What the tables of each club are played for.</summary>
    public static IEnumerable<Stakes> Stakes => Games.Stakes.All
        .Where(stakes => stakes is { Family: Family.Velora, Kind: MD_CLIENTTYPE_HO, SmallBlind: 5_000 or 25_000 });

    /// <summary>Opened with the house.</summary>
    public IReadOnlyList<Table> Tables { get; init; } = [];
}
