namespace Skivo.House.Accounts;

/// <summary>A picture that players can wear; a price of 0 is free.</summary>
public sealed record Avatar(int Number, string Name, long Price)
{
    public static IReadOnlyList<Avatar> All { get; } =
    [
        new(1, "fox", 0), new(2, "bear", 0), new(3, "owl", 0), new(4, "cat", 0), new(5, "panda", 50_000_000),
        new(6, "hare", 50_000_000), new(7, "wolf", 100_000_000), new(8, "tiger", 250_000_000), new(9, "raven", 250_000_000), new(10, "deer", 500_000_000),
    ];

    /// <summary>Stands for each player's own picture at the social network.</summary>
    public static Avatar OfNetwork { get; } = new(100, "network", 0);

    public static Avatar? Find(int number) => All.Append(OfNetwork).FirstOrDefault(avatar => avatar.Number == number);
}
