using Skivo.Client.Core;
using Skivo.Platform.Drawing;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Store;

/// <summary>The store's row with free chips. Its key always asks: whether the player has too many is the server's to say.</summary>
public sealed class FreeRefill : AppComponent
{
    private const long REFILL_MONEY = 8000;

    [Node] private readonly Box _plate;
    [Node] private readonly Label _lblRemaining;
    [Node] private readonly Abreast _title;
    [Node] private readonly Button _btnRefill;

    /// <summary>Shows the row, with the refills that are left today.</summary>
    public void SetPopup(byte remaining)
    {
        var (styles, data) = (Stage.Resources.Styles, App.GlobalData);
        var isOffered = remaining != 0 && new[] { data.GetTotalAccount(-1), data.GetPlayMoney(-1) }.Total() < REFILL_MONEY;
        Object.SetActive(true);
        _plate.Style = styles.Get<BoxStyle>(isOffered ? "row-green" : "row-flat");
        _btnRefill.Style = styles.Get<ButtonStyle>(isOffered ? "main" : "neutral");
        _lblRemaining.Text = $"({remaining}/3)";
        _title.Arrange();
    }

    private void OnClickFreeRefill() => App.SendPacketManager.Send_LMCS_FreeRefillSetReq();
}
