/*
 * Answers one address with three fixed groups of chat lines in the language a request names. The
 * request chooses the language only; the choice of lines, their kinds and their numbers do not
 * depend on the caller. Map hands each table to In, which finds the column for the language and
 * shapes the rows, and the shared tables are only read.
 */
namespace Skivo.House.Web.Pages;

/// <summary>Ready-made chat lines, in the player's language.</summary>
internal static class Phrases
{
    /// <summary>
    /// A position here is the column in each phrase's Texts, so both must keep the same order, and
    /// a new language needs a text in every phrase, or the lookup runs past the end.
    /// </summary>
    private static readonly string[] Languages = ["EN", "KR", "TC", "SC", "JP"];

    /// <summary>Lines of one kind stand together, as clients read them in groups. The numbers are what players send each other.</summary>
    private sealed record Phrase(string Kind, int Number, params string[] Texts);

    private static readonly Phrase[] Basic =
    [
        new("1", 1, "Hi everyone!", "안녕하세요!", "大家好！", "大家好！", "こんにちは！"),
        new("1", 2, "Good luck!", "행운을 빌어요!", "祝你好運！", "祝你好运！", "幸運を！"),
        new("1", 3, "See you!", "다음에 봐요!", "下次見！", "下次见！", "またね！"),
        new("2", 4, "Thank you!", "고마워요!", "謝謝！", "谢谢！", "ありがとう！"),
        new("2", 5, "Sorry!", "미안해요!", "抱歉！", "抱歉！", "ごめんなさい！"),
    ];

    private static readonly Phrase[] Table =
    [
        new("1", 11, "Nice hand!", "멋진 패예요!", "好牌！", "好牌！", "ナイスハンド！"),
        new("1", 12, "Well played!", "잘하셨어요!", "打得好！", "打得好！", "お見事！"),
        new("2", 13, "What a river!", "리버가 대단하네요!", "這張河牌！", "这张河牌！", "すごいリバー！"),
        new("2", 14, "Please act.", "차례예요.", "請行動。", "请行动。", "アクションをどうぞ。"),
    ];

    private static readonly Phrase[] Tournament =
    [
        new("1", 21, "See you at the final table!", "파이널 테이블에서 봐요!", "決賽桌見！", "决赛桌见！", "ファイナルテーブルで！"),
        new("1", 22, "So close to the money!", "입상이 코앞이에요!", "快進錢圈了！", "快进钱圈了！", "入賞まであと少し！"),
    ];

    public static void Map(Site site) => site.On("/api/event/api_CommunicationControl_get.asp", call => new
    {
        ReturnCode = 0,
        BasicItem = In(call["Language"], Basic),
        TableItem = In(call["Language"], Table),
        TourItem = In(call["Language"], Tournament),
    });

    private static IEnumerable<object> In(string language, Phrase[] phrases)
    {
        // IndexOf gives -1 for a code that isn't listed, and Max turns that into 0: "FR" or "kr"
        // gets English, while "TC" gets column 2.
        var column = Math.Max(0, Array.IndexOf(Languages, language));
        return phrases.Select(phrase => new { ActionType = phrase.Kind, ContentsSeq = phrase.Number, Contents = phrase.Texts[column] });
    }
}
