using System.Numerics;
using Skivo.Client.Games.Betting;
using Skivo.Client.Seats.Betting;
using Skivo.Client.Seats.Poker;
using Skivo.Client.Table;
using Skivo.Client.Table.Cards;
using Skivo.Client.Table.Chips;
using Skivo.Client.Tests.Table;
using Skivo.Platform.Scene;

namespace Skivo.Client.Tests.Holdem;

/// <summary>A player at a table with bets and pots.</summary>
public abstract class HoldemTest : TableTest
{
    private static readonly string[] MoveKeys = ["_objFold", "_objCheck", "_objCall", "_objBet", "_objRaise", "_objAllin", "_objConfirm", "btnHigh", "btnLow", "btnSwing"];

    protected BettingGame Game => (BettingGame)TableOf(Me);

    protected UserSlot Slot => Game.Object.GetBelow<UserSlot>()!;

    protected EventBetButtonController Bar => Game.Object.GetBelow<EventBetButtonController>()!;

    /// <summary>All that lies on the felt: bets and pots.</summary>
    protected long OnTheFelt => Game.Object.AllBelow<Chip>(includeHidden: true).Sum(chip => chip.lMoney);

    /// <summary>What the table says is played for.</summary>
    protected long Total => ((MoneyLabel)Game.Object.FindAnywhere("_lblTotMoney")!.Widget!).Money;

    /// <summary>The board's open cards: the first one, then the second.</summary>
    protected byte[] Board => [.. (Game.Object.GetBelow<TableCard>()?.lTableCard ?? []).Where(card => card.IsOpen).Select(card => card.bCardNum)];

    protected override Func<uint> HandNumberAt(BaseGame table)
    {
        var bar = table.Object.GetBelow<EventBetButtonController>()!;
        return () => bar.StageNo;
    }

    protected override IEnumerable<SceneObject> MoveKeysAt(BaseGame table) =>
        MoveKeys.Select(name => table.Object.GetBelow<EventBetButtonController>()!.Object.FindAnywhere(name)!);

    /// <summary>Puts all chips in as soon as it is my turn.</summary>
    protected async Task AllInAsync()
    {
        var fold = MoveKeysAt(Game).First();
        await UntilAsync(() => fold.IsActive, "my turn");
        await ClickAsync(Find("_objRaise") == null ? "_objBet" : "_objRaise");
        await RunAsync(0.5);
        var slider = Find("_Slider")!.WorldPosition;
        Screen.Drag(slider, slider + new Vector2(400, 0));
        await ClickAsync("_objConfirm");
    }
}
