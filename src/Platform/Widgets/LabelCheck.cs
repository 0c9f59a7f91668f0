using Skivo.Platform.Scene;
using SkiaSharp;

namespace Skivo.Platform.Widgets;

/// <summary>Finds texts that do not fit: cut ones, on controls too, and labels that reach out of the box that they stand on.</summary>
public static class LabelCheck
{
    // Letters may touch the edge of what holds them.
    private const float Tolerance = 1;

    /// <summary>Shows a built template in each language and tells which labels have no room; hidden ones are looked at too. The last language stays.</summary>
    public static IReadOnlyList<LabelProblem> Find(SceneObject built, IEnumerable<(string Language, IReadOnlyDictionary<string, string> Texts)> languages)
    {
        List<LabelProblem> problems = [];
        foreach (var (language, texts) in languages)
        {
            built.Stage.Resources.Texts.Install(texts, language);
            foreach (var label in built.AllBelow<Label>(includeHidden: true))
            {
                if (label.Text.Length > 0 && ProblemOf(label, built) is { } problem)
                {
                    problems.Add(new LabelProblem(language, PathOf(label.Object, built), label.Text, problem));
                }
            }

            foreach (var control in built.AllBelow<TextControl>(includeHidden: true).Where(control => control.Text.Length > 0 && control.IsCut))
            {
                problems.Add(new LabelProblem(language, PathOf(control.Object, built), control.Text, $"has no room in {control.Width:0} x {control.Height:0}"));
            }
        }

        return problems;
    }

    private static string? ProblemOf(Label label, SceneObject root)
    {
        if (label.IsCut)
        {
            return $"has no room in {label.Width:0} x {label.Height:0}";
        }

        if (label.FindsOwnSize && HolderOf(label.Object, root) is { } holder)
        {
            var (inner, outer) = (AreaOf(label), AreaOf(holder));
            var over = Math.Max(outer.Left - inner.Left, inner.Right - outer.Right);
            if (over > Tolerance)
            {
                return $"reaches {over:0} out of \"{holder.Object.Name}\"";
            }
        }

        return null;
    }

    // What the label stands on: the nearest thing around it that can be seen.
    private static Widget? HolderOf(SceneObject label, SceneObject root)
    {
        for (var at = label; at != root && at.Parent != null;)
        {
            at = at.Parent;
            if (at.Widget is { Width: > 0 } widget && (at == root || widget.GetType() != typeof(Widget)))
            {
                return widget;
            }
        }

        return null;
    }

    private static SKRect AreaOf(Widget widget)
    {
        var corners = widget.WorldCorners();
        return new SKRect(corners.Min(corner => corner.X), corners.Min(corner => corner.Y), corners.Max(corner => corner.X), corners.Max(corner => corner.Y));
    }

    private static string PathOf(SceneObject label, SceneObject root)
    {
        var path = label.Name;
        for (var at = label; at != root && at.Parent != null; path = $"{at.Name}/{path}")
        {
            at = at.Parent;
        }

        return path;
    }
}
