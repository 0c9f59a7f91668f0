using System.Text;
using Skivo.Client.Shell;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Social.Options;

/// <summary>Asks for the old password and twice for the new one. The lobby's answer closes the popup.</summary>
public sealed class ChangePassword : PopupBase
{
    private const int Shortest = 4, Longest = 16;

    [Node] private readonly TextInput _inputOldPW;
    [Node] private readonly TextInput _inputNewPW;
    [Node] private readonly TextInput _inputConfirmPW;
    [Node] private readonly Button _btnChange;

    private TextInput[] Inputs => [_inputOldPW, _inputNewPW, _inputConfirmPW];

    private TextInput Caller => Stage.Input.Current!.Get<TextInput>()!;

    public void OnChangeInput()
    {
        Caller.Error = "";
        _btnChange.IsEnabled = true;
    }

    /// <summary>A field that was only passed is not held against the player yet.</summary>
    public void OnDeselectEvent()
    {
        if (Caller is { Text.Length: > 0 } filled)
        {
            Check(filled);
        }
    }

    /// <summary>Enter leads to the next field, and from the last one to the key.</summary>
    public void OnSubmit()
    {
        if (Inputs.SkipWhile(input => input != Caller).ElementAtOrDefault(1) is { } next)
        {
            next.IsSelected = true;
        }
        else
        {
            OnClickChangePW();
        }
    }

    public void OnClickChangePW()
    {
        Array.ForEach(Inputs, Check);
        if (_btnChange.IsEnabled && Inputs.All(input => input.Error.Length == 0))
        {
            _btnChange.IsEnabled = false;
            App.RememberedLogin.ChangePassword(_inputOldPW.Text, _inputNewPW.Text);
        }
    }

    protected override void Started() => _inputOldPW.IsSelected = true;

    // Any other letter would reach the server as a question mark.
    private void Check(TextInput input)
    {
        var warning = input.Text.Length is < Shortest or > Longest ? "STRING_SIGNIN_PW_ERROR_1"
            : input != _inputOldPW && !Ascii.IsValid(input.Text) ? "UI_PASSWORD_ASCII"
            : input == _inputConfirmPW && input.Text != _inputNewPW.Text ? "STRING_CHANGE_PW_NOT_MATCH"
            : null;
        input.Error = warning == null ? "" : App.StringPack.GetString(warning);
    }
}
