using System.Globalization;
using Skivo.Client.Core;
using Skivo.Client.Shell;
using Skivo.Client.Web.Tracking;
using Skivo.Protocol;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Table;

/// <summary>The message boxes that tell how the lobby has answered a request of the player.</summary>
public static class LobbyAnswers
{
    /// <summary>Shows the box for an answer, if it has one.</summary>
    public static void Show(App app, ZN_PK_HEADER message)
    {
        if (message is LMSC_PasswordChangeRes)
        {
            app.PopupManager.ImmediateClosePopup(app.PopupManager.GetPopupByType(PopupManager.Popup_Type.ChangePasswardPopup));
        }

        if (message is LMSC_TLRegistrationRes { bErrorCode: LMSC_TLRegistrationRes.Code.ER_NO } registration)
        {
            Count(app, registration);
        }

        if (TextOf(app, message) is { } text)
        {
            app.PopupManager.CreatePopup_Ok(text);
        }
    }

    /// <summary>The key of the text for the result of a tournament registration, or of its cancellation.</summary>
    public static string? OfRegistration(LMSC_TLRegistrationRes answer, bool isAtTable) => answer.bErrorCode switch
    {
        LMSC_TLRegistrationRes.Code.ER_NO when answer.bRegistrationType == VLDefineMC.MD_TRT_BUYIN_CANCEL => "STRING_TN_CANCEL",
        LMSC_TLRegistrationRes.Code.ER_NO => "STRING_TN_SUCCESS",
        LMSC_TLRegistrationRes.Code.ER_NO_TMS => "STRING_TNRES_NO_TMS",
        LMSC_TLRegistrationRes.Code.ER_NO_TOURNAMENT => "STRING_TNRES_NO_TOURNAMENT",
        LMSC_TLRegistrationRes.Code.ER_TIMEOVER => "STRING_TNRES_TIMEOVER",
        LMSC_TLRegistrationRes.Code.ER_MAX_REGISTRATION => "STRING_TNRES_MAX_REGISTRATION",
        LMSC_TLRegistrationRes.Code.ER_ALREADY_REGISTRATION => "STRING_TN_ALREADY",
        LMSC_TLRegistrationRes.Code.ER_NO_MONEY => "STRING_TN_MONEY",
        LMSC_TLRegistrationRes.Code.ER_DB_ERROR => "STRING_TNRES_DB_ERROR",
        LMSC_TLRegistrationRes.Code.ER_NO_GAMESERVER => isAtTable ? "STRING_TNRES_NO_TMS" : "STRING_TNRES_NO_GAMESERVER",
        LMSC_TLRegistrationRes.Code.ER_PASSWORD_NOMATCH => "STRING_TNRES_PASSWORD_NOMATCH",
        LMSC_TLRegistrationRes.Code.ER_NO_TICKET => "STRING_TNRES_NO_TICKET",
        (LMSC_TLRegistrationRes.Code)11 => "STRING_TNRES_NO_BUYIN",
        _ => null,
    };

    // The three large tournaments are counted.
    private static void Count(App app, LMSC_TLRegistrationRes answer)
    {
        var (entered, left) = app.GameManager.FindTournaInfo(answer.nTournamentNo)?.t_tour_info.lGuarantee switch
        {
            3_000_000_000 => (TrackingID.TOUNEY300_CHIP_REG, TrackingID.TOURNEY300_UNREG),
            5_000_000_000 => (TrackingID.TOURNEY500_CHIP_REG, TrackingID.TOURNEY500_UNREG),
            7_000_000_000 => (TrackingID.TOURNEY700_CHIP_REG, TrackingID.TOURNEY700_UNREG),
            _ => ("", ""),
        };
        var token = answer.bRegistrationType == VLDefineMC.MD_TRT_BUYIN_CANCEL ? left : (answer.bRegistrationType & 1) != 0 ? entered : "";
        if (token.Length > 0)
        {
            app.TrackingManager.Track_Event(token);
        }
    }

    private static string? TextOf(App app, ZN_PK_HEADER message)
    {
        string Text(string key) => app.StringPack.GetString(key);
        string Filled(string key, params ReadOnlySpan<object?> values) => string.Format(CultureInfo.InvariantCulture, Text(key), values);
        return message switch
        {
            LMSC_TLRegistrationRes answer => OfRegistration(answer, app.GameManager.Stage == GameManager.eStage.STAGE_GAME) is { } key ? Text(key) : null,
            LMSC_ChipsTransferRes { bErrorCode: 0, isSender: 1 } => Text("STRING_CHIPS_TRANSFER_SEND_SUCCESS"),
            LMSC_ChipsTransferRes { bErrorCode: 0 } gift =>
                Filled("STRING_CHIPS_TRANSFER_REC_SUCCESS", gift.osNickName, app.GameManager.ToLabelMoney(gift.n64TransferMoney)),
            LMSC_NoticeMessage { bMessageCode: LMSC_NoticeMessage.Code.ER_GAMEBLOCK } => $"{Text("STRING_LOGIN_ISOLATION")}\n{app.GlobalDefine._szHelpUrl}",
            LMSC_PasswordChangeRes answer => answer.bErrorCode switch
            {
                LMSC_PasswordChangeRes.Code.ER_NO => Text("STRING_CHANGE_PW_SUCCESS"),
                LMSC_PasswordChangeRes.Code.ER_PREV_NO_MATCH => Text("STRING_CHANGE_PW_FAIL"),
                LMSC_PasswordChangeRes.Code.ER_PW_SIZE => Filled("STRING_COMMON_ERRORCODE", (int)answer.bErrorCode),
                LMSC_PasswordChangeRes.Code.ER_DB_ERROR => Text("STRING_SYS_DB_ERROR"),
                _ => null,
            },
            LMSC_EnterClubTableRes { bErrorCode: >= LMSC_EnterClubTableRes.eCode.ER_NO_NEUTRALTABLE and <= LMSC_EnterClubTableRes.eCode.ER_NO_CLUB_TABLE_NO } refused =>
                Text($"CLUB_TABLE_ERROR_MSG_{refused.bErrorCode}"),
            _ => null,
        };
    }
}
