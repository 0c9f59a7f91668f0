using Skivo.Client.Lobby;
using Skivo.Client.Shell;
using Skivo.Client.Web;
using Skivo.Platform.Services;
using static Skivo.Client.Web.WebApiManager.eWebReqAddressType;

namespace Skivo.Client.Social.Avatars;

/// <summary>
/// Buys an avatar, fetches the social network's picture, and puts either on. One errand runs at a time, and to its end even
/// if the popup is closed: what has been paid for is worn.
/// </summary>
/// <param name="app">The application.</param>
/// <param name="changed">Called when the player wears another avatar, and when he may have got one.</param>
/// <param name="lacksChips">Called with the number of an avatar that he can't pay for.</param>
internal sealed class AvatarShop(App app, Action changed, Action<int> lacksChips)
{
    private const int NetworkPicture = 0, NotEnoughChips = 12;

    private readonly int _usn = app.GlobalData.g_iMyUserNo;

    private FormattableString Keys => app.WebApiManager.ClientKeys(languageByName: true);

    public void ChangeAvatar(int seq) => Ask(eWebReqAddressType_AvatarShopChangeReq, $"USN={_usn}&Seq={seq}&AvatarImage=&{Keys}", () =>
    {
        app.SceneManager.goOpenScene?.Send(nameof(LobbyScene.UpdateAvatar));
        changed();
    });

    public void AvatarPurchase(int seq) => Question(eWebReqAddressType_AvatarShopBuyReq, $"USN={_usn}&Seq={seq}&{Keys}").Booking().Then(
        _ =>
        {
            app.ToastPopup.simpleToastMessage(app.StringPack.GetString("STRING_POPUP_AVATARCHANGE_ALERT_PAYSUCCESS"), ToastKind.Done);
            ChangeAvatar(seq);
        },
        CBApiFailAvatarPurchase);

    /// <summary>The network says who the player is there, the service notes that and takes his picture, and he puts it on.</summary>
    public void Connect() => app.SocialNetwork.LogIn(
        app.GlobalData.g_strNickName,
        () => app.SocialNetwork.Graph(this, "/me?fields=id", "id").WithIndicator().OneAtATime(this).Then(SetNetworkId, app.PopupManager.TellFailure),
        app.PopupManager.TellFailure);

    private void SetNetworkId(Json me) => Ask(eWebReqAddressType_FacebookID_Set, $"USN={_usn}&FacebookID={me["id"].Text}", () =>
    {
        app.Log.Info("ID Set Success");
        Ask(eWebReqAddressType_FacebookAvatar_Get, $"USN={_usn}", () => ChangeAvatar(NetworkPicture));
    });

    private void CBApiFailAvatarPurchase(WebFailure failure)
    {
        if (failure.Code == NotEnoughChips)
        {
            lacksChips(failure.Answer!["Seq"].Int);
        }
        else
        {
            changed();
            app.PopupManager.TellFailure(failure);
        }
    }

    private void Ask(WebApiManager.eWebReqAddressType kind, FormattableString query, Action done) =>
        Question(kind, query).Then(_ => done(), app.PopupManager.TellFailure);

    private WebQuestion Question(WebApiManager.eWebReqAddressType kind, FormattableString query) => app.WebApiManager.Ask(this, kind, query).WithIndicator().OneAtATime(this);
}
