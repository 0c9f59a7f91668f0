namespace Skivo.Client.Games.Betting.Tournament;

/// <summary>An entrant, as the table's panel lists him.</summary>
/// <param name="Place">Where he stands, from 1.</param>
/// <param name="UserNo">Who he is.</param>
/// <param name="Nickname">What he is called.</param>
/// <param name="Amount">His stack, or his prize once he is out.</param>
/// <param name="IsOut">Whether he has finished.</param>
public sealed record RankLine(int Place, int UserNo, string Nickname, long Amount, bool IsOut);
