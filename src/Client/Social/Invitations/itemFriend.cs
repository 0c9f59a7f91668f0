/*
 * Shows a friend's name and picture with a key to invite him, and hands a click on it to the
 * InviteFriendPopup above. The popup draws its rows again when an invitation starts or ends, so
 * SetFriend may get the same friend with only canInvite changed.
 */
using Skivo.Client.Core.Records;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Social.Invitations;

/// <summary>A friend who can be invited.</summary>
public sealed class itemFriend : AppComponent
{
    [Node] private readonly Label _lblName;
    [Node] private readonly TextureView _texPhoto;
    [Node] private readonly Button _btnInvite;

    private InviteFriendInfo? _info;

    public void SetFriend(InviteFriendInfo friend, bool canInvite)
    {
        _btnInvite.IsEnabled = canInvite;
        Object.StandFor(friend);
        // The same friend keeps his picture and isn't loaded again. For another one the old
        // picture is cleared first, so it doesn't stand beside the new name.
        if (friend != _info)
        {
            (_info, _lblName.Text, _texPhoto.Texture) = (friend, friend.strName, null);
            ShowPicture(friend);
        }
    }

    // Who came with a token has the address of his picture, the others a number.
    private void ShowPicture(InviteFriendInfo friend)
    {
        if (friend.strFB_InviteToken.Length == 0)
        {
            App.SocialNetwork.ShowPicture(friend.strID, _texPhoto);
        }
        else
        {
            App.TextureManager.WebDownLoadTexture(friend.strID.StartsWith("https://", StringComparison.OrdinalIgnoreCase) ? friend.strID : null, _texPhoto);
        }
    }

    private void OnClickSend() => Object.GetAbove<InviteFriendPopup>()!.OnClickSend(_info!);
}
