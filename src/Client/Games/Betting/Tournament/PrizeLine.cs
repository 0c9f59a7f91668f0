using Skivo.Client.Core;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Games.Betting.Tournament;

/// <summary>A place that is paid, as the details and the table's panel list it.</summary>
/// <param name="Place">The place, from 1.</param>
/// <param name="Prize">The money, or the name of the ticket.</param>
/// <param name="Share">Its part of the pool in percent; 0 where that says nothing.</param>
public sealed record PrizeLine(int Place, string Prize, float Share)
{
    /// <summary>All paid places; none while the tournament's details are missing.</summary>
    public static List<PrizeLine> Of(GameManager game, int tournament)
    {
        if (game.FindTournaInfo(tournament) is not { } details)
        {
            return [];
        }

        var ticket = game.ToStringTournament(details.szTicketName ?? "");
        return [.. game.GetPrizeList(tournament)!.Select((prize, i) =>
            new PrizeLine(i + 1, prize.bPrizeType == VLDefineMC.MD_PT_TICKET ? ticket : game.ToLabelMoney(prize.lPrize), prize.fRate))];
    }
}
