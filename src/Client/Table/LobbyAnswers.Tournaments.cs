/*
 * Keeps what the servers tell about tournaments and answers the player's registrations.
 * TakeTournament sorts the messages by type: server and blind data are only stored, while details,
 * registrations and tickets have their own methods. A successful registration or cancellation
 * marks the tournament in the list, is reported for tracking and asks for the tickets anew, whose
 * answer comes back through OnTickets. Whether the player sits at a table decides if details open
 * a popup, and the wording of one error.
 */
using Skivo.Client.Core;
using Skivo.Client.Core.Lists;
using Skivo.Client.Shell;
using Skivo.Client.Web.Tracking;
using Skivo.Protocol;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Table;

/// <summary>A tournament's details, the registration for it, and the player's tickets.</summary>
public static partial class LobbyAnswers
{
    private static void TakeTournament(App app, ZN_PK_HEADER message)
    {
        switch (message)
        {
            case LMSC_TLGameServerInfo server:
                app.LobbyManager.dicTournaGSInfo[server.nTournamentNo] = server.t_gs_info;
                break;
            case LMSC_TLBlindOption blinds:
                app.GameManager.AddTournaBlind(blinds.nTournamentNo, blinds.t_blind_info);
                break;
            case LMSC_TLBasicInfo4 description:
                OnDescription(app, description);
                break;
            case LMSC_TLRegistrationRes answer:
                OnRegistration(app, answer);
                break;
            case LMSC_UserTicketListRes3 list:
                OnTickets(app, list);
                break;
        }
    }

    // A tournament's table asks for the details too, and wants no popup.
    private static void OnDescription(App app, LMSC_TLBasicInfo4 description)
    {
        app.GameManager.AddTournaInfo(description);
        if (!IsAtTable(app))
        {
            app.PopupManager.DeleteLoading();
        }

        // Away from a table the popup opens for any description. At a table it opens only for the
        // tournament noted in nTournaInfoReq: with 12 noted, a description of 15 is stored but
        // shows nothing, and the note stays for 12.
        if (!IsAtTable(app) || app.GameManager.nTournaInfoReq == description.t_tour_info.nTournamentNo)
        {
            // Cleared once served, or the next description of the same tournament would open the
            // popup at the table again.
            app.GameManager.nTournaInfoReq = null;
            app.PopupManager.CreatePopup(PopupManager.Popup_Type.TournamentPopup)?.Object.Send("SetInfoPop", description);
        }

        app.SendPacketManager.Send_LMCS_TLViewChangeReq(description.t_tour_info.nTournamentNo, 0);
    }

    private static void OnTickets(App app, LMSC_UserTicketListRes3 list)
    {
        // The list comes in pieces: the first one empties the old tickets, and the others add to
        // it. Until the last piece has come the list is incomplete.
        if (list.bSendAll.HasFlag(Piece.First))
        {
            app.LobbyManager._listTicket.Clear();
        }

        app.LobbyManager._listTicket.AddRange(list.ticketInfo);
    }

    private static void OnRegistration(App app, LMSC_TLRegistrationRes answer)
    {
        if (answer.bErrorCode == LMSC_TLRegistrationRes.Code.ER_NO)
        {
            // Without a tournament list, or when the tournament is not in it, the whole assignment
            // is skipped and the rest still runs.
            app.DataHelper.Find<TournamentList>()?.Find(answer.nTournamentNo)?.info.bParticipated = IsCancellation(answer) ? (byte)0 : (byte)1;
            Count(app, answer);
            app.SendPacketManager.Send_LMCS_UserTicketListReq();
            if (IsCancellation(answer))
            {
                app.NetworkManager.Tables.GiveUp(answer.nTournamentNo);
            }
            else
            {
                TellOfEntry(app, TargetGameTable.OfTournament(answer.nTournamentNo));
                // An entry must leave here, because below ER_NO stands for a cancellation and
                // would show STRING_TN_CANCEL.
                return;
            }
        }

        if (answer.bErrorCode == LMSC_TLRegistrationRes.Code.ER_NO_MONEY)
        {
            app.PopupManager.TellMissingChips("STRING_TN_MONEY");
        }
        else if (OfRegistration(answer, IsAtTable(app)) is { } key)
        {
            var mark = answer.bErrorCode == LMSC_TLRegistrationRes.Code.ER_MAX_REGISTRATION ? "MAX_REGI" : "";
            app.PopupManager.CreatePopup_Ok(app.StringPack.GetString(key), mark: mark);
        }
    }

    // Who is late comes to his table at once, and sees there that he takes part.
    private static void TellOfEntry(App app, TargetGameTable place)
    {
        if (!app.NetworkManager.Tables.IsOnTheWay(place) && !app.GameManager.IsAt(place))
        {
            app.PopupManager.TellOfWay(place, app.StringPack.GetString("STRING_TN_SUCCESS"));
        }
    }

    /// <summary>
    /// True only if all bits of the cancel constant are set in the registration type.
    /// </summary>
    private static bool IsCancellation(LMSC_TLRegistrationRes answer) =>
        (answer.bRegistrationType & VLDefineMC.MD_TRT_BUYIN_CANCEL) == VLDefineMC.MD_TRT_BUYIN_CANCEL;

    /// <summary>
    /// The key of the box's text, or null for a code that gets no box. ER_NO arrives here only
    /// after a cancellation, and ER_NO_MONEY has its own box before this is asked.
    /// </summary>
    private static string? OfRegistration(LMSC_TLRegistrationRes answer, bool isAtTable) => answer.bErrorCode switch
    {
        LMSC_TLRegistrationRes.Code.ER_NO => "STRING_TN_CANCEL",
        LMSC_TLRegistrationRes.Code.ER_NO_TMS => "STRING_TNRES_NO_TMS",
        LMSC_TLRegistrationRes.Code.ER_NO_TOURNAMENT => "STRING_TNRES_NO_TOURNAMENT",
        LMSC_TLRegistrationRes.Code.ER_TIMEOVER => "STRING_TNRES_TIMEOVER",
        LMSC_TLRegistrationRes.Code.ER_MAX_REGISTRATION => "STRING_TNRES_MAX_REGISTRATION",
        LMSC_TLRegistrationRes.Code.ER_ALREADY_REGISTRATION => "STRING_TN_ALREADY",
        LMSC_TLRegistrationRes.Code.ER_DB_ERROR => "STRING_TNRES_DB_ERROR",
        LMSC_TLRegistrationRes.Code.ER_NO_GAMESERVER => isAtTable ? "STRING_TNRES_NO_TMS" : "STRING_TNRES_NO_GAMESERVER",
        LMSC_TLRegistrationRes.Code.ER_PASSWORD_NOMATCH => "STRING_TNRES_PASSWORD_NOMATCH",
        LMSC_TLRegistrationRes.Code.ER_NO_TICKET => "STRING_TNRES_NO_TICKET",
        (LMSC_TLRegistrationRes.Code)11 => "STRING_TNRES_NO_BUYIN",
        _ => null,
    };

    /// <summary>
    /// Called for successful answers only. The cancellation is tested first, so a type that also
    /// has bit 1 set counts as leaving; one with neither is not reported.
    /// </summary>
    private static void Count(App app, LMSC_TLRegistrationRes answer)
    {
        if (IsCancellation(answer))
        {
            TournamentEvents.Left.Report(app, answer.nTournamentNo);
        }
        else if ((answer.bRegistrationType & 1) != 0)
        {
            TournamentEvents.Entered.Report(app, answer.nTournamentNo);
        }
    }
}
