using Skivo.Client.Core;
using Skivo.Client.Core.Lists;
using Skivo.Client.Net;
using Skivo.Protocol;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Table;

/// <summary>
/// What the lobby servers' messages do whichever scene is open, one file for each subject: what is kept of them, and the boxes that
/// tell how a request has ended. What only one screen shows of them is up to that screen, as an <see cref="ILobbyListener"/>.
/// </summary>
public static partial class LobbyAnswers
{
    /// <summary>Takes a message, and then tells it to the parts of the open scene and to the open popups.</summary>
    public static void Take(App app, PacketPackage package, IEnumerable<ILobbyListener> parts)
    {
        var message = package.Packet;
        ListMessages.Apply(app, message);
        TakeAccount(app, message);
        TakeTransfer(app, message);
        TakeWaiting(app, message);
        TakeTournament(app, message);
        TakeClub(app, message);
        TakeSports(app, message);
        foreach (var listener in parts.Concat(app.PopupManager.OpenPopups<ILobbyListener>()))
        {
            app.Stage.Guard((listener, package), static told => told.listener.OnLobbyPacket(told.package.iServerId, told.package.Packet), nameof(ILobbyListener.OnLobbyPacket));
        }
    }

    /// <summary>Whether the player is on or off the waiting lists as he asked. Who has got a seat meanwhile is off them all the same.</summary>
    public static bool IsDone(LMSC_WaitListRes answer) =>
        answer is { bErrorCode: WaitListAnswer.Code.ER_NO } or { bErrorCode: WaitListAnswer.Code.ER_PARTICIPATED_SEAT, bAdd: 0 };

    private static void TakeWaiting(App app, ZN_PK_HEADER message)
    {
        // A seat is free: the offer is always taken.
        if (message is LMSC_WaitListNoticeReq { wait_info: var offer })
        {
            app.LobbyManager.DelWaitList(offer.wTableNo);
            app.SendPacketManager.Send_Send_LMCS_WaitListNoticeRes(offer.bGSNo, offer.wTableNo, 0);
        }

        if (message is not LMSC_WaitListRes answer || !IsDone(answer))
        {
            return;
        }

        if (answer.bAdd == 1)
        {
            app.LobbyManager.listWaitInfo.AddRange(answer.waitInfo);
        }
        else
        {
            Array.ForEach(answer.waitInfo, entry => app.LobbyManager.DelWaitList(entry.wTableNo));
        }
    }

    private static bool IsAtTable(App app) => app.GameManager.Stage == GameManager.eStage.STAGE_GAME;

    private static void Tell(App app, string key, params ReadOnlySpan<object?> values) => app.PopupManager.CreatePopup_Ok(app.StringPack.Format(key, values));
}
