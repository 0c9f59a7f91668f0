using Skivo.House.Accounts;

namespace Skivo.House.Web;

/// <summary>What the house advertises and gives away, as far as a test may choose it.</summary>
public sealed class Promotions(int? seed = null)
{
    private readonly Random _random = seed is { } number ? new Random(number) : new Random();

    /// <summary>Whether there is a daily bonus, which opens after a login until it is collected.</summary>
    public bool HasAttendance { get; set; } = true;

    /// <summary>The banners that open after a login, by their types: 1 a page, 2 a tournament, 3 gems, 4 avatars, 5 chips, 6 invitations.</summary>
    public IReadOnlyList<int> OpeningBanners { get; set; } = [3, 6];

    /// <summary>Whether there are notices, whose board opens after a login when nothing else does.</summary>
    public bool HasNews { get; set; } = true;

    /// <summary>What the wheel gives in place of a drawn prize: its kind, and which of the four amounts.</summary>
    public (GiftKind Kind, int Index)? Prize { get; set; }

    /// <summary>The tournament that banners lead to, if there is one.</summary>
    internal Func<(int Number, string Name)?> Tournament { get; set; } = () => null;

    internal (GiftKind Kind, int Index) DrawPrize()
    {
        lock (_random)
        {
            // The dearer a prize, the rarer.
            return Prize ?? (_random.Next(10) switch { < 6 => GiftKind.Chips, < 8 => GiftKind.Ticket, _ => GiftKind.Diamonds }, Math.Min(_random.Next(4), _random.Next(4)));
        }
    }
}
