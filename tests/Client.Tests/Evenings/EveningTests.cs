using System.Globalization;
using Skivo.Client.Tests.Lobby;
using Skivo.House;
using Skivo.House.Tournaments;
using Xunit.v3;
using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.Client.Tests.Evenings;

/// <summary>
/// Evenings that nobody has planned: a guest who presses what he finds, in a house of other manners, until client and house
/// differ for good. The environment chooses the seeds, as in EVENINGS=1-500, and each evening can be played again.
/// </summary>
public sealed class EveningTests : LobbyTest
{
    private const int Chapters = 6, LinesOfLog = 80;

    private const double LongestWay = 15;

    // The longest hand, and the time that a lost seat is kept.
    private const double LongestRest = 150;

    private static readonly int[] Games = [MD_CLIENTTYPE_HO, MD_CLIENTTYPE_OH, MD_CLIENTTYPE_SC, MD_CLIENTTYPE_SC_HL, MD_CLIENTTYPE_OFC, MD_CLIENTTYPE_MBJ, MD_CLIENTTYPE_SHORTDECK];

    private static readonly TournamentPlan Cup = new()
    {
        StartsIn = TimeSpan.FromSeconds(40), Others = 5, BotsBuy = 0.5, Rebuys = 1, HasAddOn = true, LevelsToBreak = 1, BigBlinds = [100, 400, 1_000, 5_000],
    };

    /// <summary>The wheel and the daily bonus are offers.</summary>
    protected override Settings Change(Settings settings) => settings with { Offers = true };

    public static TheoryData<int> Seeds
    {
        get
        {
            int[] ends = [.. (Environment.GetEnvironmentVariable("EVENINGS") ?? "1-4").Split('-').Select(end => int.Parse(end, CultureInfo.InvariantCulture))];
            return [.. Enumerable.Range(ends[0], ends[^1] - ends[0] + 1)];
        }
    }

    protected override HouseOptions Options => base.Options with { Tables = 30, Thinking = 0.3, Seed = Seed, Manners = Manners.Of(Seed) };

    // The house is opened before the test is called.
    private static int Seed => (int)((IXunitTest)TestContext.Current.Test!).TestMethodArguments[0]!;

    [Theory]
    [MemberData(nameof(Seeds))]
    public async Task Client_and_house_agree_whenever_both_rest(int seed)
    {
        FrameTime = 1.0 / 15;

        // In a house that makes pauses he may have tried the way in more than once.
        ClearLog();
        var random = new Random(seed);
        (House.Manners.HangsUp, House.Manners.TellsAnew) = (0.02 * random.Next(2), 0.1 * random.Next(2));
        var guest = new RandomGuest(Me, random);
        TestPlayer? friend = null;
        var errands = new Errands(guest, Me, House, Clock, random, async () => friend ??= await AddPlayerAsync("Freya"));
        try
        {
            for (var chapter = 0; chapter < Chapters; chapter++)
            {
                await (random.Next(2) == 0 ? errands.RunAsync() : LiveAsync(guest, random));
                await RestAsync();
            }

            Assert.Empty(Faults.Concat(House.Log.Lines));
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            var place = error is Xunit.Sdk.XunitException ? "" : error.ToString();
            Assert.Fail($"{error.Message}\n{place}\nWhat he did:\n{string.Join('\n', guest.Deeds)}\nOn the screen: {string.Join(" | ", Texts)}\nThe end of the log:\n{string.Join('\n', Log.TakeLast(LinesOfLog).Select(line => line.Text))}");
        }
    }

    private async Task LiveAsync(RandomGuest guest, Random random)
    {
        switch (random.Next(7))
        {
            case 0:
                await guest.LeaveAsync();
                await guest.WanderAsync(25);
                break;
            case 1:
                guest.Note("enters a tournament");
                House.Tournaments.Open(Cup).Register(Player);
                await guest.WanderAsync(5);
                await guest.PlayAsync(120);
                break;
            case 2:
                guest.Note("gets chips");
                Player.Change(chips: 1_000_000_123);
                await guest.WanderAsync(10);
                break;
            case 3:
                guest.Note("loses a line");
                (random.Next(2) == 0 ? House.VeloraGames : House.QuarmelGames).DropAll();
                await guest.WanderAsync(6);
                break;
            default:
                var game = Games[random.Next(Games.Length)];
                guest.Note($"is called to game {game}");
                House.Floor.Call(Player, game);
                await guest.PlayAsync(60);
                break;
        }
    }

    private async Task RestAsync()
    {
        // What is still on its way arrives first.
        await RunAsync(LongestWay);
        var accord = new Accord(House, Me);
        await AgreeAsync(accord.Look);
        await UntilAsync(() => accord.HasTime, "a moment without haste", LongestRest);
        House.Manners.StandsStill = true;
        await AgreeAsync(accord.LookAtTables);
        House.Manners.StandsStill = false;
    }

    private async Task AgreeAsync(Func<IReadOnlyList<string>> look)
    {
        IReadOnlyList<string> differences;
        for (var end = App.Stage.Now + LongestRest; (differences = look()).Count > 0; await RunAsync(0.25))
        {
            Assert.True(App.Stage.Now < end, string.Join('\n', differences));
        }
    }
}
