using Skivo.House.Accounts;
using Skivo.House.Net;

namespace Skivo.House.Games;

/// <summary>Somebody who opens a table.</summary>
/// <param name="SitsDown">Whether he takes a seat at once.</param>
/// <param name="BuysIn">Whether he also buys the usual chips at once.</param>
/// <param name="Seat">The seat he would like; -1 for any.</param>
/// <param name="Chips">What a player brings along who comes from another table on the same connection, in the table's unit.</param>
internal sealed record Entry(Connection Connection, Account Player, bool SitsDown, bool BuysIn, int Seat, long? Chips = null);
