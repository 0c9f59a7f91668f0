namespace Skivo.Client.Web;

public sealed partial class WebApiManager
{
    /// <summary>Makes a call in its turn; the target's method of that name gets the item with the answer, another one the failure.</summary>
    public void Ask(eWebReqAddressType kind, string query, object target, string success, string? fail = null) =>
        App.DownManager.Add(EDownManagerType.API, GetWebUrl(kind, query), allowOther: false, target, success, fail);
}
