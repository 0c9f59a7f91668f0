/*
 * Fills one entry of the avatar list with its picture, the mark of the worn avatar, and a line
 * that holds either a word or the price. SetItem can be called again on the same object, so it
 * compares the new avatar with the one it holds before it loads a picture. A click goes up to the
 * AvatarChangePopup above it, as the avatar if the toggle is now checked and as null if not.
 */
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Platform.Widgets.Toggles;

namespace Skivo.Client.Social.Avatars;

/// <summary>An avatar in the shop, with its price or what it is to the player.</summary>
public sealed class itemAvatarChange : AppComponent
{
    private const float IconGap = 6;

    [Node] private readonly TextureView _texImg;
    [Node] private readonly SceneObject _sprFaceBookIcon;
    [Node] private readonly SceneObject _sprEquip;
    [Node] private readonly Label _lblStatus;
    [Node] private readonly Picture _sprKindIcon;

    public AvatarShopInfo? Avatar { get; private set; }

    public void SetItem(AvatarShopInfo avatar, bool isEquip, bool isChosen)
    {
        // Avatar still holds the previous entry here, so this has to come before it is replaced
        // below.
        if (avatar.avatarURL != Avatar?.avatarURL && !avatar.IsUnconnected)
        {
            _texImg.Texture = null;
            App.TextureManager.WebDownLoadTexture(avatar.avatarURL, _texImg);
        }

        Avatar = avatar;
        Object.StandFor(avatar.avatarSeq);
        Object.Get<Toggle>()!.SetSilently(isChosen);
        _texImg.Object.SetActive(!avatar.IsUnconnected);
        _sprFaceBookIcon.SetActive(avatar.IsUnconnected);
        _sprEquip.SetActive(isEquip);

        // The first match wins: a worn avatar reads EQUIP though it is owned too. What is left
        // over must be paid for; its null status makes the lines below show the amount and the
        // icon.
        var (status, color) = isEquip ? ("EQUIP", "mint")
            : avatar.IsUnconnected ? ("CONNECT", "sky-text")
            : avatar.IsOwned ? ("OWNED", "mist")
            : avatar.IsFree ? ("FREE", "brass-text")
            : (null, "cream");
        _lblStatus.Text = status == null ? App.GameManager.ToLabelMoney(avatar.amount) : App.StringPack.GetString("STRING_POPUP_AVATARCHANGE_" + status);
        _lblStatus.Color = Stage.Resources.Styles.Color(color);
        // The label's width depends on its text, so the text is set first. With a price 40 wide
        // and an icon 20 wide, the icon goes to -23 and the label to 13.
        _sprKindIcon.Object.SetActive(status == null);
        (_sprKindIcon.Object.X, _lblStatus.Object.X) = (-(_lblStatus.Width + IconGap) / 2, status == null ? (_sprKindIcon.Width + IconGap) / 2 : 0);
    }

    private void OnToggle() => Object.GetAbove<AvatarChangePopup>()?.OnChangeButton(Object.Get<Toggle>()!.IsChecked ? Avatar : null);
}
