using Skivo.Platform.Widgets;

namespace Skivo.Client.Shell.Login;

/// <summary>A field of the sign-up form, with the value that has passed all checks.</summary>
internal sealed class SignInField(TextInput input)
{
    public TextInput Input => input;

    public string Text => input.Text;

    /// <summary>The accepted value; empty from the moment that the text changes.</summary>
    public string Accepted { get; private set; } = "";

    /// <summary>Takes the text that stands in the field.</summary>
    public void Accept() => (Accepted, input.Error) = (input.Text, "");

    /// <summary>Says what is wrong.</summary>
    public void Refuse(string error) => (Accepted, input.Error) = ("", error);

    public void Forget() => Accepted = "";
}
