namespace Skivo.Platform.Widgets;

/// <summary>A label whose text has no room in a language.</summary>
/// <param name="Language">The tag of the language.</param>
/// <param name="Label">The names of the label and of all above it in the template.</param>
/// <param name="Text">The text.</param>
/// <param name="Problem">What is wrong.</param>
public sealed record LabelProblem(string Language, string Label, string Text, string Problem)
{
    public override string ToString() => $"{Label} [{Language}] \"{Text}\" {Problem}";
}
