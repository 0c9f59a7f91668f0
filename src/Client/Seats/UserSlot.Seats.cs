/*
 * Passes what happens at the table on to single seats. Nearly all methods hand Seat a seat number
 * and an action, and the User given to that action keeps the state and does the drawing. A few add
 * a rule of their own first: a turn needs a seated player, a voice message needs me seated and the
 * option on, and a win ends the showdown at the other seats too.
 */
using static Skivo.Client.Core.stOPTION_DATA;

namespace Skivo.Client.Seats;

/// <summary>What the table's handlers tell one seat.</summary>
public sealed partial class UserSlot
{
    /// <summary>
    /// The bits replace the seat's whole state, so one missing from state is lost, even if
    /// IsPlaying or the sit-out check had set it.
    /// </summary>
    public void EvtUser_SetUserState(sbyte bSeat, uint state) => Seat(bSeat, user => Fill((byte)bSeat, user, () => user.SetUserState(state)));

    public void EvtUser_Lock(sbyte bSeat, byte bTime) => Seat(bSeat, user => user.UserInfoBox_Lock(bTime));

    /// <summary>Starts a player's clock.</summary>
    public void EvtUser_SetTurn(sbyte bSeat, float fTurnTime) => Seat(bSeat, user =>
    {
        // Turns away a seat whose user number is 0, so that no clock runs on an empty place.
        if (!user.IsTaken)
        {
            Log.Info($"EvtUser_SetTurn: nobody sits on {bSeat}");
            return;
        }

        user.UserInfoBox_Lock(0);
        user.SetTurn(fTurnTime);
    });

    public void EvtUser_SetBet(sbyte bSeat, uint uiBetType, bool isNews = true) => Seat(bSeat, user => user.SetBet(uiBetType, isNews));

    public void EvtUser_SetActionID(sbyte bSeat, uint uiTableActionID) => Seat(bSeat, user => user._uiActionID = uiTableActionID);

    /// <summary>
    /// The amount is the new total. EvtUser_SetIncomeMoney adds instead: with 500 chips shown, an
    /// income of 200 hands on 700.
    /// </summary>
    public void EvtUser_SetPanMoney(sbyte bSeat, long l64Money) => Seat(bSeat, user => user.SetPanMoney(l64Money));

    /// <summary>Adds an amount to a player's chips.</summary>
    public void EvtUser_SetIncomeMoney(sbyte bSeat, long l64Money) => Seat(bSeat, user => user.SetPanMoney(user.lUserMoney + l64Money));

    public void EvtUser_SetReCharge(sbyte bSeat) => Seat(bSeat, user => user.SetReCharge());

    /// <summary>
    /// Adds to ltotGainMoney and leaves lUserMoney alone. The celebration reads that sum only after
    /// naming the hand, so 300 and then 200 show as 500.
    /// </summary>
    public void EvtUser_ReturnMoney(byte bSeat, long lReturnMoney) => Seat(bSeat, user => user.ReturnMoney(lReturnMoney));

    /// <summary>
    /// Changes a single state bit and keeps the others, unlike EvtUser_SetUserState.
    /// </summary>
    public void EvtUser_SitoutNextHandCheck(byte bSeat, bool isCheck) => Seat(bSeat, user => user.EvtUser_SitoutNextHandCheck(isCheck));

    public void EvtUser_SetIconIndex(byte bSeat, byte bIconType) => Seat(bSeat, user => user.EvtUser_SetAwayIcon(bIconType));

    public void EvtUser_TimeBankUseInfo(sbyte bSeat, byte bTime) => Seat(bSeat, user => user.EvtUser_SetTimeBank(bTime));

    /// <summary>Celebrates a winner; the showdown is over for all.</summary>
    public void EvtUser_SetWinner(byte bSeat, byte bWinType) => Seat(bSeat, user =>
    {
        Each(Seats, other => other.EndAllinBattle());
        // Win type 0 takes the high hand and 1 the low one as the celebration starts, while any
        // other value keeps the current hand; the hands must therefore be told before this call.
        user.SetWinner(bWinType);
    });

    public void EvtUser_JokboHi(byte bSeat, uint dwPKHandHi, byte bJokboHi) => Seat(bSeat, user => user.SetJokboHi(dwPKHandHi, bJokboHi));

    public void EvtUser_JokboLo(byte bSeat, uint dwPKHandLo) => Seat(bSeat, user => user.SetJokboLo(dwPKHandLo));

    public void EvtUser_Chat(byte bSeat, string msg) => Seat(bSeat, user => user.EvtUser_ChatMsg(msg));

    /// <summary>Shows a voice message, which only seated players hear.</summary>
    public void EvtUser_VoiceChat(sbyte cSeat, int reciverUSN, int recordSec)
    {
        if (bMySeat >= 0 && App.GameManager.GetOption(eGameOption.GAME_OPTION_VOICECHAT))
        {
            Seat(cSeat, user => user.EvtUser_VoiceChat(reciverUSN, recordSec));
        }
    }

    /// <summary>
    /// Changes only the grade mark: the stored level stays, so a later hand result still compares
    /// with the old one, and nothing is celebrated.
    /// </summary>
    public void EvtUser_UpdateLevel(byte bSeat, byte bUserLevel) => Seat(bSeat, user => user.EvtUser_SetGrade(bUserLevel));

    public void Insurance_ShowTooltip(sbyte bSeat, byte bShow) => Seat(bSeat, user => user.UserInfoBox_InsuranceShowTooltip(bShow));

    public void Insurance_Result(sbyte bSeat, long lMoney) => Seat(bSeat, user => user.Insurance_Result(lMoney));

    public void UserInfoBox_InsuranceRate(sbyte bSeat, float fPer) => Seat(bSeat, user => user.UserInfoBox_InsuranceRate(fPer));

    /// <summary>Deals a known card to a player.</summary>
    public void EvtUserCard_PCardInfo(byte bSeat, byte bIdx, byte bCard) => Seat(bSeat, user => user.EvtUserCard_OpenUserCard(bIdx, bCard));

    /// <summary>Opens a player's cards at the showdown.</summary>
    public void EvtUserCard_PCardInfo(byte bSeat, byte[] bCard) => Seat(bSeat, user =>
    {
        for (var i = 0; i < bCard.Length; i++)
        {
            // The position in the array is the card's place in the hand; here the card comes
            // before its index, the other way round than in EvtUserCard_OpenUserCard.
            user.EvtUserCard_OpenResult(bCard[i], i);
        }
    });

    public void EvtUserCard_Setting(byte bSeat, byte[] bCard) => Seat(bSeat, user => user.EvtUserCard_Setting(bCard));

    public void EvtUserCard_Setting(byte bSeat, byte bIdx, byte bCard) => Seat(bSeat, user => user.EvtUserCard_Setting(bIdx, bCard));

    public void EvtUserCard_SetFold(byte bSeat) => Seat(bSeat, user => user.EvtUserCard_Fold());

    public void EvtUserCard_SetDark(byte bSeat) => Seat(bSeat, user => user.EvtUserCard_Dark());

    public void EvtUserCard_ResetEdge(byte bSeat) => Seat(bSeat, user => user.EvtUserCard_ResetLight());

    public void EvtUserCard_SetLight(byte bSeat, byte bCardNum) => Seat(bSeat, user => user.EvtUserCard_SetLight(bCardNum));
}
