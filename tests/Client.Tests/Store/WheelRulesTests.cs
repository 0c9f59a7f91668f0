/*
 * Feeds the wheel's code with made-up answers and a clock that is moved by hand, without a house.
 * One test runs a sample client's lobby to check the countdown; the others read small prize tables
 * built by Tables and look up prizes in them.
 */
using Skivo.Client.Core.Records;
using Skivo.Client.Store.Wheel;
using Skivo.Client.Tests.Lobby;
using Skivo.Gallery;
using Skivo.Platform.Headless;
using Skivo.Platform.Services;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Tests.Store;

/// <summary>What the wheel makes of answers that the practice house doesn't give, and of time.</summary>
public sealed class WheelRulesTests
{
    /// <summary>
    /// The clock then jumps ahead with no frames in between, as in a sleep. The wheel must
    /// therefore reckon from the clock, because counting frames would leave the countdown far
    /// behind.
    /// </summary>
    [Theory]
    [InlineData(3, "00:02", 59)]
    [InlineData(90, "01:29", 3 * 3600)]
    public void The_countdown_costs_nothing_and_ends_on_the_clock_also_after_a_sleep(int minutes, string shown, int seconds)
    {
        using var client = new SampleStage(Content.FromFolder(SampleStage.FindContent()));
        var lobby = client.App.Stage.Instantiate("LobbyScene");
        var (wheel, label) = (lobby.Get<LuckyWheel>()!, (Label)lobby.FindAnywhere("lblLobbyTimer")!.Widget!);
        wheel.CBApiGetHourlyBonus(Json.Parse($$"""{"FreeTimeCount":{{minutes}}}""")!);
        client.Screen.Run(1.5);
        Assert.Equal((shown, false), (label.Text, wheel.isFreeSpin));

        // Without a service the lobby's requests fail, each in some frame.
        Assert.Contains((0, false), Enumerable.Range(0, 20).Select(_ => LobbyPagesTests.CostOfASecond(client)));
        ((ManualClock)client.App.Stage.Clock).Advance(TimeSpan.FromSeconds(seconds));
        client.Screen.Run(0.1);
        Assert.Equal(("Spin now", true), (label.Text, wheel.isFreeSpin));
    }

    /// <summary>
    /// The row holds 1, 2, 3 and 13. For kind 1 the amount 3 is its third number and gives segment
    /// 3. The amount 77 is not in the row, yet gives segment 4 and shows 2. The unknown kind 9
    /// gives segment 0 and keeps its amount.
    /// </summary>
    [Theory]
    [InlineData(1, "3", 0, 3, 3)]
    [InlineData(1, "77", 2, 4, 2)]
    [InlineData(2, "13", 2, 1, 14)]
    [InlineData(2, "13", 5, 1, 0)]
    [InlineData(9, "3", 0, 0, 3)]
    public void A_prize_is_found_by_its_plain_amount(int kind, string amount, int count, int segment, long shown)
    {
        var prize = WheelPrize.GetItemNum(Tables("1,2,3,13")!, 1, count, kind, amount);
        Assert.Equal((segment, shown), (prize.Segment, prize.Amount));
    }

    /// <summary>
    /// A row needs four numbers. One that is too short or holds something else makes the whole
    /// reading return null, although the upgrade list is complete.
    /// </summary>
    [Theory]
    [InlineData("1,2,3")]
    [InlineData("1,2,x,4")]
    public void Tables_with_a_gap_are_dropped(string row) => Assert.Null(Tables(row));

    private static HourlyBonusTableData? Tables(string row)
    {
        // Keys count from 1, so two entries of the text x become [{"1":"x","2":"x"}].
        static string List(int count, Func<int, string> text) => "[{" + string.Join(',', Enumerable.Range(1, count).Select(i => $"\"{i}\":\"{text(i)}\"")) + "}]";
        // All six grades of the three prize lists share this row, so the grade that a test picks
        // makes no difference.
        var grades = List(6, _ => row);
        return HourlyBonusTableData.Read(Json.Parse(
            $$"""{"PlayItemChipList":{{grades}},"PlayItemTicketList":{{grades}},"PlayItemDiaList":{{grades}},"UpgradeTicketList":{{List(14, i => $"{i}")}}}""")!);
    }
}
