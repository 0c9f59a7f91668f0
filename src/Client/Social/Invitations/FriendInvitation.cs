using Skivo.Client.Core.Records;
using Skivo.Client.Web;
using Skivo.Client.Web.Tracking;
using Skivo.Platform.Services;
using static Skivo.Client.Web.WebApiManager.eWebReqAddressType;

namespace Skivo.Client.Social.Invitations;

/// <summary>
/// One invitation: the network asks the friend, then the game's service counts that. It goes on to its end even if the popup is
/// closed, since a friend who has been asked must be counted.
/// </summary>
internal sealed class FriendInvitation(App app, InviteFriendInfo friend)
{
    private readonly int _usn = app.GlobalData.g_iMyUserNo;

    /// <param name="registered">It has been counted; gets the new state of the player's invitations.</param>
    /// <param name="failed">Gets what went wrong; nothing if the request was cancelled.</param>
    public void Send(Action<Json> registered, Action<WebFailure?> failed)
    {
        app.SocialNetwork.AppRequest(this, "Skivo Poker", friend.strFB_InviteToken.Length > 0 ? friend.strFB_InviteToken : friend.strID).Then(
            result =>
            {
                if (result.Has("cancelled") || result.Has("error"))
                {
                    failed(result.Has("error") ? WebFailure.Missing("refused") : null);
                    return;
                }

                app.TrackingManager.Track_Event(TrackingID.BUDDY_INVITE);
                Register(registered, failed);
            },
            failed);
    }

    private void Register(Action<Json> registered, Action<WebFailure?> failed) =>
        app.WebApiManager.Ask(this, eWebReqAddressType_FriendInviteSend, $"USN={_usn}&Phone={friend.strName}").Then(
            status =>
            {
                if (status.Has("Result"))
                {
                    registered(status);
                }
                else
                {
                    failed(WebFailure.Of(status, "Result"));
                }
            },
            failed);
}
