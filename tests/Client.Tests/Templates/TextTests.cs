/*
 * Compares each other language with English and lists the keys whose text is missing, empty or has
 * different gaps.
 */
using System.Text.RegularExpressions;
using Skivo.Client.Core;
using Skivo.Client.Shell;
using Skivo.Gallery;
using Skivo.Platform.Diagnostics;
using Skivo.Platform.Templates;

namespace Skivo.Client.Tests.Templates;

public sealed partial class TextTests
{
    [Theory]
    [InlineData(E_LANGUAGE.eLanguage_Kor)]
    [InlineData(E_LANGUAGE.eLanguage_Chn_TC)]
    [InlineData(E_LANGUAGE.eLanguage_Chn_SC)]
    [InlineData(E_LANGUAGE.eLanguage_JP)]
    public void Each_language_has_all_texts_with_the_same_gaps_to_fill(E_LANGUAGE language)
    {
        var content = Content.FromFolder(SampleStage.FindContent());
        var log = new Log();
        var texts = ContentTexts.Read(content, language, log);
        Assert.Equal(
            [],
            from text in ContentTexts.Read(content, E_LANGUAGE.eLanguage_Eng, log)
            where !texts.TryGetValue(text.Key, out var other) || other.Length == 0 || !Gaps(text.Value).SetEquals(Gaps(other))
            select text.Key);
    }

    /// <summary>
    /// As a set, the gaps may come in another order or more than once: "{1} of {0}" matches "{0}:
    /// {1}".
    /// </summary>
    private static HashSet<string> Gaps(string text) => [.. Gap().Matches(text).Select(gap => gap.Value)];

    /// <summary>
    /// Only brace and number are matched, so "{0}" and "{0:N0}" count as the same gap.
    /// </summary>
    [GeneratedRegex(@"\{\d+")]
    private static partial Regex Gap();
}
