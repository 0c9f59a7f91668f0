namespace Skivo.House.Sports;

/// <summary>How many goals each side of a match scores on average. Odds and results both follow from that.</summary>
internal sealed record Chances(double Home, double Away)
{
    private const double HomeGoals = 1.5, AwayGoals = 1.2, LeastMargin = 1.03, MostMargin = 1.1;
    private const int MostGoals = 12, LeastOdds = 101;

    /// <summary>Of a home team that is so many times as strong as its guest.</summary>
    public static Chances Of(double lead) => new(HomeGoals * lead, AwayGoals / lead);

    /// <summary>Odds in hundredths for home, away and draw. They differ from call to call, but are never quite fair.</summary>
    public ushort[] Quote(Random random) =>
        [.. ((int[])[1, -1, 0]).Select(side => (ushort)Math.Max(LeastOdds, 100 / (ChanceOf(side) * double.Lerp(LeastMargin, MostMargin, random.NextDouble()))))];

    /// <summary>The goals of one match, each with its moment between 0 and 1.</summary>
    public IEnumerable<(double Moment, bool IsHome)> Play(Random random)
    {
        for (var moment = Gap(); moment < 1; moment += Gap())
        {
            yield return (moment, random.NextDouble() * (Home + Away) < Home);
        }

        double Gap() => -Math.Log(1 - random.NextDouble()) / (Home + Away);
    }

    // Goals fall independently of each other, so their number has a Poisson distribution.
    private static double ChanceOf(int goals, double average) => goals == 0 ? Math.Exp(-average) : ChanceOf(goals - 1, average) * average / goals;

    private double ChanceOf(int side) => (
        from home in Enumerable.Range(0, MostGoals)
        from away in Enumerable.Range(0, MostGoals)
        where Math.Sign(home - away) == side
        select ChanceOf(home, Home) * ChanceOf(away, Away)).Sum();
}
