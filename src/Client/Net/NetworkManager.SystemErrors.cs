/*
 * Brings three kinds of system error message into one form and decides who deals with them.
 * LoginPacketProcess calls TakeSystemError ahead of the slot handlers: null means no system error,
 * true that it is settled, false that the open screen gets the message. Type 0 drops the
 * connection and ends the matter there if that took effect; otherwise ActOn chooses by code.
 */
using Skivo.Client.Core;
using Skivo.Client.Core.Records;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Net;

/// <summary>System errors: some show a text, some go to the open screen, some end the connection.</summary>
public sealed partial class NetworkManager
{
    /// <summary>The code with which the lobby keeps a player out of the service; the login screen has the words for it.</summary>
    public const int Isolated = 31;

    /// <summary>
    /// More than texts: a code listed here also changes what TakeSystemError passes to TakeRefusal.
    /// </summary>
    private static readonly Dictionary<int, string> SystemErrorTexts = new()
    {
        [1] = "STRING_SYS_MAX_USER_ERROR",
        [2] = "STRING_SYS_FIX_SEAT_ERROR",
        [3] = "STRING_SYS_TABLE_ENTER_ERROR",
        [4] = "STRING_SYS_TABLE_ENTER_PW_ERROR",
        [5] = "STRING_SYS_TABLE_LEVEL_ERROR",
        [6] = "STRING_SYS_ACCEPT_FULL",
        [7] = "STRING_SYS_VERSION_ERROR",
        [9] = "STRING_SYS_MULTI_LOGIN_ERROR",
        [10] = "STRING_SYS_LOGIN_INVALID",
        [11] = "STRING_SYS_SERVER_REV_DESTROY",
        [12] = "STRING_SYS_TABLE_REV_DESTROY",
        [14] = "STRING_SYS_EXIST_ERROR",
        [16] = "STRING_SYS_AUTOREBUY_OPTION",
        [18] = "STRING_SYS_HEADUP_SITOUT_USERCLOSE",
        [19] = "STRING_SYS_DB_SET_ACCOUNT_ERROR",
        [20] = "STRING_SYS_NOT_EMPTY_SEAT",
        [21] = "STRING_SYS_FULL_SEATED",
        [22] = "STRING_SYS_SAME_IP_EXISTENCE",
        [23] = "STRING_SYS_DB_ERROR",
        [24] = "STRING_SYS_BE_SENT_OFF",
        [25] = "STRING_SYS_CANT_JOIN_BY_BE_SENT_OFF",
        [125] = "STRING_SYS_TOUR_DESTROY_BY_MINPLAYER",
    };

    // Null when the message is no system error.
    private bool? TakeSystemError(int id, ZN_PK_HEADER message)
    {
        var (name, type, code) = message switch
        {
            MPBT_SysError error => ("MPBT_SysError", (byte)error.bType, (int)error.dwCode),
            LMSC_SysError error => ("LMSC_SysError", (byte)error.bType, (int)error.dwCode),
            LMSC_SYS_ERROR error => ($"LMSC_SYS_ERROR id:{id}", (byte)error.bType, (int)error.dwCode),
            _ => ("", (byte)0, 0),
        };
        // The empty name marks other messages, because type 0 has a meaning of its own.
        if (name.Length == 0)
        {
            return null;
        }

        App.Log.Info($"{name} bType:{type} dwCode:{code}");
        if (type == 0)
        {
            DisconnectToServer(id, true);
            if (id == SERVER_TYPE_LOBBY)
            {
                App.PopupManager.CloseAllButNotices();
                OnGotoLoginPage();
                ShowBox(SystemErrorTexts.GetValueOrDefault(code, "STRING_POP_NETWORK_ERROR"));
            }
        }

        // True after type 0 has dropped a standing connection. The flag stays set, so a later poll
        // of the slot runs OnDisconnected.
        if (_networker[id].DISCONNECTED)
        {
            App.Log.Warning($"Net Disconnected id:{id} Code:{code} Type:{type}");
            return true;
        }

        var join = App.AssignManager.GetJoinGameInfo(id);
        // Code 31 has no text here, so it counts only when the lobby sends it; from a table it
        // gives false.
        TakeRefusal(id, SystemErrorTexts.ContainsKey(code) || (id == SERVER_TYPE_LOBBY && code == Isolated));
        if (!IsTable(id))
        {
            // The lobby has refused what the player waits for.
            App.PopupManager.DeleteLoading();
        }

        return ActOn(id, code, join);
    }

    private bool ActOn(int id, int code, TargetGameTable? join)
    {
        switch (code)
        {
            // These go to the screen as ordinary packets, those of the next case as OnSysError.
            case 8 or 13 or 26 or 27 or 111 or 115:
                return false;
            case 15 or 17 or (>= 28 and <= 31):
                TellSystemError(id, code);
                return true;
            case 10:
                App.PopupManager.CloseAllButNotices();
                OnGotoLoginPage();
                break;
            case 14:
                // The server's coming close then counts as requested, and the text below is still
                // shown.
                SetRequestDisconnect(id);
                break;
            // Without a callback the guard fails, and code 4 gets its text below.
            case 4 when join?.AskPasswordAgain is { } askAgain:
                askAgain();
                return true;
        }

        // A code without a text, such as 99, shows nothing but is still kept from the screen.
        if (SystemErrorTexts.TryGetValue(code, out var key))
        {
            // Who clicks twice is refused twice.
            App.PopupManager.CreatePopup_Ok(App.StringPack.GetString(key), mark: key);
        }

        return true;
    }

    /// <summary>
    /// RefuseLogin sends login codes this way too, so a number alone doesn't tell the receiver
    /// which of the two sets it belongs to.
    /// </summary>
    private void TellSystemError(int id, int code) => OpenSceneHandler?.Send("OnSysError", new ServerIdInfo(id, code));
}
