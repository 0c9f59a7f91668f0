using Skivo.Client.Core;
using Skivo.Client.Core.Lists;
using Skivo.Platform.Scene;
using Skivo.Protocol.GameCommon;

namespace Skivo.Client.Games;

/// <summary>Chat, errors, and the server's notices that the player has to go somewhere else.</summary>
public abstract partial class SeatedGame
{
    // The box about it may still stand.
    private bool _isToldBroke;

    /// <summary>Whether a player whose chips are gone is told so at once.</summary>
    protected virtual bool TellsBankrupt => true;

    /// <summary>The key of the text for a player who has too little for the next hand.</summary>
    protected virtual string NoMoneyForHand => "STRING_SYS_MONEY_FOR_HAND";

    /// <summary>The server doesn't sell the player the chips that he wanted.</summary>
    protected virtual void OnMoreChipsRefused()
    {
    }

    private void OnBankrupt(MPSC_Bankrupt message)
    {
        if (TellsBankrupt && IsSeated && !_goBuyin.IsOpen && (message.dwBankruptSeatMark >> bMySeat & 1) != 0)
        {
            _isToldBroke = true;

            // Who keeps his seat is offered a buy-in, now or when the table is cleared, which the store would cover while its time runs.
            TellMissingChips(hasOtherWay: () => this.Alive() is { IsSeated: true });
        }
    }

    private void OnSysError(MPBT_SysError message)
    {
        TellLostSeat(message);
        switch (message.dwCode)
        {
            case VLDefineString.IDS_PLAY_NOT_ENOUGH_MONEY or VLDefineString.IDS_TOUR_REBUY_NO_MONEY or VLDefineString.IDS_TOUR_ADDON_NO_MONEY:
                OnMoreChipsRefused();
                TellMissingChips();
                break;
            case VLDefineString.IDS_NOT_ENOUGH_MONEY_FOR_HAND:
                TellMissingChips(NoMoneyForHand);
                break;
        }
    }

    private void OnSysMsg(MPBT_SysMsg message)
    {
        if (message.bType == SysMsgBody.Type.eB_CHAT_PLAYER)
        {
            Players.EvtUser_Chat(message.cSeat, message.pMsg);
        }
    }

    private void OnResVoiceNoticeInfo(MPSC_VoiceNoticeInfo message)
    {
        Log.Info($"OnResVoiceNoticeInfo usn : {message.nUserNo} VoiceRecordSec : {message.nVoiceRecordSeconds}");
        Players.EvtUser_VoiceChat(message.cSeat, message.nVoiceRecordSeconds);
    }

    private void OnCloseInfo(MPSC_CloseInfo message)
    {
        App.AssignManager.bTryToLeaveGameRoom = true;
        EndAsAsked();
    }

    /// <summary>The server has closed the table for the player, who needs no other word of it.</summary>
    protected void EndAsAsked()
    {
        App.NetworkManager.SetRequestDisconnect(_iServerId);
        EndLine();
    }

    /// <summary>The table goes on at another server. This one stays until the next is there, and then makes room for it.</summary>
    private void OnTransferInfo(MPSC_TransferInfo message)
    {
        var target = message.trans_data;
        if (App.DataHelper.Find<GameServerList>()?.Find(target.bGSNo) is not { } server)
        {
            Log.Error($"OnTransferInfo gsInfo == null bGSNo:{target.bGSNo}");
            App.PopupManager.CreatePopup_Ok(App.StringPack.GetString("UI_TABLE_MOVED_AWAY"), mark: "moved");
            return;
        }

        // A tournament's table goes by the tournament's number, at whichever server.
        var next = (IsTournament
            ? new TargetGameTable(0, target.bGSNo, SINo, 0, TargetGameTable.eJoinType.ROOM_CONNECT_JOIN, TableNo)
            : new TargetGameTable(target.wTableNo, target.bGSNo, server.bSINo, 0, TargetGameTable.eJoinType.ROOM_CONNECT_JOIN, 0)) with { IsCalled = true, IsMove = true };
        if (App.GameManager.FindGameInfo(_iServerId) is { } joined)
        {
            (joined._iTableNo, joined._GSNo) = (next._iTableNo, next._GSNo);
        }

        // A hidden table keeps nobody from his turn at the one that is shown.
        if (Scene?.ShownTable == this)
        {
            App.PopupManager.ClearLoading();
            App.PopupManager.AddLoading();
        }

        App.NetworkManager.SetRequestDisconnect(_iServerId);
        App.NetworkManager.ConnectGameServer(server, next);
    }
}
