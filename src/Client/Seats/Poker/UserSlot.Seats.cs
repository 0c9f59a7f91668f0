namespace Skivo.Client.Seats.Poker;

/// <summary>What the table's handlers tell one seat.</summary>
public sealed partial class UserSlot
{
    /// <summary>A player was given a seat that he has not paid for yet.</summary>
    public void EvtUser_SeatDown(int seat)
    {
        // I see myself sitting down; others see a seat that is taken.
        if (!IsTournament && BoxOf(seat) is { IsMe: false } box)
        {
            box.EvtUser_ShowAndHide(false);
            CheckSitButton(bMySeat);
        }
    }

    public void EvtUser_SetBet(int seat, uint action, bool isNews = true) => Seat(seat)?.SetBet(action, isNews);

    public void EvtUser_SetReCharge(int seat) => Seat(seat)?.SetReCharge();

    public void EvtUser_ReturnMoney(int seat, long money) => Seat(seat)?.Winner.ReturnMoney(money);

    public void EvtUser_TimeBankUseInfo(int seat, byte seconds) => Seat(seat)?.TimeBank.EvtUser_SetTimeBank(seconds);

    /// <summary>Celebrates a winner; the showdown is over for all.</summary>
    public void EvtUser_SetWinner(int seat, byte winType, string? title = null)
    {
        Each(Seats, user => user.EndAllinBattle());
        Seat(seat)?.Winner.SetWinner(winType, title);
    }

    public void EvtUser_JokboHi(int seat, uint hand, byte isShown) => Seat(seat)?.Names.SetJokboHi(hand, isShown);

    /// <summary>All others have folded: it was not the hand that won, so the celebration does not name it.</summary>
    public void EvtUser_WonUncalled(int seat) => EvtUser_JokboHi(seat, 0, isShown: 0);

    public void EvtUser_JokboLo(int seat, uint hand) => Seat(seat)?.Names.SetJokboLo(hand);

    public void Insurance_ShowTooltip(int seat, byte isShown) => Seat(seat)?.UserInfoBox_InsuranceShowTooltip(isShown);

    public void Insurance_Result(int seat, long money) => Seat(seat)?.Insurance_Result(money);

    public void UserInfoBox_InsuranceRate(int seat, float rate) => Seat(seat)?.UserInfoBox_InsuranceRate(rate);

    /// <summary>Deals a known card to a player.</summary>
    public void EvtUserCard_PCardInfo(int seat, byte index, byte card) => Seat(seat)?.Cards.EvtUserCard_OpenUserCard(index, card);

    /// <summary>Opens a player's cards at the showdown.</summary>
    public void EvtUserCard_PCardInfo(int seat, byte[] cards)
    {
        for (var i = 0; i < cards.Length && Seat(seat) is { } user; i++)
        {
            user.Cards.EvtUserCard_OpenResult(cards[i], i);
        }
    }

    public void EvtUserCard_Setting(int seat, byte[] cards) => Seat(seat)?.Cards.EvtUserCard_Setting(cards);

    public void EvtUserCard_Setting(int seat, byte index, byte card) => Seat(seat)?.Cards.EvtUserCard_Setting(index, card);

    public void EvtUserCard_SetFold(int seat) => Seat(seat)?.Cards.EvtUserCard_Fold();

    public void EvtUserCard_SetDark(int seat) => Seat(seat)?.Cards.EvtUserCard_Dark();

    public void EvtUserCard_ResetEdge(int seat) => Seat(seat)?.Cards.EvtUserCard_ResetLight();

    public void EvtUserCard_SetLight(int seat, byte index) => Seat(seat)?.Cards.EvtUserCard_SetLight(index);
}
