/*
 * Checks what a player is told, and what is done for him, when a hand takes all or part of his
 * stack. SeatCaller scripts losing cards and an opponent who never folds, and RaiseMost puts in as
 * many chips as the table allows. The tests then collect the messages that follow the lost hand.
 */
using Skivo.House.Games;
using Skivo.House.Rules;
using Skivo.Protocol.GameCommon;
using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.House.Tests.Games;

public sealed class BankruptTests : TableTest
{
    /// <summary>
    /// Seat 0 gets the first four cards, seat 2 two aces and two kings, then the board follows. It
    /// makes three aces for seat 2 and a pair of twos for seat 0.
    /// </summary>
    private const string OmahaLoss = "2c 3d 7h 8s As Ad Ks Kd Ah Kh Qc Jd 2s";

    [Theory]
    [InlineData(MD_CLIENTTYPE_OH, OmahaLoss, true, false, "Bankrupt:1 Buyin")]
    [InlineData(MD_CLIENTTYPE_OH, OmahaLoss, false, false, "Bankrupt:1")]
    [InlineData(MD_CLIENTTYPE_OH, OmahaLoss, true, true, "")]
    [InlineData(MD_CLIENTTYPE_HO, "2c 7h As Ad Ah Ac Qc Jd 3s", false, false, "Error:13")]
    public async Task Who_has_lost_all_chips_is_told_once(int kind, string cards, bool hasMore, bool rebuys, string told)
    {
        var me = SignUp("player");
        var table = Open(kind, 6);
        // Sets the balance to exactly one or three buy-ins, so that after the loss either nothing
        // or two are left.
        me.Change(chips: (hasMore ? 3 : 1) * table.Stakes.UsualBuyIn - me.Balance.Chips);
        SeatCaller(table, cards);

        var (client, mirror) = await JoinAsync(table, me, MD_APST_SITDOWN | MD_APST_BUYIN, 0);
        client.Send(new Skivo.Protocol.HoldemOmaha.MPCS_OH_ClientOptoinInfo { bUseAutoRebuy = rebuys ? (byte)1 : (byte)0, bRebuyPercent = 100 });
        mirror.Decide = RaiseMost;
        await mirror.HandsAsync(1);
        Assert.Equal(0, mirror.Stacks[0]);
        // Drops what came before, so the text below holds just the messages after the loss. Being
        // told twice would show as a repeated word.
        mirror.Seen.Clear();
        // With chips left the player stays and the next stage is awaited; without, his seat is
        // cleared and that ends the wait.
        await (hasMore ? mirror.UntilAsync<MPSC_StageReady>() : (Task)mirror.UntilAsync<MPSC_SeatInfo>(info => info is { cSeat: 0, dwSeatState: 0 }));

        Assert.Equal(told, string.Join(' ', mirror.Seen.Select(message => message switch
        {
            MPSC_Bankrupt broke => $"Bankrupt:{broke.dwBankruptSeatMark}",
            MPBT_SysError error => $"Error:{error.dwCode}",
            MPSC_BuyinInfo => "Buyin",
            _ => null,
        }).OfType<string>()));
    }

    [Fact]
    public async Task An_ante_table_fills_a_short_stack_up_unasked()
    {
        var table = Open(MD_CLIENTTYPE_AN_OH, 6);
        SeatCaller(table, OmahaLoss);
        var (_, mirror) = await JoinAsync(table, SignUp("player"), MD_APST_SITDOWN | MD_APST_BUYIN, 0);
        mirror.Decide = RaiseMost;
        await mirror.HandsAsync(1);
        // The stack must be short but not empty, so the refill that follows is not that of a broke
        // player.
        Assert.InRange(mirror.Stacks[0], 1, table.Stakes.FixedBuyIn * 79 / 100);

        await mirror.UntilAsync<MPSC_StageInfo>();
        Assert.Equal(table.Stakes.FixedBuyIn, mirror.Stacks[0]);
    }

    private static (uint, long)? RaiseMost(SelectRecord offer) =>
        (offer.dwBtnFlags & (uint)Offer.Raises) is not 0 and var raise ? (raise, offer.n64MaxRaise) : TableMirror.Follow(offer);

    private void SeatCaller(Table table, string cards)
    {
        Seat(table, 2);
        table.Script.Deal(CardText.Parse(cards));
        // One step for each time seat 2 has to act, enough to answer repeated raises in one hand.
        for (var i = 0; i < 8; i++)
        {
            table.Script.Then(2, Buttons.Check | Offer.Calls);
        }
    }
}
