using Skivo.Client.Shell;
using Skivo.Platform.Diagnostics;
using Skivo.Platform.Templates;

namespace Skivo.Gallery;

/// <summary>
/// Draws one template into a picture, without a window:
/// --show NAME --out FILE.png [--size WxH] [--language XX] [--scale N]
/// With --every SECONDS --for SECONDS [--from SECONDS] it draws a row of pictures instead, FILE-000.png and so on.
/// </summary>
public static class ShowTemplate
{
    /// <summary>Draws the template and tells the program's exit code.</summary>
    public static int Run(string[] arguments)
    {
        string Value(string name, string other) => arguments.SkipWhile(word => word != name).Skip(1).FirstOrDefault(other);
        var template = Value("--show", "");
        var file = Value("--out", $"{template}.png");
        var size = Array.ConvertAll(Value("--size", "1280x720").Split('x'), int.Parse);
        float Number(string name, string other = "0") => float.Parse(Value(name, other), System.Globalization.CultureInfo.InvariantCulture);
        var scale = Number("--scale", "1");

        var content = Content.FromFolder(SampleStage.FindContent());
        using var stage = new SampleStage(content, Languages.Choose(Value("--language", "")), (int)(size[0] * scale), (int)(size[^1] * scale));
        var faults = 0;
        stage.App.Log.Written += (kind, text) =>
        {
            faults += kind is LogKind.Error or LogKind.Exception ? 1 : 0;
            Console.Error.WriteLine($"{kind}: {text}");
        };
        try
        {
            stage.Show(template);
        }
        catch (Exception exception) when (exception is TemplateException or KeyNotFoundException)
        {
            Console.Error.WriteLine(exception.Message);
            return 1;
        }

        var every = Number("--every");
        if (every > 0)
        {
            stage.Screen.Run(Number("--from"));
            for (var i = 0; i * every <= Number("--for"); i++)
            {
                stage.Screen.Save($"{Path.ChangeExtension(file, null)}-{i:000}.png");
                stage.Screen.Run(every);
            }
        }
        else
        {
            stage.Settle();
            stage.Screen.Save(file);
        }

        foreach (var problem in stage.App.Stage.Resources.Problems.Distinct())
        {
            faults++;
            Console.Error.WriteLine(problem);
        }

        return faults == 0 ? 0 : 1;
    }
}
