using System.Text.RegularExpressions;
using Skivo.Client.Social.Bag;
using Skivo.Client.Web;
using Skivo.Platform.Services;
using Skivo.Protocol.Lobby;
using static Skivo.Client.Web.WebApiManager.eWebReqAddressType;

namespace Skivo.Client.Social.Messages;

/// <summary>The messages that the player has received.</summary>
public sealed partial class GetMessage : FoldingPage
{
    /// <summary>Deletes a message. The list is then asked for anew, since the next one may have moved up into it.</summary>
    internal void Delete(ReceivedMessage message)
    {
        if (message.Sender.memoSeq != 0)
        {
            Ask(eWebReqAddressType_SetMemoRemoveCall, $"&memoSeq={message.Sender.memoSeq}")?.WithIndicator().OneAtATime((nameof(Delete), message)).Then(
                answer =>
                {
                    if (WebFailure.Of(answer["MEMO_REMOVE"][0], "proc_stat") is { } failure)
                    {
                        App.PopupManager.TellFailure(failure);
                    }
                    else
                    {
                        MessageSet();
                    }
                },
                App.PopupManager.TellFailure);
        }
    }

    protected override void BecameActive() => MessageSet();

    // Its text was asked for with the list. If that has failed, the player hears of it now.
    protected override void AskForText(FoldingItem item)
    {
        if (item.Text == null)
        {
            AskForText((ReceivedMessage)item)?.WithIndicator().Replacing(item).Then(answer => SetMessage(item, answer), failure =>
            {
                Close(item);
                App.PopupManager.TellFailure(failure);
            });
        }
    }

    private void MessageSet() => Ask(eWebReqAddressType_GetMemoListCall)?.WithIndicator().Replacing(ListTopic).Then(SetMessageItem, App.PopupManager.TellFailure);

    private void SetMessageItem(Json answer)
    {
        List<ReceivedMessage> messages = [.. answer["MEMO_LIST"].Select(ReceivedMessage.Read).OfType<ReceivedMessage>()];
        ShowItems(messages);
        AskForTexts(new(messages));
    }

    // Closed rows show a part of their texts. One comes after the other, so that what the player does meanwhile need not wait for all.
    private void AskForTexts(Queue<ReceivedMessage> messages)
    {
        if (!messages.TryDequeue(out var message))
        {
            return;
        }

        AskForText(message)?.Replacing(nameof(AskForTexts)).Then(
            text =>
            {
                SetMessage(message, text);
                AskForTexts(messages);
            },
            failure =>
            {
                if (failure.Error.Length == 0)
                {
                    AskForTexts(messages);
                }
            });
    }

    private void SetMessage(FoldingItem message, Json answer) => ShowText(message, Breaks().Replace(answer["MEMO_CONTENT"][0]["memocontent"].Text, "\n"));

    private WebQuestion? AskForText(ReceivedMessage message) =>
        Ask(eWebReqAddressType_GetMemoContentCall, $"&memoSeq={message.Sender.memoSeq}");

    private WebQuestion? Ask(WebApiManager.eWebReqAddressType kind, FormattableString? rest = null) => App.DataHelper.Find<MS_DBLoginInfo4>() is { } me
        ? App.WebApiManager.Ask(this, kind, $"usn={me.nUserNo}&loginToken={me.szLoginToken}{rest}")
        : null;

    [GeneratedRegex(@"<br\s?/?>", RegexOptions.IgnoreCase)]
    private static partial Regex Breaks();
}
