using System.Globalization;
using Skivo.House.Accounts;

namespace Skivo.House.Web.Pages;

/// <summary>The lucky wheel: what it holds for each grade, and turning it.</summary>
internal static class Wheel
{
    private const int FreeTurn = 1;

    /// <summary>A row for each grade; chips and buy-ins as screens show them.</summary>
    private static readonly int[][] Chips =
    [
        [500, 1000, 2000, 5000], [1000, 2000, 4000, 10_000], [2000, 4000, 8000, 20_000],
        [4000, 8000, 16_000, 40_000], [8000, 16_000, 32_000, 80_000], [15_000, 30_000, 60_000, 150_000],
    ];

    /// <summary>Each pays a tournament of the programme, also when it has moved up.</summary>
    private static readonly int[][] Tickets =
    [
        [500, 1000, 2000, 5000], [500, 1000, 2000, 5000], [500, 1000, 2000, 10_000],
        [500, 2000, 5000, 10_000], [1000, 2000, 5000, 10_000], [1000, 2000, 5000, 10_000],
    ];

    private static readonly int[][] Diamonds =
        [[2, 3, 5, 8], [2, 4, 6, 10], [3, 5, 8, 15], [4, 8, 12, 20], [5, 10, 15, 30], [10, 20, 30, 50]];

    /// <summary>A multiplied ticket moves up here: one place at step 2, two places at step 5.</summary>
    private static readonly int[] Ladder = [500, 1000, 2000, 5000, 10_000, 20_000, 50_000, 100_000, 200_000, 300_000, 500_000, 750_000, 1_000_000, 2_000_000];

    public static void Map(Site site)
    {
        site.On("/mobile/lobby/api_HourlyBonusItemInfo_Get.asp", _ => new
        {
            ReturnCode = 0,
            PlayItemChipList = Numbered(Chips.Select(Joined)),
            PlayItemTicketList = Numbered(Tickets.Select(Joined)),
            PlayItemDiaList = Numbered(Diamonds.Select(Joined)),
            UpgradeTicketList = Numbered(Ladder.Select(Text)),
        });
        site.OnPlayer("/mobile/lobby/api_HourlyBonusInfo_Get.asp", (call, player) =>
        {
            var state = player.Wheel.At(call.Now);
            return new
            {
                ReturnCode = 0, UserGrade = Grade(player), TodayFreeGetCount = state.FreeToday, FreeTimeCount = state.MinutesToFree,
                TodayDiaGetCount = state.PaidToday, ItemCount = state.Step, NextDiaValue = state.Price,
            };
        });
        site.OnPlayer("/mobile/lobby/api_HourlyBonusItem_Set.asp", (call, player) =>
        {
            if (player.Wheel.Turn(player, call.Number("PlayType") == FreeTurn, call.Now) is not { } turn)
            {
                return new { ReturnCode = 1 };
            }

            var (kind, index) = site.Options.Promotions.DrawPrize();
            var prize = (kind switch { GiftKind.Chips => Chips, GiftKind.Ticket => Tickets, _ => Diamonds })[Grade(player) - 1][index];
            call.Accounts.Give(player, kind, kind == GiftKind.Ticket ? MovedUp(prize, turn.Factor) : prize * turn.Factor);
            return new { ReturnCode = 0, ItemType = (int)kind, ItemCount = Text(prize) };
        });
    }

    /// <summary>1 to 6, iron to diamond.</summary>
    private static int Grade(Account player) => Math.Min(6, (player.Balance.Level + 9) / 10);

    private static int MovedUp(int ticket, int factor) => Ladder[Array.IndexOf(Ladder, ticket) + factor switch { 2 => 1, 5 => 2, _ => 0 }];

    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);

    private static string Joined(int[] row) => string.Join(',', row.Select(Text));

    /// <summary>An array with one object, whose names are "1", "2" and so on.</summary>
    private static Dictionary<string, string>[] Numbered(IEnumerable<string> values) =>
        [values.Index().ToDictionary(entry => Text(entry.Index + 1), entry => entry.Item)];
}
