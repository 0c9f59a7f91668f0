using Skivo.Client.Games.Blackjack;
using Skivo.Client.Tests.Seats;
using Skivo.Platform.Scene;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Tests.Blackjack;

/// <summary>Reads a blackjack table as a player does.</summary>
internal static class Felt
{
    public static BlackJackUser User(this BlackJackGame game, int box) => ((BlackJackUserSlot)game.Players).Users[box];

    public static CardRow Dealer(this BlackJackGame game) => game.Object.GetBelow<BlackJackCardDispenser>()!.Row;

    /// <summary>Ranks, total and banner, such as "A K = 21 Blackjack!"; a card that lies face down is "?".</summary>
    public static string Read(this CardRow row) => string.Join(' ', row.Object.AllBelow<BlackJackCard>()
        .Select(card => card.IsOpen ? "A23456789TJQK"[(card.bCardNum - 1) % 13].ToString() : "?")
        .Append(SeatTable.Text(row.Object, "_lblScore") is { Length: > 0 } total ? $"= {total}" : "")
        .Concat(row.Object.AllBelow<BlackJackResult>().Select(banner => banner.Object.GetBelow<Label>()!.Text))
        .Where(text => text.Length > 0));

    /// <summary>The hands of a box, with a bar between them.</summary>
    public static string Hands(this BlackJackGame game, int box) =>
        string.Join(" | ", game.User(box).Box.Hands.Select(hand => hand.Row.Read()).Where(text => text.Length > 0));

    /// <summary>The amounts of all stacks at a box.</summary>
    public static long[] Chips(this BlackJackGame game, int box) => [.. game.User(box).Box.Object.AllBelow<BlackJackChip>().Select(chip => chip.lMoney)];

    public static string ResultMoney(this BlackJackGame game, int box) => SeatTable.Text(game.User(box).Object, "_lblResultIncommeMoney");

    /// <summary>The keys of the bar that can be pressed.</summary>
    public static string[] Keys(this BlackJackGame game) =>
        [.. game.Object.GetBelow<BlackJackButtonController>()!.Object.AllBelow<Button>().Where(key => key.IsEnabled).Select(key => key.Object.Name)];

    /// <summary>Cards, chips, banners and totals.</summary>
    public static IEnumerable<SceneObject> Pieces(this BlackJackGame game) => game.Object.AllBelow<FeltPiece>(includeHidden: true)
        .Where(piece => piece is BlackJackCard or BlackJackChip or BlackJackResult).Select(piece => piece.Object)
        .Concat(game.Object.AllBelow<Pill>().Select(pill => pill.Object).Where(pill => pill.Name == "_lblScore"));
}
