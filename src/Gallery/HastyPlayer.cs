using Skivo.Client.Games.Blackjack;
using Skivo.Client.Games.OpenFace;
using Skivo.Client.Seats.Betting;
using Skivo.Client.Seats.Offers;
using Skivo.Client.Table;
using Skivo.Client.Table.Cards;
using Skivo.Platform.Scene;
using Skivo.Platform.Widgets;

namespace Skivo.Gallery;

/// <summary>Gives any game's table the first answer that it offers, so that hands can be watched and measured for as long as one likes.</summary>
public static class HastyPlayer
{
    private static readonly string[] Bets = ["_objCheck", "_objCall", "_objFold", "btnHigh"],
        Placements = ["_btnConfirm", "_btnAutoMove"],
        Boxes = ["_btnMinBet", "_btnStand", "_btnInsuranceNO", "_btnEvenMoneyNO"];

    /// <summary>The key that he would press at a table now; null while it asks him nothing.</summary>
    public static Control? KeyAt(BaseGame table) => Keys(table).FirstOrDefault(key => key.IsOn && key.IsEnabled);

    private static IEnumerable<Control> Keys(BaseGame table) => Named(table.Object.GetBelow<Buyin>(includeHidden: true), "_btnOk").Concat(table switch
    {
        OFCGame => table.Object.GetBelow<EventOFCButtonController>(includeHidden: true) is { IsConfirmed: false } keys ? Named(keys, Placements) : [],
        BlackJackGame => Named(table, Boxes),
        _ => Named(table.Object.GetBelow<EventBetButtonController>(includeHidden: true), Bets)
            .Concat(table.Object.AllBelow<ChooseCard>().Select(card => card.Object.GetBelow<Button>()!)),
    });

    private static IEnumerable<Control> Named(Component? holder, params string[] names) =>
        names.Select(name => holder?.Object.FindAnywhere(name)?.Widget).OfType<Control>();
}
