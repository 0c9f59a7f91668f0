/*
 * Draws the players for whom AccountBook opens accounts in its constructor. Make yields them one
 * by one from a single seeded generator, which it shares with Nickname, so each draw depends on
 * those before it. An added, dropped or reordered draw, or a longer name list, changes the players
 * that follow.
 */
namespace Skivo.House.Accounts;

/// <summary>The people who fill lobby, tables and lists. They are the same at every start.</summary>
internal static class InventedPlayers
{
    /// <summary>
    /// Welcome takes the first friend whose number has the same remainder by 29, so fewer than 29
    /// players would leave some newcomers without one.
    /// </summary>
    public const int Count = 300;

    private static readonly string[] Names =
    [
        "Mara", "Jonas", "Mikko", "Hana", "Tomas", "Lena", "Yuna", "Bruno", "Ines", "Kaito", "Olga", "Pavel", "Nora", "Emil", "Sora",
        "Greta", "Luca", "Ravi", "Zoe", "Anton", "Bora", "Celia", "Davi", "Elif", "Finn", "Gina", "Hugo", "Iris", "Jiho", "Kira",
        "Leo", "Minji", "Nils", "Oskar", "Petra", "Quinn", "Rosa", "Sami", "Tilda", "Uma", "Vera", "Wim", "Xenia", "Yara", "Zeno",
    ];

    private static readonly string[] Before = ["Ace", "River", "Lucky", "Big", "Cool", "Calm", "Old", "Mr", "Nit", "Loose"];

    private static readonly string[] After = ["Folds", "Shoves", "Outs", "Raise", "Nuts", "Flop", "Jr", "XL"];

    public readonly record struct Player(
        string Nickname, Avatar Avatar, long Chips, long Diamonds, long Points, bool IsOnline, int GameKind, bool IsProfileOpen);

    public static IEnumerable<Player> Make()
    {
        var random = new Random(20);
        var taken = new HashSet<string>(StringComparer.OrdinalIgnoreCase);
        while (taken.Count < Count)
        {
            var nickname = Nickname(random);
            // Only a valid, new name counts towards the total; a rejected one has still used up
            // its draws.
            if (!SignUp.IsNickname(nickname) || !taken.Add(nickname))
            {
                continue;
            }
            // Most players are beginners, a few have played for years; money goes with the level.
            var level = 1 + (int)(60 * Math.Pow(random.NextDouble(), 2));
            // Squaring makes low levels common: a draw of 0.5 gives 1 + 15 = 16. The highest is
            // 60, so Thresholds needs 60 entries.
            var points = Levels.Thresholds[level - 1] + random.Next(1000);
            var chips = 1_000_000 + (long)(Math.Pow(level, 2.5) * random.Next(20_000, 400_000));
            var isOnline = random.Next(10) < 7;
            // Kind 1 fills three of eight places; 0 means the lobby.
            int[] kinds = [0, 1, 1, 1, 3, 6, 8, 101];
            yield return new Player(nickname, Avatar.All[random.Next(Avatar.All.Count)], chips, random.Next(500), points,
                isOnline, isOnline ? kinds[random.Next(kinds.Length)] : 0, random.Next(10) > 0);
        }
    }

    private static string Nickname(Random random)
    {
        var name = Names[random.Next(Names.Length)];
        // Upper bounds are exclusive: 10 to 99, and 1970 to 2004.
        return random.Next(5) switch
        {
            0 => name,
            1 => $"{name}{random.Next(10, 100)}",
            2 => $"{name}{random.Next(1970, 2005)}",
            3 => Before[random.Next(Before.Length)] + name,
            _ => name + After[random.Next(After.Length)],
        };
    }
}
