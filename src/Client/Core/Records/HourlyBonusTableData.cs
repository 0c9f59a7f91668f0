namespace Skivo.Client.Core.Records;

/// <summary>The rewards of the hourly bonus, by grade.</summary>
public sealed class HourlyBonusTableData
{
    public const int MAX_GRADE = 6, MAX_ITEMCNT = 4, MAX_UPGRADE_TICKETCNT = 14;

    public bool isLoaded { get; set; }

    public int[,] table_RewardChip { get; private set; } = new int[MAX_GRADE, MAX_ITEMCNT];

    public int[,] table_RewardTicket { get; private set; } = new int[MAX_GRADE, MAX_ITEMCNT];

    public int[,] table_RewardGem { get; private set; } = new int[MAX_GRADE, MAX_ITEMCNT];

    /// <summary>The worths of tickets, each one step above the one before it.</summary>
    public int[] table_UpgradeTicket { get; private set; } = new int[MAX_UPGRADE_TICKETCNT];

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
