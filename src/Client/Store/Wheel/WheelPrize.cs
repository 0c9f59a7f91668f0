using System.Globalization;
using Skivo.Client.Core.Records;

namespace Skivo.Client.Store.Wheel;

/// <summary>One of the wheel's twelve prizes.</summary>
/// <param name="Kind">One of Chips, Tickets and Gems, unless the service names another.</param>
/// <param name="Index">Which of the four amounts of that kind.</param>
/// <param name="Amount">As screens show it, and multiplied already.</param>
public sealed record WheelPrize(int Kind, int Index, long Amount)
{
    public const int Chips = 1, Tickets = 2, Gems = 3, Segments = 12;

    private static readonly int[][] SegmentsByKind = [[4, 10, 3, 9], [7, 2, 11, 1], [0, 6, 8, 5]];

    /// <summary>Where it stands on the wheel, with the clock from the top.</summary>
    public int Segment => SegmentOf(Kind, Index);

    public static int SegmentOf(int kind, int index) => SegmentsByKind.ElementAtOrDefault(kind - 1)?[index] ?? 0;

    /// <summary>How many times the prizes count at a step.</summary>
    public static int Multiplier(int count) => count is 2 or 5 ? count : 1;

    /// <summary>A prize of a grade, counted from 1, at a step.</summary>
    public static WheelPrize Of(HourlyBonusTableData table, int grade, int count, int kind, int index) => new(kind, index, Raised(table, count, kind, Plain(table, grade, kind, index)));

    /// <summary>The prize that the service has named by its plain amount; one that is not in the table counts as the first of its kind.</summary>
    public static WheelPrize GetItemNum(HourlyBonusTableData table, int grade, int count, int kind, string amount) => Of(
        table, grade, count, kind,
        Enumerable.Range(0, HourlyBonusTableData.MAX_ITEMCNT).FirstOrDefault(index => Plain(table, grade, kind, index).ToString(CultureInfo.InvariantCulture) == amount));

    /// <summary>The amount that the table lists; 0 for a grade that it has not.</summary>
    public static int Plain(HourlyBonusTableData table, int grade, int kind, int index) => grade is < 1 or > HourlyBonusTableData.MAX_GRADE ? 0
        : (kind switch { Chips => table.table_RewardChip, Tickets => table.table_RewardTicket, _ => table.table_RewardGem })[grade - 1, index];

    private static long Raised(HourlyBonusTableData table, int count, int kind, int plain) => kind == Tickets ? table.UpgradeValue(plain, count) : (long)plain * Multiplier(count);
}
