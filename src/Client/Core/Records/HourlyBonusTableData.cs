using System.Globalization;
using Skivo.Platform.Services;

namespace Skivo.Client.Core.Records;

/// <summary>The rewards of the hourly bonus, by grade.</summary>
public sealed class HourlyBonusTableData
{
    public const int MAX_GRADE = 6, MAX_ITEMCNT = 4, MAX_UPGRADE_TICKETCNT = 14;

    public int[,] table_RewardChip { get; private set; } = new int[MAX_GRADE, MAX_ITEMCNT];

    public int[,] table_RewardTicket { get; private set; } = new int[MAX_GRADE, MAX_ITEMCNT];

    public int[,] table_RewardGem { get; private set; } = new int[MAX_GRADE, MAX_ITEMCNT];

    /// <summary>The worths of tickets, each one step above the one before it.</summary>
    public int[] table_UpgradeTicket { get; private set; } = new int[MAX_UPGRADE_TICKETCNT];

    /// <summary>Reads the service's answer; null when an amount is missing or no number.</summary>
    public static HourlyBonusTableData? Read(Json reply)
    {
        var (data, isWhole) = (new HourlyBonusTableData(), true);
        var ladder = Enumerable.Range(0, MAX_UPGRADE_TICKETCNT).Select(rung => Number("UpgradeTicketList", rung, 0));
        data.init(Table("PlayItemChipList"), Table("PlayItemTicketList"), Table("PlayItemDiaList"), [.. ladder]);
        return isWhole ? data : null;

        int[,] Table(string list)
        {
            var table = new int[MAX_GRADE, MAX_ITEMCNT];
            for (var cell = 0; cell < table.Length; cell++)
            {
                var (grade, index) = Math.DivRem(cell, MAX_ITEMCNT);
                table[grade, index] = Number(list, grade, index);
            }

            return table;
        }

        // A list is one object, whose members "1", "2" and so on are texts with commas between their numbers.
        int Number(string list, int row, int index)
        {
            var numbers = reply[list][0][$"{row + 1}"].Text.Replace("\"", "", StringComparison.Ordinal).Split(',');
            isWhole &= int.TryParse(numbers.ElementAtOrDefault(index), NumberStyles.Integer, CultureInfo.InvariantCulture, out var number);
            return number;
        }
    }

    public void init(int[,] chips, int[,] tickets, int[,] gems, int[] upgrades) =>
        (table_RewardChip, table_RewardTicket, table_RewardGem, table_UpgradeTicket) = (chips, tickets, gems, upgrades);

    /// <summary>The worth of a ticket after an upgrade: rate 2 lifts it by one step, rate 5 by two; 0 when there is none so high.</summary>
    public int UpgradeValue(int ticket, int rate)
    {
        var steps = rate switch
        {
            2 => 1,
            5 => 2,
            _ => 0,
        };
        for (var i = 0; i + steps < table_UpgradeTicket.Length; i++)
        {
            if (table_UpgradeTicket[i] == ticket)
            {
                return table_UpgradeTicket[i + steps];
            }
        }

        return 0;
    }
}
