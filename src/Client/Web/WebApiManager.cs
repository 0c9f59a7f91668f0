namespace Skivo.Client.Web;

/// <summary>The address of every call of the web services.</summary>
public sealed partial class WebApiManager(App app) : AppService(app)
{
    /// <summary>Where a recorded voice clip is sent, as the file "theFile" of a form.</summary>
    public string URL_VoiceUpload => App.GlobalDefine.szApiUrl + "/_game/Game_VoiceUpload.php";

    /// <summary>The folder of the voice clips.</summary>
    public string URL_VoiceDownLoad => App.GlobalDefine.szApiUrl + "/_game/voice/";

    /// <summary>The address of a call with its query, whose values the caller has escaped; null for a kind that has none.</summary>
    public string? GetWebUrl(eWebReqAddressType kind, string? query = null) =>
        kind == eWebReqAddressType.eWebReqAddressType_GameMarkUserList ? App.GlobalDefine.szApiUrl + "/api/notice/GameMarkUserList.asp"
        : Addresses.TryGetValue(kind, out var address) ? App.GlobalDefine.szApiUrl + address + query
        : SignInAddresses.TryGetValue(kind, out address) ? App.GlobalDefine.szApiUrlHttps + address + query
        : null;

    /// <summary>The address of a resource of the second service; empty for a kind that it doesn't have.</summary>
    public string GetWebUrlTOLA(eWebReqAddressType kind)
    {
        var resource = kind switch
        {
            eWebReqAddressType.eWebReqaddressType_BuddyUserList => "BuddyList",
            eWebReqAddressType.eWebReqaddressType_LobbyUserList => "LobbyList",
            eWebReqAddressType.eWebReqaddressType_BuddySearch => "BuddySearch",
            eWebReqAddressType.eWebReqaddressType_LobbySearch => "LobbySearch",
            eWebReqAddressType.eWebReqAddressType_FacebookLoginReq => "FacebookLogin",
            eWebReqAddressType.eWebReqAddressType_WebPaymentItemListReq => "FacebookPayment",
            _ => null,
        };
        return resource == null ? "" : App.GlobalDefine.szApiUrlTOLA + resource;
    }
}
