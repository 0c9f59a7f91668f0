/*
 * Shows each template in a sample application and reports what is wrong with it. Names supplies
 * one case per template, and the nested Stage, shared by the cases as a class fixture, holds the
 * application and the texts of five languages. Because it is shared, a test destroys what it has
 * built and counts only the problems that are new.
 */
using Skivo.Client.Core;
using Skivo.Client.Shell;
using Skivo.Gallery;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Tests.Templates;

/// <summary>Builds every template of the content and of the gallery: names in it that lead nowhere, and texts without room, come to light here.</summary>
public sealed class TemplateTests(TemplateTests.Stage stage) : IClassFixture<TemplateTests.Stage>
{
    private static readonly Content Files = Content.FromFolder(SampleStage.FindContent());

    /// <summary>
    /// Read while the cases are being collected, without the fixture, so it opens a sample
    /// application of its own for as long as the names are copied.
    /// </summary>
    public static TheoryData<string> Names
    {
        get
        {
            using var stage = new SampleStage(Files);
            return [.. stage.App.Stage.Resources.Templates.Names];
        }
    }

    [Theory]
    [MemberData(nameof(Names))]
    public void Every_name_leads_somewhere_and_every_text_has_room(string template)
    {
        var resources = stage.Sample.App.Stage.Resources;
        // The list of problems keeps growing across cases; whatever is behind this count belongs
        // to the template under test.
        var before = resources.Problems.Count;
        var built = stage.Sample.Show(template);
        var cut = LabelCheck.Find(built, stage.Languages);
        // Destroyed before the assertion, so that a failing template is not left on the stage for
        // the next case.
        built.DestroyNow();
        Assert.Equal([], resources.Problems.Skip(before).Distinct().Concat(cut.Select(problem => problem.ToString())));
    }

    [Fact]
    public void Popups_are_panels_over_the_whole_screen()
    {
        var templates = stage.Sample.App.Stage.Resources.Templates;
        bool IsOpenedByClass(string name) => templates.Types.Find(name)?.IsAssignableTo(typeof(PopupBase)) ?? false;
        // Two ways lead to a popup: a name in the enumeration that has a template, or a template
        // whose class derives from PopupBase. Union tests a name found both ways once.
        foreach (var name in Enum.GetNames<PopupManager.Popup_Type>().Where(templates.Has).Union(templates.Names.Where(IsOpenedByClass)))
        {
            var built = stage.Sample.Show(name);
            Assert.True(built.Get<PopupBase>() != null && built.Widget is Panel && built.Widget.Size == stage.Sample.App.Stage.Size, name);
            built.DestroyNow();
        }
    }

    /// <summary>One application for all templates, and the texts of all languages.</summary>
    public sealed class Stage : IDisposable
    {
        public SampleStage Sample { get; } = new(Files);

        public List<(string Tag, IReadOnlyDictionary<string, string> Texts)> Languages { get; }

        public Stage()
        {
            (string Tag, E_LANGUAGE Language)[] languages =
            [
                ("ko", E_LANGUAGE.eLanguage_Kor), ("zh-TW", E_LANGUAGE.eLanguage_Chn_TC), ("zh-CN", E_LANGUAGE.eLanguage_Chn_SC),
                ("ja", E_LANGUAGE.eLanguage_JP), ("en", E_LANGUAGE.eLanguage_Eng),
            ];
            // Sample is set by its initializer, which runs before this constructor's body, so its
            // log is there to be used.
            Languages = [.. languages.Select(entry => (entry.Tag, ContentTexts.Read(Files, entry.Language, Sample.App.Log)))];
        }

        public void Dispose() => Sample.Dispose();
    }
}
