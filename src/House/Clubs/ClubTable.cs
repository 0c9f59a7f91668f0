using Skivo.House.Accounts;
using Skivo.House.Games;
using Skivo.Protocol;
using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.House.Clubs;

/// <summary>A table of the floor as its club knows it.</summary>
internal sealed record ClubTable(string Name, Table Table)
{
    public const string PrivateName = "Back room";

    /// <summary>Secret, so that the lobby's lists leave them out.</summary>
    private const byte Options = MD_GAME_TYPE2_CLUB_ROOM | MD_GAME_TYPE2_SECREITROOM;

    private static readonly (string Name, int Kind, long SmallBlind, int Seats, int Players)[] Usual =
    [
        ("Main table", MD_CLIENTTYPE_HO, 10_000, 9, 5),
        ("Omaha night", MD_CLIENTTYPE_OH, 20_000, 6, 4),
        ("Ante game", MD_CLIENTTYPE_AN_HO, 2_000, 9, 4),
        (PrivateName, MD_CLIENTTYPE_HO, 50_000, 6, 3),
    ];

    public bool IsPrivate => Name == PrivateName;

    /// <summary>No message opens a table of a club, so each gets the same ones, and its invented members sit down.</summary>
    public static ClubTable[] OpenAll(Floor floor, Club club)
    {
        Account[] members = [.. club.Members.Where(member => member is { IsInvented: true, IsOnline: true })];
        var players = new Queue<Account>(members);
        return [.. Usual.Where(plan => plan.Name != PrivateName || club.TellsPassword).Select(plan =>
        {
            var stakes = Stakes.All.First(stakes => (stakes.Family, stakes.Kind, stakes.SmallBlind) == (Family.Velora, plan.Kind, plan.SmallBlind));
            var table = floor.Open(stakes, plan.Seats, Options, club.Number, members);
            while (table.Sitters.Count < plan.Players && players.TryDequeue(out var player))
            {
                table.Come(player, -1, stakes.UsualBuyIn);
            }

            return new ClubTable(plan.Name, table);
        })];
    }
}
