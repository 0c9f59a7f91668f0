using Skivo.Client.Shell;
using Skivo.Client.Shell.Kit;
using Skivo.Platform.Scene;
using Skivo.Platform.Services;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using static Skivo.Client.Web.WebApiManager.eWebReqAddressType;

namespace Skivo.Client.Social.Avatars;

/// <summary>The avatars that the player owns or can get. One key does what the chosen one needs: wear, buy or connect.</summary>
public sealed class AvatarChangePopup : PopupBase
{
    [Node] private readonly WellList _avtChangeListView;
    [Node] private readonly Button btnFunc;

    private List<AvatarShopInfo> _listAvatar = [];
    private int equipSeq;
    private AvatarShopInfo? _selected;

    private AvatarShop Shop => field ??= new AvatarShop(App, () => this.Alive()?.OnApiAvatarShopListReq(), seq => this.Alive()?.OnLacksChips(seq));

    /// <summary>Shows the service's list, with nothing chosen.</summary>
    public void SetAvatarList(Json answer)
    {
        equipSeq = answer["MyAvatar"][0]["AvatarSeq"].Int;
        _listAvatar = [.. AvatarShopInfo.ReadList(answer).Where(avatar => !avatar.IsUnconnected || App.SocialNetwork.IsOffered)];
        OnChangeButton(null);
    }

    /// <summary>An avatar was chosen, or none.</summary>
    public void OnChangeButton(AvatarShopInfo? avatar)
    {
        _selected = avatar;
        _avtChangeListView.Show<itemAvatarChange, AvatarShopInfo>(_listAvatar, (row, entry) => row.SetItem(entry, IsWorn(entry), entry == _selected), keepsPlace: true);
        btnFunc.IsEnabled = avatar != null && !IsWorn(avatar);
        var action = avatar == null || avatar.IsOwned ? "CHOOSE" : avatar.IsUnconnected ? "CONNECT" : avatar.IsFree ? "FREE" : null;
        btnFunc.Icon = action == null ? "bt_chip" : "";
        btnFunc.Text = action == null
            ? App.StringPack.Format("UI_BUY_AVATAR", App.GameManager.ToLabelMoney(avatar!.amount))
            : App.StringPack.GetString("STRING_POPUP_AVATARCHANGE_" + action);
    }

    public void OnClickFuncButton()
    {
        switch (_selected)
        {
            case { IsUnconnected: true }:
                Shop.Connect();
                break;
            case { IsOwned: true }:
                Shop.ChangeAvatar(_selected.avatarSeq);
                break;
            case not null:
                Shop.AvatarPurchase(_selected.avatarSeq);
                break;
        }
    }

    protected override void Started() => OnApiAvatarShopListReq();

    private bool IsWorn(AvatarShopInfo avatar) => avatar.avatarSeq == equipSeq && avatar.avatarURL.Length > 0;

    private void OnApiAvatarShopListReq()
    {
        btnFunc.IsEnabled = false;
        App.WebApiManager.Ask(this, eWebReqAddressType_AvatarShopListRes, $"USN={App.GlobalData.g_iMyUserNo}&{App.WebApiManager.ClientKeys(languageByName: true)}")
            .WithIndicator().Replacing(_avtChangeListView).Then(SetAvatarList, App.PopupManager.TellFailure);
    }

    private void OnLacksChips(int seq)
    {
        if (_listAvatar.Exists(avatar => avatar.avatarSeq == seq))
        {
            App.PopupManager.TellMissingChips("STRING_NOT_ENOUGH_CHIP", givesWay: this);
        }
    }
}
