/*
 * Lists the gifts in the player's box and collects one of them or all. When the page becomes
 * active it asks for the list, and CBApiGiftReq makes rows whose delegate leads back to
 * OnClickGift. Both ways of collecting meet in Collect. A good answer, or a second look at the box
 * that finds the gift gone, ends in OnCollected, which tells the player and asks for the list
 * again.
 */
using Skivo.Client.Core.Records;
using Skivo.Client.Shell;
using Skivo.Client.Shell.Kit;
using Skivo.Client.Web;
using Skivo.Platform.Scene;
using Skivo.Platform.Services;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Protocol.Lobby;
using static Skivo.Client.Web.WebApiManager.eWebReqAddressType;

namespace Skivo.Client.Social.Bag;

/// <summary>The gifts that wait for the player, who takes them out one by one or all at once.</summary>
public sealed class GetGift : AppComponent
{
    private const int OneByOne = 1, All = 2;

    [Node] private readonly WellList _list;
    [Node] private readonly Button _btnAllReceive;

    /// <summary>Takes out one gift.</summary>
    public void OnClickGift(GiftInfo gift) => Collect(OneByOne, gift);

    protected override void BecameActive() => GetGiftList();

    private void GetGiftList()
    {
        // Without a login record nothing is asked, and the list stays as it is.
        if (App.DataHelper.Find<MS_DBLoginInfo4>() != null)
        {
            AskForGifts(App, this).WithIndicator().Replacing(_list).Then(CBApiGiftReq, App.PopupManager.TellFailure);
        }
    }

    internal void CBApiGiftReq(Json answer)
    {
        List<GiftInfo> gifts = [.. answer["GiftBox"].Select(gift => GiftInfo.Read(gift) with { onClickDelegate = OnClickGift })];
        _list.Show<itemGift, GiftInfo>(gifts, (row, gift) => row.SetGiftInfo(gift));
        _btnAllReceive.IsEnabled = gifts.Count > 0;
    }

    private void OnClickAllReceive() => Collect(All, null);

    // The service credits the gift, whatever becomes of the bag: so the player hears of it in any case.
    private void Collect(int mode, GiftInfo? gift)
    {
        // The callbacks may run when the page is gone, so they use this local, and the question is
        // asked in the application's name instead of the page's.
        var app = App;
        // One gift is sent as mode 1 with its postSeq, all of them as mode 2 with ItemSeq 0. The
        // postSeq is also part of the OneAtATime key, so a second click on the same gift makes an
        // equal key and another gift a different one.
        app.WebApiManager.Ask(
                app, eWebReqAddressType_GiftRes, $"Mode={mode}&USN={app.GlobalData.g_iMyUserNo}&ItemSeq={gift?.postSeq ?? 0}&{app.WebApiManager.ClientKeys()}")
            .WithIndicator().OneAtATime((typeof(GetGift), gift?.postSeq)).Booking().Then(_ => OnCollected(app, gift), failure => LookForGift(app, gift, failure));
    }

    private void OnCollected(App app, GiftInfo? gift)
    {
        app.ToastPopup.simpleToastMessage(ToastOf(app, gift), ToastKind.Done);
        // A page that is off needs no new list now: BecameActive asks for it when it is shown
        // again.
        if (this.Alive() is { IsOn: true })
        {
            GetGiftList();
        }
    }

    // Without a good answer the gift box tells: what is no longer there has been credited.
    private void LookForGift(App app, GiftInfo? gift, WebFailure failure)
    {
        // A refusal is a clear answer and is told at once; after other failures it is open whether
        // the gift was credited.
        if (failure.IsRefusal)
        {
            app.PopupManager.TellFailure(failure);
            return;
        }

        AskForGifts(app, app).WithIndicator().Then(
            answer =>
            {
                // For all gifts, anything left counts as failure. For one gift only its own
                // postSeq matters: if 7 was asked for and 5 and 9 are left, 7 has been collected.
                if (answer["GiftBox"].Any(left => gift == null || GiftInfo.Read(left).postSeq == gift.postSeq))
                {
                    app.PopupManager.TellFailure(failure);
                }
                else
                {
                    OnCollected(app, gift);
                }
            },
            app.PopupManager.TellFailure);
    }

    private static WebQuestion AskForGifts(App app, object asker) =>
        app.WebApiManager.Ask(asker, eWebReqAddressType_GiftReq, $"USN={app.GlobalData.g_iMyUserNo}&{app.WebApiManager.ClientKeys()}");

    private static string ToastOf(App app, GiftInfo? gift) => gift == null
        ? app.StringPack.GetString("STRING_POPUP_MYBAG_GETGIFT_TOAST4")
        : itemGift.Name(app, gift, "STRING_POPUP_MYBAG_GETGIFT_TOAST1", "STRING_POPUP_MYBAG_GETGIFT_TOAST2", "STRING_POPUP_MYBAG_GETGIFT_TOAST3");
}
