/*
 * Shows one option as a switch with a coloured sign and a word for its state. The switch itself
 * holds the value: OptionPopup sets it silently when loading, while a player's change is reported
 * to the popup, which then reads all its rows again.
 */
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Platform.Widgets.Toggles;
using static Skivo.Client.Core.stOPTION_DATA;

namespace Skivo.Client.Social.Options;

/// <summary>A row of the settings that is on or off. A click anywhere on it switches it.</summary>
public sealed class itemOptionToggle : Component
{
    [Node] private readonly Picture _sign;
    [Node] private readonly Label _title;
    [Node] private readonly Label _note;
    [Node] private readonly Label _state;
    [Node] private readonly Switch _switch;

    public eGameOption Option { get; set; }

    [PictureName]
    public string Sign
    {
        set => _sign.Name = value;
    }

    [TextKey]
    public string Title
    {
        set => _title.Key = value;
    }

    [TextKey]
    public string Note
    {
        set => _note.Key = value;
    }

    public bool IsOptionOn
    {
        get => _switch.IsChecked;
        set
        {
            _switch.SetSilently(value);
            ShowState();
        }
    }

    private void OnClickRow()
    {
        // Set silently, so the change is reported once, by the call below.
        _switch.SetSilently(!IsOptionOn);
        OnChangeValue();
    }

    private void OnChangeValue()
    {
        ShowState();
        // The state is shown first and then reported; a row that stands outside an OptionPopup
        // just reports to nobody.
        Object.GetAbove<OptionPopup>()?.OnSwitched();
    }

    private void ShowState()
    {
        var styles = Stage.Resources.Styles;
        _state.Key = IsOptionOn ? "STRING_POPUP_OPTION_SWITCHON" : "STRING_POPUP_OPTION_SWITCHOFF";
        (_state.Color, _sign.Color) = (styles.Color(IsOptionOn ? "mint" : "haze"), styles.Color(IsOptionOn ? "ember-text" : "haze"));
    }
}
