using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Table;

/// <summary>A key for an amount that is often bet. It is lit as soon as the slider has reached that amount.</summary>
public sealed class UIQuickBetButton : AppComponent
{
    [Node] private readonly Label _lblFont;
    [Node] private readonly Label _lblValue;

    /// <summary>The amount.</summary>
    public long lMoney { get; set; }

    /// <summary>What the key is called.</summary>
    [TextKey]
    public string Caption
    {
        get => _lblFont.Key;
        set => _lblFont.Key = value;
    }

    /// <summary>The same for a name that needs no translation.</summary>
    public string CaptionText
    {
        get => _lblFont.Text;
        set => _lblFont.Text = value;
    }

    /// <summary>The amount as it is written.</summary>
    public string ValueText
    {
        get => _lblValue.Text;
        set => _lblValue.Text = value;
    }

    public bool isDisable { get; private set; }

    /// <summary>The slider stands at the amount or above.</summary>
    public bool isLight { get; private set; }

    private Button Key => (Button)Object.Widget!;

    /// <summary>Neither lit nor to be used.</summary>
    public void Init()
    {
        SetRight(false);
        SetDisable(true);
    }

    public void SetRight(bool isLit)
    {
        isLight = isLit;
        ShowState();
    }

    public void SetDisable(bool isDisabled)
    {
        isDisable = isDisabled;
        Key.IsEnabled = !isDisabled;
        ShowState();
    }

    public void SetActive(bool isShown)
    {
        Object.SetActive(isShown);
        if (isShown)
        {
            SetRight(false);
        }
    }

    /// <summary>Lights the key when the slider reaches its amount.</summary>
    public void UpdateSliderValue(long amount)
    {
        if (isDisable || lMoney == 0 || isLight == amount >= lMoney)
        {
            return;
        }

        if (!isLight)
        {
            App.AudioManager.SetSound(20);
        }

        SetRight(!isLight);
    }

    private void ShowState()
    {
        var styles = Stage.Resources.Styles;
        _lblFont.Color = styles.Color(isDisable ? "off" : isLight ? "ember-high" : "cream");
        _lblValue.Color = styles.Color(isDisable ? "off" : isLight ? "ember-high" : "quick-value");
    }
}
