namespace Skivo.House.Rules;

/// <summary>An answer for <see cref="Hand.Act"/>, to be given after a time of thinking.</summary>
public sealed record BotMove(Buttons Button, long Amount, TimeSpan Thinking);
