using Skivo.Client.Core.Records;
using Skivo.Client.Shell;
using Skivo.Client.Web;
using Skivo.Platform.Services;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Protocol.Lobby;
using static Skivo.Client.Web.WebApiManager.eWebReqAddressType;

namespace Skivo.Client.Social.Messages;

/// <summary>Writes a message to a player. It closes once the message is on its way, so that no text is lost.</summary>
public sealed class SendPopUp : PopupBase
{
    [Node] private readonly Label labelTo;
    [Node] private readonly TextInput labelText;

    private int _iTargetUserNo = -1;

    public void SetPopup(PopupType request)
    {
        labelTo.Text = $"{App.StringPack.GetString("STRING_POPUP_MESSAGE_TO")}  {request.txtMsg}";
        _iTargetUserNo = request.userNo;
        labelText.IsSelected = true;
    }

    private void OnSend()
    {
        if (App.DataHelper.Find<MS_DBLoginInfo4>() is { } me)
        {
            App.WebApiManager.Ask(
                    this, eWebReqAddressType_SendMemoCall,
                    $"senderUsn={me.nUserNo}&senderLoginToken={me.szLoginToken}&receiverUsn={_iTargetUserNo}&msg={labelText.Text}")
                .WithIndicator().OneAtATime(this).ThenText(DidTransmit, App.PopupManager.TellFailure);
        }
    }

    // Only a status says anything here: the rest of the answer may have any form.
    private void DidTransmit(string text)
    {
        if (Json.Parse(text) is { } answer && answer.Has("proc_stat") && WebFailure.Of(answer, "proc_stat") is { } failure)
        {
            App.PopupManager.TellFailure(failure);
            return;
        }

        ClosePopup();
        App.ToastPopup.simpleToastMessage(App.StringPack.GetString("UI_MESSAGE_SENT"), ToastKind.Done);
    }
}
