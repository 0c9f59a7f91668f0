using System.Diagnostics.Contracts;
using Skivo.Platform.Scene;
using static Skivo.Client.Web.WebApiManager.eWebReqAddressType;

namespace Skivo.Client.Web;

/// <summary>The one way to ask the web service; <see cref="WebQuestion"/> tells the rest.</summary>
public sealed partial class WebApiManager
{
    internal OpenQuestions Open { get; } = new();

    /// <summary>Begins a question of a component or a service. The values of the query are escaped, and the kind knows what a good answer looks like.</summary>
    [Pure]
    public WebQuestion Ask(object asker, eWebReqAddressType kind, FormattableString? query = null) => new(
        App, asker, GetWebUrl(kind, query == null ? null : WebQuery.Of(query)) ?? GetWebUrlTOLA(kind), KeyOf(kind), SubjectOf(kind));

    /// <summary>Begins a question to an address that no kind has; the key is the member that a good answer has, if there is one.</summary>
    [Pure]
    public WebQuestion AskAt(object asker, string address, string? key = null) => new(App, asker, address, key);

    /// <summary>Drops the asker's open question of that topic, because what it was about has changed.</summary>
    public void Drop(object asker, object topic) => Open.Find(asker, topic)?.Drop();

    /// <summary>Drops all questions of a screen that is closed but still seen leaving.</summary>
    public void DropAll(SceneObject screen) => Open.DropAll(screen);

    /// <summary>The end of many queries, to stand in them as a value: which client asks. Some addresses take the language by its name.</summary>
    public FormattableString ClientKeys(bool languageByName = false)
    {
        var define = App.GlobalDefine;
        return $"SiteKey={define.iSiteKey}&ClientVer={define.iBundleVersion}&LangType={define.eLanguage.ToString(languageByName ? "G" : "D")}&Platform={define.iPlatform}";
    }

    // Questions about the same subject run in the order asked, since one changes what the other tells: a list that was on its way
    // would bring back what has just been removed. All others run beside each other, so that a silent address holds up only itself.
    private static string? SubjectOf(eWebReqAddressType kind) => kind switch
    {
        eWebReqaddressType_BuddyUserList or eWebReqaddressType_BuddyUserAddAns or eWebReqaddressType_BuddyUserDelAns => "friends",
        eWebReqAddressType_CommunityBlock_Get or eWebReqAddressType_CommunityBlock_Set => "blocked players",
        eWebReqAddressType_FriendInviteSend => "invitations",
        eWebReqAddressType_GetMemoListCall or eWebReqAddressType_SetMemoRemoveCall => "messages",
        eWebReqAddressType_GiftReq or eWebReqAddressType_GiftRes => "gifts",
        eWebReqAddressType_AvatarShopListRes or eWebReqAddressType_AvatarShopBuyReq or eWebReqAddressType_AvatarShopChangeReq
            or eWebReqAddressType_FacebookID_Set or eWebReqAddressType_FacebookAvatar_Get => "avatars",
        eWebReqAddressType_BestHand_Get or eWebReqAddressType_BestHand_Set => "best hands",
        eWebReqAddressType_UserProfileSetting => "profile",
        eWebReqAddressType_Purchase or eWebReqAddressType_IOSPurchase or eWebReqAddressType_LimitedOfferShop => "purchases",
        eWebReqAddressType_CertMailCodeSend_Req or eWebReqAddressType_CertMailModify_Set => "e-mail address",
        eWebReqAddressType_DailyBonus => "daily bonus",
        eWebReqAddressType_HourlyBonusInfo_Get or eWebReqAddressType_HourlyBonusItem_Set => "wheel",
        _ => null,
    };

    // The status of a kind's answers, or their list where they have none.
    private static string? KeyOf(eWebReqAddressType kind) => kind switch
    {
        eWebReqAddressType_GetMemoListCall => "MEMO_LIST",
        eWebReqAddressType_GetMemoContentCall => "MEMO_CONTENT",
        eWebReqAddressType_SetMemoRemoveCall => "MEMO_REMOVE",
        eWebReqaddressType_BuddySearch or eWebReqaddressType_LobbySearch => "BUDDY_RETURN",
        eWebReqAddressType_SendChipHistory => "CHIP_TRANSFER_LIST",
        eWebReqAddressType_FacebookLoginReq => "userid",
        eWebReqAddressType_CertMailCodeSend_Req or eWebReqAddressType_CertMailModify_Set => "rtncode",
        eWebReqAddressType_GameMarkUserList or eWebReqAddressType_LimitedOfferShop => "ResultCode",
        eWebReqAddressType_EventPromotionBanner or eWebReqAddressType_OpeningBannerPopup => "Result",

        // Its "Result" is no status: any value is good.
        eWebReqAddressType_FriendInviteSend => null,
        eWebReqAddressType_SendSignIn or >= eWebReqAddressType_StoreList => "ReturnCode",
        _ => "proc_stat",
    };
}
