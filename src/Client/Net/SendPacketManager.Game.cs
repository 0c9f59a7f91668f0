/*
 * Builds the messages to a table and hands them to ToGame with the server id, the slot of that
 * table's connection. Most methods only fill in one message from their arguments. Where the games
 * have different types for the same message, FamilyOf reduces the kind number to a family and a
 * switch picks the type, with Hold'em as the fallback. SendAutoRebuy chooses between two
 * auto-rebuy messages, and Send_OFC_FantasyMoveCardReq checks the number of cards and may send
 * nothing. The methods return no result, so the caller isn't told what became of a message.
 */
using Skivo.Client.Core;
using Skivo.Protocol.Blackjack;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.HoldemOmaha;
using Skivo.Protocol.Ofc;
using Skivo.Protocol.Stud;

namespace Skivo.Client.Net;

/// <summary>The messages to the table of a server id.</summary>
public sealed partial class SendPacketManager
{
    /// <summary>Leaves the table.</summary>
    public void Send_MPBT_ConnectClose(int iServerId) => ToGame(iServerId, new MPBT_ConnectClose());

    /// <summary>The window is minimised: nobody looks at the table.</summary>
    public void Send_MPCS_DO_NOT_WATCH_REQ(int iServerId) => ToGame(iServerId, new MPCS_DO_NOT_WATCH_REQ());

    /// <summary>The window is back.</summary>
    public void Send_MPCS_DO_WATCH_REQ(int iServerId) => ToGame(iServerId, new MPCS_DO_WATCH_REQ());

    /// <summary>A chat line of the table.</summary>
    public void Send_MPBT_SysMsg(int iServerId, SysMsgBody.Type bType, sbyte cSeat, string strMsg) => ToGame(iServerId, new MPBT_SysMsg
    {
        bType = bType,
        cSeat = cSeat,
        bPlatform = (byte)App.GlobalDefine.iPlatform,
        bSiteKey = (byte)App.GlobalDefine.iSiteKey,
        pMsg = strMsg,
    });

    public void Send_MPCS_VoiceNoticeReq(int iServerId, int nVoiceRecordSeconds)
    {
        App.Log.Info($"Send_MPCS_VoiceNoticeReq : {iServerId}");
        ToGame(iServerId, new MPCS_VoiceNoticeReq { nVoiceRecordSeconds = nVoiceRecordSeconds });
    }

    public void Send_MPCS_StageEndRes(int iServerId, uint stageNo) => ToGame(iServerId, new MPCS_StageEndRes { dwStageNo = stageNo });

    public void Send_MPCS_TimeOutInfo(int iServerId, uint dwActionID) => ToGame(iServerId, new MPCS_TimeOutInfo { dwTableActionID = dwActionID });

    public void Send_MPCS_TimeBankUseRes(int iServerId, byte bReserved, uint dwAction) =>
        ToGame(iServerId, new MPCS_TimeBankUseRes { bReserved = bReserved, dwActionId = dwAction });

    public void Send_MPCS_TimeBankStart(int iServerId, byte bReserved, uint dwAction) =>
        ToGame(iServerId, new MPCS_TimeBankStart { bReserved = bReserved, dwActionId = dwAction });

    /// <summary>
    /// Both values are bytes, so swapping them would still compile: the remaining time comes first
    /// here, while the two builders above take bReserved first.
    /// </summary>
    public void Send_MPCS_TimeBankEnd(int iServerId, byte bRemainTime, byte bReserved) =>
        ToGame(iServerId, new MPCS_TimeBankEnd { bRemainTime = bRemainTime, bReserved = bReserved });

    /// <summary>
    /// The seat is signed, so it can hold -1, the value that the join requests send in their own
    /// cSeat. They also have a bAutoSitdownType, which they fill from the table's _bSeatType.
    /// </summary>
    public void Send_MPCS_SitDownReq(int iServerId, sbyte cSeat, byte bAutoSitDownType, MPCS_SitDownReq.Type bType) =>
        ToGame(iServerId, new MPCS_SitDownReq { cSeat = cSeat, bAutoSitdownType = bAutoSitDownType, bType = bType });

    /// <summary>Buys in at a Velora table.</summary>
    public void Send_MPCS_AccountReq(int iServerId, AccountRequest.Type bType, long lMoney) => ToGame(iServerId, new MPCS_AccountReq { bType = bType, n64Cash = lMoney });

    /// <summary>Buys in at a Quarmel table.</summary>
    public void Send_MPCS_ACCOUNT_REQ(int iServerId, AccountRequest.Type bType, long lMoney) => ToGame(iServerId, new MPCS_ACCOUNT_REQ { bType = bType, n64Cash = lMoney });

    public void Send_MPCS_AutoRebuyRes(int iServerId, uint dwStageNo) => ToGame(iServerId, new MPCS_AutoRebuyRes { dwStageNo = dwStageNo });

    /// <summary>
    /// The practice tables' form of the option: SendAutoRebuy passes 1 for on and 0 for off. It
    /// carries no percentage, unlike Send_MPCS_ClientOptionInfo.
    /// </summary>
    public void Send_MPCS_AUTO_REBUY(int iServerId, byte bRebuy) => ToGame(iServerId, new MPCS_AUTO_REBUY { bAutoRebuy = bRebuy });

    /// <summary>Presses the start button of a private table.</summary>
    public void Send_MPCS_GameStartRes(int iServerId) => ToGame(iServerId, new MPCS_GameStartRes());

    /// <summary>
    /// bData and nData are both bytes here, so each holds 0 to 255, and a swapped pair would still
    /// compile.
    /// </summary>
    public void Send_MPCS_R_StatusReq(int iServerId, MPCS_R_StatusReq.Type bType, byte bData, byte nData) =>
        ToGame(iServerId, new MPCS_R_StatusReq { bType = bType, bData = bData, nData = nData });

    public void Send_MPCS_AllinInsuranceRes(int iServerId, byte bBuyInsuranceOrSkip)
    {
        App.Log.Info($"Send_MPCS_AllinInsuranceRes : {iServerId}bBuyInsuranceOrSkip:{bBuyInsuranceOrSkip}");
        ToGame(iServerId, new MPCS_AllinInsuranceRes { bBuyInsuranceOrSkip = bBuyInsuranceOrSkip });
    }

    /// <summary>A rebuy or an add-on of a tournament.</summary>
    public void Send_MPCS_MoreChipsReq(int iServerId, byte bButtonFlag) => ToGame(iServerId, new MPCS_MoreChipsReq { bButton = bButtonFlag });

    /// <summary>
    /// Goes over the table's own connection and not to a lobby, in spite of the name.
    /// </summary>
    public void Send_MPCS_LOBBYINFO_REQ_TAG(int iServerId) => ToGame(iServerId, new MPCS_LobbyInfoReq());

    /// <summary>Folds now and moves to another table.</summary>
    public void Send_MPCS_HO_QUICKFOLD_REQ(int iServerId) => ToGame(iServerId, new MPCS_HO_QUICKFOLD_REQ());

    public void Send_MPCS_HO_TableMoveRes(int iServerId, ushort wTableNo) => ToGame(iServerId, new MPCS_HO_TABLEMOVE_RES { wTableNo = wTableNo });

    public void Send_MPCS_SC_Choice3GuReq(int iServerId, uint dwActionID, byte bCardPos) =>
        ToGame(iServerId, new MPCS_SC_Choice3GuReq { dwTableActionID = dwActionID, bChoiceCardPos = bCardPos });

    public void Send_MPCS_SC_Choice7GuReq(int iServerId, uint dwActionID, byte bBtnFlag) =>
        ToGame(iServerId, new MPCS_SC_Choice7GuReq { dwTableActionID = dwActionID, bBtnFlag = bBtnFlag });

    public void Send_OFC_MoveCardReq(int iServerId, uint dwActionID, ZGS_OFCHCardPos rHCardPos) =>
        ToGame(iServerId, new MPCS_OFC_MoveCardReq { dwActionId = dwActionID, rHCardPos = rHCardPos });

    /// <summary>
    /// Takes the same arguments as the fantasy builder below and differs just in the message type,
    /// so the caller has to pick the one that fits the hand.
    /// </summary>
    public void Send_MPCS_OFC_MakingHandRes(int iServerId, uint dwActionID, ushort wRemainTime, ZGS_OFCBCard rBCard) =>
        ToGame(iServerId, new MPCS_OFC_MakingHandRes { dwActionId = dwActionID, wRemainTime = wRemainTime, rBCard = rBCard });

    public void Send_MPCS_OFC_FantasyMakingHandRes(int iServerId, uint dwActionID, ushort wRemainTime, ZGS_OFCBCard rBCard) =>
        ToGame(iServerId, new MPCS_OFC_FantasyMakingHandRes { dwActionId = dwActionID, wRemainTime = wRemainTime, rBCard = rBCard });

    /// <summary>
    /// The amount is logged and sent as it comes; no limit is checked here.
    /// </summary>
    public void Send_MPCS_MBJ_BET_RES(int iServerId, long lBetMoney)
    {
        App.Log.Info($"Packet BetMoney : {lBetMoney}");
        ToGame(iServerId, new MPCS_MBJ_BetRes { n64BetAmount = lBetMoney });
    }

    /// <summary>
    /// Seat and split index are both sbyte, so a swapped pair would still compile; the seat comes
    /// first. The insurance answer below names a seat alone, without a split index.
    /// </summary>
    public void Send_MPCS_MBJ_COMMAND_RES(int iServerId, sbyte cSeatIdx, sbyte cSplitIdx, uint dwCommand) =>
        ToGame(iServerId, new MPCS_MBJ_CommandRes { cSeatIdx = cSeatIdx, cSplitIdx = cSplitIdx, dwCommand = dwCommand });

    public void Send_MPCS_MBJ_InsuranceRes(int iServerId, sbyte cSeatIdx, uint dwCommand) =>
        ToGame(iServerId, new MPCS_MBJ_InsuranceRes { cSeatIdx = cSeatIdx, dwCommand = dwCommand });

    /// <summary>Places the dealt cards of fantasyland; more cards than the table deals are refused.</summary>
    public void Send_OFC_FantasyMoveCardReq(int iServerId, ushort SINo, uint dwActionID, IReadOnlyList<byte> listCard)
    {
        var isPro = SINo == VLDefine.MD_CLIENTTYPE_PRO_OFC;
        // The array comes from a new position block of the right game, so its length is the number
        // of cards that the message can carry. Places that get no card keep the value that the
        // block starts with.
        var positions = isPro ? new ZGS_PRO_OFCHCardFPos().bPos : new ZGS_OFCHCardFPos().bPos;
        // Checked before the copy, which would otherwise run past the end of the array and throw.
        // As many cards as there are places still pass; with one more, an error is logged and
        // nothing is sent.
        if (listCard.Count > positions.Length)
        {
            App.Log.Error($"{listCard.Count} cards are too many for fantasyland");
            return;
        }

        for (var i = 0; i < listCard.Count; i++)
        {
            // Cards fill the places from the front: three cards go to places 0, 1 and 2, and
            // bCount below becomes 3.
            positions[i] = listCard[i];
        }

        // The count goes along because the array keeps its full length however few cards the list
        // holds; an empty list sends 0.
        var count = (byte)listCard.Count;
        ToGame(iServerId, isPro
            ? new MPCS_PRO_OFC_FantasyMoveCardReq { dwActionId = dwActionID, rHCardFPos = new ZGS_PRO_OFCHCardFPos { bCount = count, bPos = positions } }
            : new MPCS_OFC_FantasyMoveCardReq { dwActionId = dwActionID, rHCardFPos = new ZGS_OFCHCardFPos { bCount = count, bPos = positions } });
    }

    /// <summary>The betting action.</summary>
    public void Send_MPCS_SelectRes(ushort bGameKind, int iServerId, uint dwBtnFlag, long lBet, uint dwActionID) => ToGame(iServerId, FamilyOf(bGameKind) switch
    {
        GameFamily.Omaha => new MPCS_OH_SelectRes { dwBtnFlags = dwBtnFlag, n64Bet = lBet, dwTableActionID = dwActionID },
        GameFamily.Stud => new MPCS_SC_SelectRes { dwBtnFlags = dwBtnFlag, n64Bet = lBet, dwTableActionID = dwActionID },
        _ => new MPCS_HO_SelectRes { dwBtnFlags = dwBtnFlag, n64Bet = lBet, dwTableActionID = dwActionID },
    });

    /// <summary>Shows or mucks at the showdown.</summary>
    public void Send_MPCS_ShowRes(ushort bGameKind, int iServerId, uint dwStageNo, uint dwBtnFlag) => ToGame(iServerId, FamilyOf(bGameKind) switch
    {
        GameFamily.Omaha => new MPCS_OH_ShowRes { dwStageNo = dwStageNo, dwBtnFlags = dwBtnFlag },
        GameFamily.Stud => new MPCS_SC_ShowRes { dwStageNo = dwStageNo, dwBtnFlags = dwBtnFlag },
        _ => new MPCS_HO_ShowRes { dwStageNo = dwStageNo, dwBtnFlags = dwBtnFlag },
    });

    /// <summary>A check box of the own seat: wait for the big blind, sit out, stand up, come back.</summary>
    public void Send_MPBT_CheckOptionInfo(ushort bGameKind, int iServerId, CheckOptionBody.Type bType, byte bCheck) => ToGame(iServerId, FamilyOf(bGameKind) switch
    {
        GameFamily.Omaha => new MPBT_OH_CheckOptionInfo { bType = bType, bCheck = bCheck },
        GameFamily.OpenFace => new MPBT_OFC_CheckOptionInfo { bType = bType, bCheck = bCheck },
        GameFamily.Stud => new MPBT_SC_CheckOptionInfo { bType = bType, bCheck = bCheck },
        GameFamily.Blackjack => new MPBT_MBJ_CheckOption_Info { bType = bType, bCheck = bCheck },
        _ => new MPBT_HO_CheckOptionInfo { bType = bType, bCheck = bCheck },
    });

    /// <summary>The table's auto-rebuy option.</summary>
    public void Send_MPCS_ClientOptionInfo(ushort bGameKind, int iServerId, byte bAutoRebuy, byte bPercent) => ToGame(iServerId, FamilyOf(bGameKind) switch
    {
        GameFamily.Omaha => new MPCS_OH_ClientOptoinInfo { bUseAutoRebuy = bAutoRebuy, bRebuyPercent = bPercent },
        GameFamily.OpenFace => new MPCS_OFC_ClientOptoinInfo { bUseAutoRebuy = bAutoRebuy, bRebuyPercent = bPercent },
        GameFamily.Stud => new MPCS_SC_ClientOptoinInfo { bUseAutoRebuy = bAutoRebuy, bRebuyPercent = bPercent },
        _ => new MPCS_HO_ClientOptoinInfo { bUseAutoRebuy = bAutoRebuy, bRebuyPercent = bPercent },
    });

    /// <summary>Tells a table, in the words of its family, whether the player rebuys by himself.</summary>
    public void SendAutoRebuy(ushort bGameKind, int iServerId, byte bPercent)
    {
        // Read at the moment of sending, so a later change of the option reaches the table only
        // with another call.
        var isOn = App.GameManager.GetOption(stOPTION_DATA.eGameOption.GAME_OPTION_AUTOREBUY) ? (byte)1 : (byte)0;
        // The server id decides here, not the kind of game.
        if (Define.IS_PRACTICE_GAME(iServerId))
        {
            Send_MPCS_AUTO_REBUY(iServerId, isOn);
        }
        else
        {
            // The kind and the percentage matter on this branch alone: the kind picks the family's
            // message type, and the practice message above has neither.
            Send_MPCS_ClientOptionInfo(bGameKind, iServerId, isOn, bPercent);
        }
    }

    // A tournament's kind is that of its game and 100.
    private static GameFamily FamilyOf(ushort gameKind) => (gameKind % 100) switch
    {
        VLDefine.MD_CLIENTTYPE_OH or VLDefine.MD_CLIENTTYPE_AN_OH => GameFamily.Omaha,
        VLDefine.MD_CLIENTTYPE_SC or VLDefine.MD_CLIENTTYPE_SC_HL => GameFamily.Stud,
        VLDefine.MD_CLIENTTYPE_OFC or VLDefine.MD_CLIENTTYPE_PRO_OFC => GameFamily.OpenFace,
        VLDefine.MD_CLIENTTYPE_MBJ => GameFamily.Blackjack,
        _ => GameFamily.Holdem,
    };

    /// <summary>
    /// FamilyOf makes these values. The switches that read them end in a Hold'em arm, so a new
    /// member without an arm of its own would still compile and send the Hold'em message.
    /// </summary>
    private enum GameFamily
    {
        /// <summary>
        /// Also the answer for a kind that FamilyOf doesn't list.
        /// </summary>
        Holdem,
        Omaha,
        Stud,
        /// <summary>
        /// Has its own types for the check boxes and the rebuy option, but no arm in
        /// Send_MPCS_SelectRes or Send_MPCS_ShowRes; its cards are placed through the OFC builders.
        /// </summary>
        OpenFace,
        /// <summary>
        /// Told apart in Send_MPBT_CheckOptionInfo alone; bets, commands and insurance have MBJ
        /// builders that need no kind.
        /// </summary>
        Blackjack,
    }
}
