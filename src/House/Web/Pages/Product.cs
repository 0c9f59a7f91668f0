namespace Skivo.House.Web.Pages;

/// <summary>Something that is sold for money.</summary>
/// <param name="Code">Clients tell the kind of product by parts of this code.</param>
/// <param name="Amount">Diamonds, or chips as screens show them, without the bonus.</param>
/// <param name="Bonus">In percent.</param>
internal sealed record Product(string Code, decimal Price, long Amount, int Bonus, string Tag = "")
{
    /// <summary>How the codes of the offers for a new level begin.</summary>
    public const string LevelUp = "gbchiplvo";

    public static IReadOnlyList<Product> All { get; } =
    [
        new("gbchipbasic1", 0.99m, 4_000, 0), new("gbchipbasic2", 4.99m, 22_000, 10), new("gbchipbasic3", 9.99m, 48_000, 20, "MOST"),
        new("gbchipbasic4", 29.99m, 160_000, 30), new("gbchipbasic5", 49.99m, 300_000, 40), new("gbchipbasic6", 99.99m, 650_000, 50, "BEST"),
        new("gbgembasic1", 0.99m, 50, 0), new("gbgembasic2", 4.99m, 270, 10), new("gbgembasic3", 9.99m, 580, 20, "MOST"),
        new("gbgembasic4", 19.99m, 1_250, 25), new("gbgembasic5", 49.99m, 3_300, 30), new("gbgembasic6", 99.99m, 7_000, 40, "BEST"),
        new("gbchipsp1", 0.99m, 20_000, 100), new("gbchipto1", 1.99m, 15_000, 60),
        .. Row("gbchipcuo", 50, 0.99m, 4.99m, 14.99m, 49.99m, 149.99m),
        .. Row(LevelUp, 80, 0.99m, 2.99m, 3.99m, 4.99m, 7.99m, 12.99m, 19.99m, 29.99m, 59.99m, 89.99m),
        .. Row("gbchipso", 100, 4.99m, 49.99m, 99.99m),
    ];

    public bool IsDiamonds => Code.Contains("gem", StringComparison.Ordinal);

    public long Total => Amount * (100 + Bonus) / 100;

    public static Product? Find(string code) => All.FirstOrDefault(product => product.Code == code);

    private static IEnumerable<Product> Row(string family, int bonus, params decimal[] prices) =>
        prices.Select((price, i) => new Product($"{family}{i + 1}", price, (long)Math.Ceiling(price) * 5_000, bonus));
}
