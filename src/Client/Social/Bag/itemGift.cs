using System.Globalization;
using Skivo.Client.Core.Records;
using Skivo.Platform.Drawing.Text;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Social.Bag;

/// <summary>A gift that waits in the bag.</summary>
public sealed class itemGift : AppComponent
{
    [Node] private readonly Picture sprIcon;
    [Node] private readonly Label lblTitle;
    [Node] private readonly Label lblGiftName;

    private GiftInfo giftInfo = new();

    /// <summary>What a gift is, in the text of its kind; a kind that the game doesn't know goes by the name of the gift.</summary>
    public static string Name(App app, GiftInfo gift, string chips, string ticket, string dia) => gift.ItemType switch
    {
        GiftInfo.Chips => app.StringPack.Format(chips, app.GameManager.ToLabelMoney(gift.ItemCount * 1000L)),
        GiftInfo.Ticket => app.StringPack.Format(ticket, gift.ItemCount.ToString("N0", CultureInfo.InvariantCulture)),
        GiftInfo.Dia => app.StringPack.Format(dia, gift.ItemCount.ToString("N0", CultureInfo.InvariantCulture)),
        _ => TextMarkup.Escape(gift.PostName),
    };

    public void SetGiftInfo(GiftInfo gift)
    {
        Object.StandFor(gift.postSeq);
        giftInfo = gift;
        lblTitle.Text = gift.PostName;
        lblGiftName.Text = Name(App, gift, "STRING_POPUP_MYBAG_GIFTINFO_NAME_CHIPS", "STRING_POPUP_MYBAG_GIFTINFO_NAME_TICKET", "STRING_POPUP_MYBAG_GIFTINFO_NAME_DIA");
        sprIcon.Name = PictureOf(gift);
    }

    public void OnClickReceive() => giftInfo.onClickDelegate?.Invoke(giftInfo);

    // Piles grow with the amount: by its digits, and with each ticket.
    private static string PictureOf(GiftInfo gift)
    {
        var digits = gift.ItemCount.ToString(CultureInfo.InvariantCulture).Length;
        return gift.ItemType switch
        {
            GiftInfo.Chips => $"pile_chips{Math.Clamp(digits - 3, 1, 6)}",
            GiftInfo.Ticket => $"pile_tickets{Math.Clamp(gift.ItemCount, 1, 4)}",
            GiftInfo.Dia => $"pile_gems{Math.Clamp(digits, 1, 6)}",
            _ => "obj_gift",
        };
    }
}
