/*
 * Turns server notices into boxes, chat bubbles and changes of connection. Errors and chat only
 * show something, and a closing notice merely sets a flag in the assign manager. A transfer does
 * the most: it looks up the target server, puts up the loading display, asks for the old
 * connection to end and connects to the new table.
 */
using Skivo.Client.Core;
using Skivo.Client.Core.Lists;
using Skivo.Protocol.GameCommon;

namespace Skivo.Client.Games.Betting;

/// <summary>Chat, errors, and the server's notices that the player has to go somewhere else.</summary>
public abstract partial class BettingGame
{
    // The one box about missing money that may stand.
    private const string MoneyBox = "storepop";

    private void OnSysError(MPBT_SysError message)
    {
        // Runs for each error code, also for those that get no box below.
        TellLostSeat(message);
        // Codes not listed give an empty key, and then no box opens. Rebuy and add-on share the
        // text of the first case but carry the mark MoneyBox.
        var (key, mark) = message.dwCode switch
        {
            VLDefineString.IDS_PLAY_NOT_ENOUGH_MONEY => ("STRING_SYS_ENOUGH_MONEY", ""),
            VLDefineString.IDS_NOT_ENOUGH_MONEY_FOR_HAND => ("STRING_SYS_MONEY_FOR_HAND", ""),
            VLDefineString.IDS_TOUR_REBUY_NO_MONEY or VLDefineString.IDS_TOUR_ADDON_NO_MONEY => ("STRING_SYS_ENOUGH_MONEY", MoneyBox),
            _ => ("", ""),
        };
        if (key.Length > 0)
        {
            App.PopupManager.CreatePopup_Ok(App.StringPack.GetString(key), mark: mark);
        }
    }

    private void OnSysMsg(MPBT_SysMsg message)
    {
        // Other message types are dropped without a trace.
        if (message.bType == SysMsgBody.Type.eB_CHAT_PLAYER)
        {
            _goUserSlot.EvtUser_Chat((byte)message.cSeat, message.pMsg);
        }
    }

    private void OnResVoiceNoticeInfo(MPSC_VoiceNoticeInfo message)
    {
        Log.Info($"OnResVoiceNoticeInfo usn : {message.nUserNo} VoiceRecordSec : {message.nVoiceRecordSeconds}");
        _goUserSlot.EvtUser_VoiceChat(message.cSeat, message.nUserNo, message.nVoiceRecordSeconds);
    }

    private void OnCloseInfo(MPSC_CloseInfo message) => App.AssignManager.bTryToLeaveGameRoom = true;

    /// <summary>The table goes on at another server.</summary>
    private void OnTransferInfo(MPSC_TransferInfo message)
    {
        var target = message.trans_data;
        // Looked up before anything is disconnected: if the server is unknown, the player gets a
        // message and the present connection is left alone.
        if (App.DataHelper.Find<GameServerList>()?.Find(target.bGSNo) is not { } server)
        {
            Log.Error($"OnTransferInfo gsInfo == null bGSNo:{target.bGSNo}");
            App.PopupManager.CreatePopup_Ok(App.StringPack.GetString("STRING_SYS_TABLE_CLOSE"));
            return;
        }

        // Cleared before adding, so that the new loading display does not come on top of earlier
        // ones.
        App.PopupManager.ClearLoading();
        App.PopupManager.AddLoading();
        App.NetworkManager.SetRequestDisconnect(_iServerId);
        // Table and server number come from the message, bSINo from the server found in the list.
        App.NetworkManager.ConnectGameServer(server, new TargetGameTable(
            target.wTableNo, target.bGSNo, server.bSINo, 0, TargetGameTable.eJoinType.ROOM_CONNECT_JOIN, 0));
    }
}
