/*
 * Shows one received message as a folding row and hands its sender's data on to the popups that
 * reply or send chips.
 */
using Skivo.Client.Social.Bag;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Social.Messages;

/// <summary>A received message, with the keys to answer its sender.</summary>
public sealed class itemMessage : FoldingRow
{
    [Node] private readonly TextureView uiUserProfile;
    [Node] private readonly SceneObject btnSendChip;

    protected override string Preview => Item.Text ?? "";

    private ReceivedMessage Message => (ReceivedMessage)Item;

    public override void Show(FoldingItem item)
    {
        // The picture is cleared and fetched only when the row gets another item. Item is still
        // the earlier one here, so the sender is read from the argument and not through Message.
        if (Item != item)
        {
            uiUserProfile.Texture = null;
            App.AvatarManager.WebDownLoadAvata(((ReceivedMessage)item).Sender.iUSN, uiUserProfile, isReal: true);
        }

        base.Show(item);
    }

    /// <summary>
    /// Read once, at creation; a later change of isTransfer does not reach the button.
    /// </summary>
    protected override void Created() => btnSendChip.SetActive(App.GameManager.isTransfer);

    private void OnClickReply() => App.PopupManager.CreatePopup_SendMessage(Message.Sender.strNickName, Message.Sender.iUSN);

    private void OnClickDelete() => Object.GetAbove<GetMessage>()!.Delete(Message);

    private void OnClickSendChip() =>
        App.LobbyManager.SetSendChipInfo(Message.Sender.iUSN, Message.Sender.strNickName, Message.Sender.iLevel, uiUserProfile.Texture);
}
