/*
 * Lists the friends who can still be invited and keeps count of the invitations. Started first
 * asks the service whom the player has invited, then OnCompleteApiFriend asks the network for
 * friends, or shows the login button if he isn't logged in. GetFBInfoList filters and sorts the
 * answer into _listFriendInfo, from which SetList draws the rows. A click on a row comes back to
 * OnClickSend, which starts a FriendInvitation; that ends in OnInvited or OnNotInvited, and each
 * of them takes back what OnClickSend added to _underWay.
 */
using System.Text;
using Skivo.Client.Core.Records;
using Skivo.Client.Shell;
using Skivo.Client.Shell.Kit;
using Skivo.Client.Web;
using Skivo.Client.Web.Tracking;
using Skivo.Platform.Scene;
using Skivo.Platform.Services;
using Skivo.Platform.Templates;
using static Skivo.Client.Web.WebApiManager.eWebReqAddressType;

namespace Skivo.Client.Social.Invitations;

/// <summary>The player's friends at the social network, whom he can invite to the game, and what that brings him.</summary>
public sealed class InviteFriendPopup : PopupBase
{
    private const int MostADay = 20, MostRetries = 6;
    private const string FriendFields = "friends.limit(100).fields(name,id)";

    /// <summary>
    /// In the order of the steps: the entry at index 0 is tracked when the first step is completed.
    /// OnInvited relies on that.
    /// </summary>
    private static readonly string[] StepEvents = [TrackingID.BUDDY_REWARD_10, TrackingID.BUDDY_REWARD_30, TrackingID.BUDDY_REWARD_50];

    // The client has no tables of languages; this page writes a letter that it lacks as the nearest one, É as E.
    private static readonly Encoding PlainLetters = CodePagesEncodingProvider.Instance.GetEncoding(1251)!;

    [Node] private readonly WellList _friendListView;
    [Node] private readonly SceneObject conFBButton;
    [Node] private readonly SceneObject _failure;
    [Node] private readonly InvitationRewards _rewards;

    // Whose keys are locked, since they have been asked or are being asked.
    private readonly HashSet<InviteFriendInfo> _asked = [];
    /// <summary>
    /// Only friends who weren't invited when the list came; OnInvited takes out the others one by
    /// one.
    /// </summary>
    private List<InviteFriendInfo> _listFriendInfo = [];
    private HashSet<string> _listSendUser = [];
    /// <summary>
    /// The service's count for today, the invitations sent but not yet settled, and the failed
    /// attempts to get the friends.
    /// </summary>
    private int _todayInviteCnt, _underWay, cntFBLoginError;

    /// <summary>Asks a friend to join, unless the player has asked enough of them today.</summary>
    internal void OnClickSend(InviteFriendInfo friend)
    {
        // Invitations under way count too, or quick clicks could pass the limit: with 18 counted
        // and 2 under way, the next click only gets the message.
        if (_todayInviteCnt + _underWay >= MostADay)
        {
            App.ToastPopup.simpleToastMessage(App.StringPack.GetString("STRING_POPUP_INVITEFRIEND_ALERT_20LIMIT"));
        }
        else if (_asked.Add(friend))
        {
            // The friend is in _asked by now, so SetList draws his row with its key locked, and
            // another click on him does nothing.
            _underWay++;
            SetList();
            // The invitation outlives the popup; once that is gone, the results are dropped here.
            new FriendInvitation(App, friend).Send(status => this.Alive()?.OnInvited(friend, status), failure => this.Alive()?.OnNotInvited(friend, failure));
        }
    }

    protected override void Started() => OnAPIFriendSendReq();

    // Whom the player has invited must be known before the friends are listed.
    private void OnAPIFriendSendReq()
    {
        ShowOnly(App.SocialNetwork.IsLoggedIn ? null : conFBButton);
        // If this fails the friends are listed all the same, but with _listSendUser empty none of
        // them is left out.
        App.WebApiManager.Ask(this, eWebReqAddressType_FriendInviteSend, $"USN={App.GlobalData.g_iMyUserNo}").WithIndicator().Then(
            status =>
            {
                TakeStatus(status);
                OnCompleteApiFriend();
            },
            _ => OnCompleteApiFriend());
    }

    private void TakeStatus(Json status)
    {
        if (status.Has("Result"))
        {
            _todayInviteCnt = status["TodaySendCount"].Int;
            // The entries of PhoneNumber are names, since FriendInvitation sends the friend's name
            // as Phone. Only the first SendCount of them are taken.
            _listSendUser = [.. status["PhoneNumber"].Take(status["SendCount"].Int).Select(name => name.Text)];
            _rewards.Show(status);
        }
    }

    private void OnClickFBButton() => App.SocialNetwork.LogIn(
        App.GlobalData.g_strNickName,
        () =>
        {
            if (this.Alive() != null)
            {
                App.TrackingManager.Track_Event(TrackingID.BUDDY_FBCONNECT);
                OnCompleteApiFriend();
            }
        },
        App.PopupManager.TellFailure);

    private void OnCompleteApiFriend()
    {
        ShowOnly(App.SocialNetwork.IsLoggedIn ? _friendListView.Object : conFBButton);
        if (App.SocialNetwork.IsLoggedIn)
        {
            // Each new start, also one after a login, has all its retries again.
            cntFBLoginError = 0;
            AskForFriends("id,name," + FriendFields);
        }
    }

    private void AskForFriends(string fields) =>
        App.SocialNetwork.Graph(this, "/me?fields=" + fields).WithIndicator().Replacing(_friendListView).Then(GetFBInfoList, _ => AskAgain());

    private void AskAgain()
    {
        // The count is compared before it goes up, so the first six failures each lead to another
        // question and the seventh shows _failure. Retries ask for fewer fields, without id and
        // name.
        if (cntFBLoginError++ < MostRetries)
        {
            AskForFriends(FriendFields);
        }
        else
        {
            ShowOnly(_failure);
        }
    }

    private void GetFBInfoList(Json me)
    {
        // An answer can arrive and still carry an error; it uses up a retry just like a failed
        // question.
        if (me.Has("error"))
        {
            AskAgain();
            return;
        }

        // Both kinds share one record. These have their id in strID and an empty token; those
        // below have a token, and the address of their picture in strID. Rows and invitations tell
        // them apart by the token's length.
        var friends = me["friends"]["data"].Select(friend => new InviteFriendInfo { strName = friend["name"].Text, strID = friend["id"].Text });
        var strangers = me["invitable_friends"]["data"].Select(friend => new InviteFriendInfo
        {
            strName = friend["name"].Text, strFB_InviteToken = friend["id"].Text, strID = friend["picture"]["data"]["url"].Text,
        });
        _listFriendInfo = [.. friends.Concat(strangers).Where(friend => !IsInvited(friend.strName))
            .OrderBy(friend => InPlainLetters(friend.strName), StringComparer.OrdinalIgnoreCase)];
        SetList(keepsPlace: false);
        // The first question names id among its fields, a retry doesn't, so this is sent only if
        // the answer has one.
        if (me.Has("id"))
        {
            App.WebApiManager.Ask(this, eWebReqAddressType_FacebookID_Set, $"USN={App.GlobalData.g_iMyUserNo}&FacebookID={me["id"].Text}").Send();
        }
    }

    /// <summary>
    /// Used for sorting only; rows show the name as it is. É becomes E and sorts among the E's,
    /// while a letter without a near one comes back as a question mark and is kept as it was.
    /// </summary>
    private static string InPlainLetters(string name) =>
        string.Concat(name.Zip(PlainLetters.GetString(PlainLetters.GetBytes(name)), (own, nearest) => nearest == '?' ? own : nearest));

    // Names that the service has kept as ASCII have question marks for all other letters.
    private bool IsInvited(string name) => _listSendUser.Contains(name) || _listSendUser.Contains(Encoding.ASCII.GetString(Encoding.ASCII.GetBytes(name)));

    private void SetList(bool keepsPlace = true) => _friendListView.Show<itemFriend, InviteFriendInfo>(
        _listFriendInfo, (row, friend) => row.SetFriend(friend, !_asked.Contains(friend)), keepsPlace);

    private void OnInvited(InviteFriendInfo friend, Json status)
    {
        _underWay--;
        _listFriendInfo.Remove(friend);
        SetList();
        // TakeStatus overwrites Steps, so the old number is read first, to see whether this
        // invitation completed a step.
        var steps = _rewards.Steps;
        TakeStatus(status);
        if (_rewards.Steps > steps)
        {
            // Tracks each step completed since the last status: from 1 to 3 it takes the entries
            // at 1 and 2. Both ends are held to the length of the array, so steps beyond its last
            // entry give an empty range instead of an exception.
            Array.ForEach(StepEvents[Math.Min(steps, StepEvents.Length)..Math.Min(_rewards.Steps, StepEvents.Length)], App.TrackingManager.Track_Event);
            App.ToastPopup.simpleToastMessage(App.StringPack.GetString("STRING_POPUP_INVITEFRIEND_ALERT_REWARD_GET"), ToastKind.Done);
        }

        App.ToastPopup.simpleToastMessage(App.StringPack.GetString("STRING_POPUP_INVITEFRIEND_ALERT_REWARD_CHIP"), ToastKind.Done);
    }

    private void OnNotInvited(InviteFriendInfo friend, WebFailure? failure)
    {
        _underWay--;
        // Unlocks the friend's key again, so that he can be asked once more. After a success he
        // stays in _asked.
        _asked.Remove(friend);
        SetList();
        if (failure != null)
        {
            App.PopupManager.TellFailure(failure);
        }
    }

    private void ShowOnly(SceneObject? part)
    {
        // Null matches none of the three, so it hides them all.
        foreach (var each in (SceneObject[])[_friendListView.Object, conFBButton, _failure])
        {
            each.SetActive(each == part);
        }
    }
}
