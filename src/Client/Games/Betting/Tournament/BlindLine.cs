using System.Globalization;
using Skivo.Client.Core;

namespace Skivo.Client.Games.Betting.Tournament;

/// <summary>A level or a break, as the details and the table's panel list it.</summary>
/// <param name="Level">The level, from 1; 0 for a break.</param>
/// <param name="BigBlind">Its big blind.</param>
/// <param name="Ante">Its ante.</param>
/// <param name="Minutes">How long it lasts.</param>
public sealed record BlindLine(int Level, uint BigBlind, uint Ante, int Minutes)
{
    private const uint AntesInBigBlind = 10;

    public bool IsBreak => Level == 0;

    /// <summary>All levels with the breaks between them; none while the tournament's details or blinds are missing.</summary>
    public static List<BlindLine> Of(GameManager game, int tournament)
    {
        List<BlindLine> lines = [];
        if (game.FindTournaInfo(tournament)?.t_semi_info is not { } rules)
        {
            return lines;
        }

        var level = 0;
        foreach (var blind in game.FindTournaBlind(tournament)?.dwBigBlind ?? [])
        {
            level++;
            lines.Add(new BlindLine(level, blind, level < rules.bAnteLevel ? 0 : blind / AntesInBigBlind, rules.bLevelUpTime));
            if (rules.bLevelForBreakTime != 0 && level % rules.bLevelForBreakTime == 0)
            {
                lines.Add(new BlindLine(0, 0, 0, rules.bBreakTime));
            }
        }

        return lines;
    }

    /// <summary>Both blinds, such as "1.5K/3K". The second is always twice the first, also where the big blind is odd.</summary>
    public string ToStringBlind(string between)
    {
        var (unit, letter) = BigBlind switch { < 2_000 => (1f, ""), < 2_000_000 => (1e3f, "K"), < 2_000_000_000 => (1e6f, "M"), _ => (1e9f, "B") };
        var small = BigBlind / 2 / unit;
        return string.Create(CultureInfo.InvariantCulture, $"{small:0.##}{letter}{between}{2 * small:0.##}{letter}");
    }
}
