using System.Globalization;
using Skivo.Client.Core.Records;
using Skivo.Client.Web;
using Skivo.Platform.Services;
using Skivo.Protocol.Lobby;
using static Skivo.Client.Web.WebApiManager.eWebReqAddressType;

namespace Skivo.Client.Social.Notices;

/// <summary>Asks for the service's notices and reads them, for the bag and the board.</summary>
internal static class NoticeService
{
    /// <summary>The kinds of notices.</summary>
    public const byte Announcement = 1, Update = 2, Event = 3;

    private static readonly DateTime Beginning = new(1970, 1, 1, 9, 0, 0);

    /// <summary>Null when nobody is logged in, as below.</summary>
    public static WebQuestion? AskForList(App app, object asker) => app.DataHelper.Find<MS_DBLoginInfo4>() is { } me
        ? app.WebApiManager.Ask(asker, eWebReqAddressType_NoticeList, $"userUSN={me.nUserNo}&userLoginToken={me.szLoginToken}")
        : null;

    public static List<NoticeInfo> ReadList(Json answer) => [.. answer["NOTICE_LIST"].Select(Read)];

    public static WebQuestion? AskForContent(App app, object asker, int seq) => app.DataHelper.Find<MS_DBLoginInfo4>() is { } me
        ? app.WebApiManager.Ask(asker, eWebReqAddressType_NoticeContentsInfo, $"userUSN={me.nUserNo}&userLoginToken={me.szLoginToken}&noticeSEQ={seq}")
            .Expecting("NOTICE_CONTENTS")
        : null;

    /// <summary>What an answer says about the notice that was asked for.</summary>
    public static (NoticeInfo Info, string Text, string Picture) ReadContent(Json answer)
    {
        var content = answer["NOTICE_CONTENTS"][0];
        return (Read(content), content["content"].Text, content["img_url"].Text);
    }

    /// <summary>The day of a notice where its service is at home, nine hours ahead of UTC.</summary>
    public static string DayOf(NoticeInfo notice) => Beginning.AddSeconds(notice.date).ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);

    /// <summary>The key of the word for a notice's kind; an unknown one counts as an event.</summary>
    public static string KindOf(NoticeInfo notice) => notice.type switch
    {
        Announcement => "LOBBY_NOTICE_NOTICE",
        Update => "LOBBY_NOTICE_UPDATE",
        _ => "LOBBY_NOTICE_EVENT",
    };

    private static NoticeInfo Read(Json notice) => new()
    {
        seq = notice["seq"].Int,
        type = (byte)Math.Clamp(notice["type"].Int, byte.MinValue, byte.MaxValue),
        subject = notice["subject"].Text,
        url = notice["banner_url"].Text,
        date = (uint)Math.Clamp(notice["reg_date"].Long, uint.MinValue, uint.MaxValue),
    };
}
