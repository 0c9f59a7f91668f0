/*
 * Fills one row of the lists in KitTabs, taking picture and amount in turn from a few fixed gifts.
 */
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Gallery.Kit;

public sealed class KitGiftRow : Component
{
    private static readonly (string Pile, string Amount)[] Gifts =
        [("pile_chips3", "$100,000 in chips"), ("pile_tickets2", "2 tickets"), ("pile_gems2", "25 gems"), ("pile_chips1", "$20,000 in chips")];

    [Node] private Picture _pile = null!;
    [Node] private Label _reason = null!;
    [Node] private Label _amount = null!;

    /// <summary>
    /// Numbers count from 0: 5 gives Gifts[5 % 4], the two tickets, as "Gift 6".
    /// </summary>
    public void Show(int number)
    {
        (_pile.Name, _amount.Text) = Gifts[number % Gifts.Length];
        _reason.Text = $"Gift {number + 1}";
    }
}
