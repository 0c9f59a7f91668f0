using Skivo.House.Accounts;

namespace Skivo.House.Games;

/// <summary>A player at a table as the lobby tells about him.</summary>
public sealed record Sitter(int Seat, Account Player, long Chips);
