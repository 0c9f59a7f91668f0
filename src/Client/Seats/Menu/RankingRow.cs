using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Seats.Menu;

/// <summary>A hand and an example of it.</summary>
public sealed class RankingRow : AppComponent
{
    [Node] private readonly Label _lblHand;
    [Node] private readonly Picture[] _sprCard = [];

    /// <summary>What the hand is called.</summary>
    [TextKey]
    public string Hand
    {
        get => _lblHand.Key;
        set => _lblHand.Key = value;
    }

    /// <summary>The pictures of its cards. Those that don't count are left out.</summary>
    public string[] Cards
    {
        get => [.. _sprCard.Select(card => card.Name)];
        set
        {
            for (var i = 0; i < _sprCard.Length; i++)
            {
                _sprCard[i].Object.SetActive(i < value.Length);
                _sprCard[i].Name = i < value.Length ? value[i] : "";
            }
        }
    }
}
