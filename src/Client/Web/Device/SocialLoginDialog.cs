using Skivo.Platform.Input;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Web.Device;

/// <summary>The social network's question whether the game may know who the player is there.</summary>
public sealed class SocialLoginDialog : AppComponent, IBackTarget
{
    [Node] private readonly TextInput _inputName;
    [Node] private readonly Button _btnAllow;

    private Action<string?>? _answer;

    private string Name => _inputName.Text.Trim();

    /// <summary>Asks, and for a name too unless there is one. The answer is the name, or null when the player doesn't allow it.</summary>
    public void Ask(string? nickname, Action<string?> answer)
    {
        _answer = answer;
        (_inputName.Text, _inputName.IsEditable) = (nickname ?? "", nickname == null);
        OnChangeName();
        Stage.Input.FocusOn(nickname == null ? _inputName.Object : _btnAllow.Object);
    }

    public void OnChangeName() => _btnAllow.IsEnabled = Name.Length > 0;

    public void OnAllow()
    {
        if (Name.Length > 0)
        {
            Answer(Name);
        }
    }

    public void OnCancel() => Answer(null);

    void IBackTarget.OnBack() => OnCancel();

    private void Answer(string? name)
    {
        Object.SetActive(false);
        Object.Destroy();
        _answer?.Invoke(name);
    }
}
