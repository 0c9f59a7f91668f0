/*
 * Shows bonus and offer popups, the lobby wheel and its reward table. Most samples call a setter
 * on the built popup, while the level-up sample only leaves its offer in the LobbyManager. The
 * wheel's prizes are generated as service-like JSON in WheelPageSample.Tables, which the reward
 * table reads too, so both show the same prizes.
 */
using Skivo.Client;
using Skivo.Client.Core.Records;
using Skivo.Client.Store.Attendance;
using Skivo.Client.Store.Banners;
using Skivo.Client.Store.Offers;
using Skivo.Client.Store.Wheel;
using Skivo.Platform.Scene;
using Skivo.Platform.Services;

namespace Skivo.Gallery.Samples;

internal sealed class LevelUpSample : ISample
{
    public string Template => "LevelUpPopup";

    /// <summary>
    /// The total is the base plus the bonus: 1,800,000,000 and 120 percent more make 3,960,000,000.
    /// Keep the three in step.
    /// </summary>
    public void Prepare(App app) => app.LobbyManager._LevelupEventSaleInfo = new ScenarioItemInfo
    {
        strProductId = "gbchiplvo4", fPrice = 9.99f, lBaseValue = 1_800_000_000, lTotalValue = 3_960_000_000, iBonusPer = 120, iOfferLevel = 35,
    };
}

internal sealed class LimitedOfferSample : ISample
{
    public string Template => "SpecailOffer";

    public void Fill(App app, SceneObject built) => built.Get<LimitedOfferPopup>()!.SetPopupInfo(2, "", "gbchipso2");
}

internal sealed class WelcomeSample : ISample
{
    public string Template => "WelcomMoneyPopup";

    public void Fill(App app, SceneObject built) => built.Get<WelcomePopup>()!.SetFreeChip(200_000_000);
}

internal sealed class DailyBonusSample : ISample
{
    public string Template => "DailyBonusPopup";

    public void Fill(App app, SceneObject built)
    {
        app.GlobalData._isRewardToday = true;
        // The end time is 303 minutes, or 5 hours and 3 minutes, after the stage's own clock, so
        // the remaining time follows that clock and not the system's.
        built.Get<DailyBonusPopup>()!.SetDailyBonus(new AttendanceState(
            [new(true, 1, 10_000, 0), new(true, 3, 5, 0), new(false, 1, 50_000, 0), new(false, 3, 20, 0), new(false, 2, 1, 100_000)],
            app.Stage.Clock.GetUtcNow().AddMinutes(303)));
    }
}

/// <summary>The lobby with the wheel's page open.</summary>
public sealed class WheelPageSample : ISample
{
    /// <summary>
    /// A grade takes four neighbouring rungs as its ticket prizes: grade 1 gets 2, 5, 10, 25 and
    /// grade 6 gets 100, 250, 500, 1000. The upgrade list uses all 14 rungs, so a shorter ladder
    /// would fail there.
    /// </summary>
    private static readonly int[] Ladder = [1, 2, 5, 10, 25, 50, 100, 250, 500, 1000, 2500, 5000, 10_000, 25_000];

    /// <summary>The prizes of all grades, as a service tells them.</summary>
    public static Json Tables => Json.Parse($$"""
        {
          "PlayItemChipList": {{List(6, grade => $"{grade * 1250},{grade * 2500},{grade * 6250},{grade * 25_000}")}},
          "PlayItemTicketList": {{List(6, grade => string.Join(',', Ladder[grade..(grade + 4)]))}},
          "PlayItemDiaList": {{List(6, grade => $"{grade},{grade * 2},{grade * 3},{grade * 8}")}},
          "UpgradeTicketList": {{List(14, rung => $"{Ladder[rung - 1]}")}}
        }
        """)!;

    public string Template => "LobbyWheel";

    public void Prepare(App app) => LobbySample.Fill(app, 8);

    /// <summary>Gives a lobby's wheel what it needs to open.</summary>
    public static void Load(SceneObject lobby)
    {
        var wheel = lobby.Get<LuckyWheel>()!;
        // The prize tables go in before the player's state, whose grade 4 refers to a row in them.
        wheel.TakeTables(Tables);
        wheel.CBApiGetHourlyBonus(Json.Parse("""{"UserGrade":4,"ItemCount":3,"NextDiaValue":20,"FreeTimeCount":42}""")!);
    }

    public void Fill(App app, SceneObject built)
    {
        Load(built);
        // The page may still be hidden at this point, so the search includes hidden objects.
        built.GetBelow<LuckyBonus>(includeHidden: true)!.Open();
    }

    /// <summary>
    /// Builds an array holding one object, with keys from 1 and string values: two rows "a" and "b"
    /// give [{"1":"a","2":"b"}]. Rows are not escaped, so they must not contain quotes.
    /// </summary>
    private static string List(int count, Func<int, string> row) => $"[{{{string.Join(',', Enumerable.Range(1, count).Select(i => $"\"{i}\":\"{row(i)}\""))}}}]";
}

internal sealed class RewardTableSample : ISample
{
    public string Template => "HourlyBonusTable";

    public void Fill(App app, SceneObject built) => built.Get<HourlyRewardTable>()!.SetData(HourlyBonusTableData.Read(WheelPageSample.Tables)!, 4);
}
