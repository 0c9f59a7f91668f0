/*
 * Drives the buy-in, rebuy and insurance popups on a TableStage and checks the messages they send.
 * The constructor hooks NetworkManager.Sending, so what the popups send lands in _sent with its
 * server number. Tests open a popup with Open, press keys or let time run on the stage's screen,
 * and then read the result from _sent, mostly through Take.
 */
using Skivo.Client.Core;
using Skivo.Client.Seats.Offers;
using Skivo.Client.Tests.Seats;
using Skivo.Client.Tests.Table;
using Skivo.Platform.Input;
using Skivo.Platform.Widgets;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;

namespace Skivo.Client.Tests.Offers;

/// <summary>What a table asks about money. Amounts of the buy-in are thousands.</summary>
public sealed class OfferTests : IDisposable
{
    private const int Server = 1, QuarmelServer = 8;

    private readonly TableStage _stage = new();
    private readonly List<(int Server, ZN_PK_HEADER Message)> _sent = [];

    public OfferTests()
    {
        _stage.App.NetworkManager.Sending += (server, message) => _sent.Add((server, message));
        _stage.App.GameManager.ActiveServerID = Server;
        _stage.App.GameManager.FindBaseGameInfo(Server).lTournamentRebuyMoney = 50_000;
    }

    /// <summary>
    /// One key press moves the amount by 100, equal to the 100_000 passed as second argument. A
    /// first amount of 20,000 is cut to the maximum of 10,000, and 5000 with "+" becomes 5100. The
    /// limits themselves may lie off the steps: 2050 with "-" stays at 2050, and 9950 with "+"
    /// stays at 9950.
    /// </summary>
    [Theory]
    [InlineData(2000, 10_000, 20_000, "", 10_000)]
    [InlineData(2000, 10_000, 5000, "+", 5100)]
    [InlineData(2050, 10_000, 2050, "-", 2050)]
    [InlineData(2050, 9950, 9950, "+", 9950)]
    [InlineData(1000, 10_000, 1000, "++-", 1100)]
    [InlineData(3000, 3000, 3000, "+-", 3000)]
    public void Buying_in_keeps_to_whole_steps_between_the_limits(long min, long max, long first, string keys, long amount)
    {
        var buyin = Open<Buyin>();
        Assert.True(buyin.SetBuyinData(4, 100_000, 1_000_000_000, first * 1000, min * 1000, max * 1000, Define.eMoneyType.MONEY_NONE, Server));
        foreach (var key in keys)
        {
            _stage.Screen.Press(key == '+' ? Key.Right : Key.Left);
        }

        _stage.Screen.Run(0.5);
        _stage.Screen.Press(Key.Enter);
        // The second Enter must not buy again, since exactly one amount is expected below.
        _stage.Screen.Press(Key.Enter);
        Assert.Equal([amount * 1000], Take<MPCS_AccountReq>().Select(message => message.n64Cash));
    }

    /// <summary>
    /// With a minimum of 2000 and a maximum of 3000 the slider and both buttons work; with 3000 for
    /// both they are disabled.
    /// </summary>
    [Theory]
    [InlineData(2000, true)]
    [InlineData(3000, false)]
    public void A_fixed_buy_in_offers_nothing_to_choose(long min, bool isFree)
    {
        var buyin = Open<Buyin>();
        buyin.SetBuyinData(4, 100, 9000, 3000, min, 3000, Define.eMoneyType.MONEY_NONE, Server);
        Assert.All((string[])["_Slider", "_btnSub", "_btnAdd"], key => Assert.Equal(isFree, buyin.Object.FindAnywhere(key)!.Get<Control>()!.IsEnabled));
    }

    [Fact]
    public void Who_cannot_or_will_not_buy_in_gives_the_seat_back()
    {
        var buyin = Open<Buyin>();
        // An account of 1000 is below the minimum of 2000, so the call returns false and frees
        // seat 4 at once.
        Assert.False(buyin.SetBuyinData(4, 100, 1000, 2000, 2000, 1000, Define.eMoneyType.MONEY_NONE, Server));
        Assert.Equal([((sbyte)4, MPCS_SitDownReq.Type.eSR_DEL)], Take<MPCS_SitDownReq>().Select(message => (message.cSeat, message.bType)));

        buyin.SetBuyinData(4, 100, 9000, 2000, 2000, 9000, Define.eMoneyType.MONEY_QM, QuarmelServer);
        buyin.OnBuyin();
        Assert.Equal(2000, Take<MPCS_ACCOUNT_REQ>().Single().n64Cash);
        buyin.SetBuyinData(4, 100, 9000, 2000, 2000, 9000, Define.eMoneyType.MONEY_QM, QuarmelServer);
        buyin.OnClose();
        // The request goes to the server given to SetBuyinData, 8, although the active server is
        // 1. Single works here because the Take above has emptied the list.
        Assert.Equal(QuarmelServer, _sent.Single().Server);
        Assert.IsType<MPCS_SitDownReq>(_sent.Single().Message);
    }

    /// <summary>
    /// Both accounts show as $9,000: 9,000,000 is divided by 1,000, while 900 of MONEY_QM is
    /// multiplied by 10.
    /// </summary>
    [Theory]
    [InlineData(Server, Define.eMoneyType.MONEY_NONE, 9_000_000)]
    [InlineData(QuarmelServer, Define.eMoneyType.MONEY_QM, 900)]
    public void My_chips_are_counted_in_the_money_of_the_table(int server, Define.eMoneyType kind, long account)
    {
        var buyin = Open<Buyin>();
        buyin.SetBuyinData(4, 1, account, account / 2, account / 3, account, kind, server);
        Assert.Equal("$9,000", SeatTable.Text(buyin.Object, "_lblAvailableChips"));
    }

    /// <summary>
    /// Doubling needs more than button value 1: with 3 the click turns the answer into 2, with 1
    /// the click changes nothing.
    /// </summary>
    [Theory]
    [InlineData(3, true, 2)]
    [InlineData(1, true, 1)]
    [InlineData(3, false, 1)]
    public void A_rebuy_may_be_doubled_where_that_is_offered(byte buttons, bool isDoubled, byte asked)
    {
        Open<RebuyPopup>().SetPopup(Server, 7, buttons, 30);
        if (isDoubled)
        {
            _stage.Screen.Click("_btnDoubleRebuy");
        }

        _stage.Screen.Click("_btnOk");
        // Forty seconds outlast the 30 of the offer, so a timeout that still fired after the
        // answer would show up as a second request.
        _stage.Screen.Run(40);
        Assert.Equal([asked], Take<MPCS_MoreChipsReq>().Select(message => message.bButton));
        Assert.Empty(_sent);
    }

    [Fact]
    public void A_rebuy_that_nobody_answers_ends_the_hand()
    {
        Open<RebuyPopup>().SetPopup(Server, 7, 1, 5);
        // Just short of the 5 seconds nothing may be sent; once they are over, the answer carries
        // stage number 7 from SetPopup.
        _stage.Screen.Run(4.9);
        Assert.Empty(_sent);
        _stage.Screen.Run(10);
        Assert.Equal([7u], Take<MPCS_StageEndRes>().Select(message => message.dwStageNo));
    }

    /// <summary>
    /// The answer is 1 for buying, 0 for skipping and 2 when the time runs out. Only buying calls
    /// the callback that raises bought.
    /// </summary>
    [Theory]
    [InlineData("_btnOk", 1)]
    [InlineData("_btnSkip", 0)]
    [InlineData("", 2)]
    public void An_insurance_is_bought_skipped_or_left_unanswered(string key, byte answer)
    {
        var bought = 0;
        Open<InsurancePopup>().SetPayAndGuarantee(Server, 0.4567f, null, null, 5000, 9000, 5, [1, 2], [3, 4], () => bought++);
        Assert.Contains("45.67%", _stage.TextsBelow(_stage.App.Stage.Root));

        // It was meant for a bet.
        _stage.Screen.Run(0.5);
        _stage.Screen.Press(Key.Enter);
        if (key.Length > 0)
        {
            _stage.Screen.Click(key);
        }

        // By now 5.7 seconds have passed. A click has sent its one message, while an unanswered
        // offer has sent nothing and does so only within the next ten seconds.
        _stage.Screen.Run(5.2);
        Assert.Equal(key.Length > 0 ? 1 : 0, _sent.Count);
        _stage.Screen.Run(10);
        Assert.Equal([answer], Take<MPCS_AllinInsuranceRes>().Select(message => message.bBuyInsuranceOrSkip));
        Assert.Equal(answer == 1 ? 1 : 0, bought);
    }

    public void Dispose() => _stage.Dispose();

    /// <summary>
    /// The type's name doubles as the name of the object to instantiate, so the two must match.
    /// </summary>
    private T Open<T>()
        where T : OfferPopup => _stage.App.Stage.Instantiate<T>(typeof(T).Name);

    /// <summary>
    /// Returns the messages of one type but empties the whole list, other types included. Look at
    /// anything else in _sent before calling this.
    /// </summary>
    private List<T> Take<T>()
    {
        var taken = _sent.Select(sent => sent.Message).OfType<T>().ToList();
        _sent.Clear();
        return taken;
    }
}
