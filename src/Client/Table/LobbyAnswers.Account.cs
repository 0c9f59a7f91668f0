/*
 * Acts on messages about the player's account by their type; a type or code without a case is
 * passed over silently. Both account messages run through OnAccount, which takes over the figures
 * and then announces them. Password answers go to OnPasswordChange, and the other cases are dealt
 * with in the switch itself. Isolation and TellsMoney change nothing: one builds a text, the other
 * tests a message.
 */
using Skivo.Client.Core;
using Skivo.Client.Shell;
using Skivo.Client.Web.Tracking;
using Skivo.Protocol;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Table;

/// <summary>The player's money, his password and his standing with the service.</summary>
public static partial class LobbyAnswers
{
    /// <summary>The text for a player whom the service has shut out.</summary>
    public static string Isolation(App app) => $"{app.StringPack.GetString("STRING_LOGIN_ISOLATION")}\n{app.GlobalDefine._szHelpUrl}";

    /// <summary>Whether a message tells the player's money. A service may leave it at the total of a transfer.</summary>
    public static bool TellsMoney(ZN_PK_HEADER message) => message is LMSC_AccountInfo or LMSC_AccountInfo2 or LMSC_ChipsTransferRes { bErrorCode: ChipsTransferAnswer.eCode.ER_NO };

    private static void TakeAccount(App app, ZN_PK_HEADER message)
    {
        switch (message)
        {
            case LMSC_AccountInfo update:
                OnAccount(app, update.account_info);
                break;
            case LMSC_AccountInfo2 update:
                OnAccount(app, update.account_info);
                break;
            case LMSC_FreeRefillSetRes answer:
                app.LobbyManager.OnFreeRefillSetRes(answer);
                break;
            // Only ER_NO is paid and tracked; any other code falls to the next case, which shows
            // its number.
            case LMSC_RakeBackRes { bErrorCode: LMSC_RakeBackRes.Code.ER_NO } paid:
                Tell(app, "STRING_POP_RAKEBACK", app.GameManager.ToLabelMoney(paid.n64RakeBackMoney));
                app.TrackingManager.Track_Event(TrackingID.BONUS_GAME);
                break;
            case LMSC_RakeBackRes refused:
                Tell(app, "STRING_COMMON_ERRORCODE", (int)refused.bErrorCode);
                break;
            case LMSC_PasswordChangeRes answer:
                OnPasswordChange(app, answer.bErrorCode);
                break;
            case LMSC_NoticeMessage { bMessageCode: LMSC_NoticeMessage.Code.ER_GAMEBLOCK }:
                app.PopupManager.CreatePopup_Ok(Isolation(app));
                break;
        }
    }

    private static void OnAccount(App app, MS_AccountInfo account)
    {
        // The account only counts the tickets, and some come without a word of their own.
        if (app.DataHelper.Find<MS_DBLoginInfo4>() is { } player && player.wTicketCount != account.wTicketCount)
        {
            // The count is compared before the new account is taken over. With 2 tickets held and
            // 3 reported the list is requested; with equal counts, or no login record, it isn't.
            app.SendPacketManager.Send_LMCS_UserTicketListReq();
        }

        app.GlobalData.TakeAccount(account);
        // Raised after the account is taken, so that listeners reading the figures then find the
        // new ones.
        app.EventManager.OnEvtPut(EParam.Evt_UpdateMoney);
    }

    private static void OnPasswordChange(App app, LMSC_PasswordChangeRes.Code code)
    {
        // Told of every answer, with true for ER_NO alone.
        app.RememberedLogin.OnPasswordAnswer(code == LMSC_PasswordChangeRes.Code.ER_NO);
        // The popup closes on a refusal too, so the message below has to tell the outcome.
        app.PopupManager.ImmediateClosePopup(app.PopupManager.GetPopupByType(PopupManager.Popup_Type.ChangePasswardPopup));
        var key = code switch
        {
            LMSC_PasswordChangeRes.Code.ER_NO => "STRING_CHANGE_PW_SUCCESS",
            LMSC_PasswordChangeRes.Code.ER_PREV_NO_MATCH => "STRING_CHANGE_PW_FAIL",
            LMSC_PasswordChangeRes.Code.ER_PW_SIZE => "STRING_COMMON_ERRORCODE",
            LMSC_PasswordChangeRes.Code.ER_DB_ERROR => "STRING_SYS_DB_ERROR",
            _ => null,
        };
        // A code not listed above gives no key, and the popup closes without a word.
        if (key != null)
        {
            Tell(app, key, (int)code);
        }
    }
}
