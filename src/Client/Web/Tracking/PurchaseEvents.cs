using static Skivo.Client.Web.Tracking.TrackingID;

namespace Skivo.Client.Web.Tracking;

/// <summary>Which events a purchase counts as, by parts of the product's code.</summary>
/// <param name="Member">What the code contains.</param>
/// <param name="Bought">The event of a purchase.</param>
/// <param name="Price">In dollars.</param>
/// <param name="Failed">The event of a refused one; null where none is counted.</param>
public sealed record PurchaseEvents(string Member, string Bought, double Price, string? Failed)
{
    // The longer of two members that begin alike stands first.
    private static readonly (string Family, PurchaseEvents[] Members)[] Families =
    [
        ("chipbasic",
        [
            new("basic1", CHIP_099_BUY, 0.99, CHIP_099_FAIL), new("basic2", CHIP_499_BUY, 4.99, CHIP_499_FAIL), new("basic3", CHIP_999_BUY, 9.99, CHIP_999_FAIL),
            new("basic4", CHIP_2999_BUY, 29.99, CHIP_2999_FAIL), new("basic5", CHIP_4999_BUY, 49.99, CHIP_4999_FAIL),
            new("basic6", CHIP_9999_BUY, 99.99, CHIP_9999_FAIL), new("basic7", CHIP_19999_BUY, 199.99, CHIP_19999_FAIL),
        ]),
        ("gembasic",
        [
            new("basic1", GEM_099_BUY, 0.99, GEM_099_FAIL), new("basic2", GEM_499_BUY, 4.99, GEM_499_FAIL), new("basic3", GEM_999_BUY, 9.99, GEM_999_FAIL),
            new("basic4", GEM_1999_BUY, 19.99, GEM_1999_FAIL), new("basic5", GEM_4999_BUY, 49.99, GEM_4999_FAIL), new("basic6", GEM_9999_BUY, 99.99, GEM_9999_FAIL),
        ]),
        ("gbchipsp1", [new("", OFFER_STARTERPACK_BUY, 0.99, OFFER_STARTERPACK_FAIL)]),
        ("gbchipcuo",
        [
            new("cuo1", OFFER_CHEER1_BUY, 0.99, OFFER_CHEER1_FAIL), new("cuo2", OFFER_CHEER2_BUY, 4.99, OFFER_CHEER2_FAIL),
            new("cuo3", OFFER_CHEER3_BUY, 14.99, OFFER_CHEER3_FAIL), new("cuo4", OFFER_CHEER4_BUY, 49.99, OFFER_CHEER4_FAIL),
            new("cuo5", OFFER_CHEER5_BUY, 149.99, OFFER_CHEER5_FAIL),
        ]),
        ("gbchiplvo",
        [
            new("lvo10", OFFER_LEVEL10_BUY, 89.99, null), new("lvo1", OFFER_LEVEL1_BUY, 0.99, null), new("lvo2", OFFER_LEVEL2_BUY, 2.99, null),
            new("lvo3", OFFER_LEVEL3_BUY, 3.99, null), new("lvo4", OFFER_LEVEL4_BUY, 4.99, null), new("lvo5", OFFER_LEVEL5_BUY, 7.99, null),
            new("lvo6", OFFER_LEVEL6_BUY, 12.99, null), new("lvo7", OFFER_LEVEL7_BUY, 19.99, null), new("lvo8", OFFER_LEVEL8_BUY, 29.99, null),
            new("lvo9", OFFER_LEVEL9_BUY, 59.99, null),
        ]),
        ("gbchipso",
        [
            new("so1", OFFER_SPECIAL1_BUY, 4.99, OFFER_SPECIAL1_FAIL), new("so2", OFFER_SPECIAL2_BUY, 49.99, OFFER_SPECIAL2_FAIL),
            new("so3", OFFER_SPECIAL3_BUY, 99.99, OFFER_SPECIAL3_FAIL),
        ]),
    ];

    /// <summary>The events of a product; null for one that is not counted.</summary>
    public static PurchaseEvents? Find(string product) => Families
        .FirstOrDefault(family => product.Contains(family.Family, StringComparison.Ordinal)).Members?
        .FirstOrDefault(member => product.Contains(member.Member, StringComparison.Ordinal));
}
