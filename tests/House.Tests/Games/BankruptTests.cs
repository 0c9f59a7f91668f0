using Skivo.House.Rules;
using Skivo.Protocol.GameCommon;
using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.House.Tests.Games;

public sealed class BankruptTests : TableTest
{
    private const string OmahaLoss = "2c 3d 7h 8s As Ad Ks Kd Ah Kh Qc Jd 2s";

    [Theory]
    [InlineData(MD_CLIENTTYPE_OH, OmahaLoss, true, false, "Bankrupt:1 Buyin")]
    [InlineData(MD_CLIENTTYPE_OH, OmahaLoss, false, false, "Bankrupt:1")]
    [InlineData(MD_CLIENTTYPE_OH, OmahaLoss, true, true, "")]
    [InlineData(MD_CLIENTTYPE_AN_OH, OmahaLoss, true, false, "")]
    [InlineData(MD_CLIENTTYPE_HO, "2c 7h As Ad Ah Ac Qc Jd 3s", false, false, "Error:13")]
    public async Task Who_has_lost_all_chips_is_told_once(int kind, string cards, bool hasMore, bool rebuys, string told)
    {
        var me = SignUp("player");
        var table = Open(kind, 6);
        me.Change(chips: (hasMore ? 3 : 1) * table.Stakes.UsualBuyIn - me.Balance.Chips);
        Seat(table, 2);
        table.Script.Deal(CardText.Parse(cards));
        for (var i = 0; i < 8; i++)
        {
            table.Script.Then(2, Buttons.Check | Offer.Calls);
        }

        var (client, mirror) = await JoinAsync(table, me, MD_APST_SITDOWN | MD_APST_BUYIN, 0);
        client.Send(new Skivo.Protocol.HoldemOmaha.MPCS_OH_ClientOptoinInfo { bUseAutoRebuy = rebuys ? (byte)1 : (byte)0, bRebuyPercent = 100 });
        mirror.Decide = offer => (offer.dwBtnFlags & (uint)Offer.Raises) is not 0 and var raise ? (raise, offer.n64MaxRaise) : TableMirror.Follow(offer);
        await mirror.HandsAsync(1);
        Assert.Equal(0, mirror.Stacks[0]);
        mirror.Seen.Clear();
        await (hasMore ? mirror.UntilAsync<MPSC_StageReady>() : (Task)mirror.UntilAsync<MPSC_SeatInfo>(info => info is { cSeat: 0, dwSeatState: 0 }));

        Assert.Equal(told, string.Join(' ', mirror.Seen.Select(message => message switch
        {
            MPSC_Bankrupt broke => $"Bankrupt:{broke.dwBankruptSeatMark}",
            MPBT_SysError error => $"Error:{error.dwCode}",
            MPSC_BuyinInfo => "Buyin",
            _ => null,
        }).OfType<string>()));
    }
}
