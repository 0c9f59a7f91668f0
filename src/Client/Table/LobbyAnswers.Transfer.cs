/*
 * Leads a transfer of chips from the check to the final account. An agreed check asks the player
 * to confirm, a completed transfer is told to sender or receiver and updates the money shown, and
 * a refusal becomes a text through KeyOf. The cases are tried from top to bottom, so the general
 * one for refusals has to stay last.
 */
using Skivo.Client.Core;
using Skivo.Platform.Drawing.Text;
using Skivo.Protocol;
using Skivo.Protocol.Lobby;
using static Skivo.Protocol.Lobby.ChipsTransferAnswer.eCode;

namespace Skivo.Client.Table;

/// <summary>Chips that one player sends to another.</summary>
public static partial class LobbyAnswers
{
    private static void TakeTransfer(App app, ZN_PK_HEADER message)
    {
        switch (message)
        {
            // Whoever has gone to a table meanwhile is not asked there.
            case LMSC_CheckChipsTransferRes { bErrorCode: ER_NO } agreed:
                if (!IsAtTable(app))
                {
                    app.LobbyManager.ConfirmTransfer(agreed);
                }

                break;
            case LMSC_ChipsTransferRes { bErrorCode: ER_NO } done:
                OnTransfer(app, done);
                break;
            case ChipsTransferAnswer refused:
                Tell(app, KeyOf(refused.bErrorCode), (int)refused.bErrorCode);
                break;
        }
    }

    private static void OnTransfer(App app, LMSC_ChipsTransferRes done)
    {
        if (done.isSender == 1)
        {
            Tell(app, "STRING_CHIPS_TRANSFER_SEND_SUCCESS");
        }
        else
        {
            // The nickname is another player's text, so it is escaped to keep its characters from
            // being read as markup.
            Tell(app, "STRING_CHIPS_TRANSFER_REC_SUCCESS", TextMarkup.Escape(done.osNickName), app.GameManager.ToLabelMoney(done.n64TransferMoney));
        }

        // Set before the event is put, so that whoever reads the total on Evt_UpdateMoney finds
        // the new one. Sender and receiver both come through here.
        app.GlobalData.SetTotalAccount(done.nAccountSeqNo, done.n64TotalAccount);
        app.EventManager.OnEvtPut(EParam.Evt_UpdateMoney);
    }

    /// <summary>
    /// Codes without a text of their own share the common one; the caller passes the code's number
    /// along with the key.
    /// </summary>
    private static string KeyOf(ChipsTransferAnswer.eCode code) => code switch
    {
        ER_RECEIVER_NOT_EXIST_OR_AMBIGUOS or ER_NOT_ENOUGH_CHIP_TO_TRANSFER => "STRING_CHIPS_TRANSFER_SEND_ERROR",
        ER_CHIP_TRANSFER_LIMIT_OVER_PER_DAY or ER_NOT_ENOUGH_LEVEL_TO_TRANSFER => "STRING_CHIPS_TRANSFER_13",
        ER_FLATFORM_NOT_SUPPORT_CHIP_TRANSFER_FUNCTION => "STRING_BLOCK_FUNCTION",
        _ => "STRING_COMMON_ERRORCODE",
    };
}
