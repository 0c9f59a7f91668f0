using Skivo.House.Rules;

namespace Skivo.House.Games;

/// <summary>One planned step; seat -1 stands for dropped connections.</summary>
internal sealed record ScriptedMove(int Seat, Buttons Button, long Amount);
