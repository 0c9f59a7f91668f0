namespace Skivo.House.Web.Pages;

/// <summary>News of the house, and the players who wear a mark.</summary>
internal static class Notices
{
    /// <summary>Types: 1 announcement, 2 update, 3 event.</summary>
    private sealed record Notice(int Number, int Type, int DaysAgo, string Subject, string Text, string? Picture = null);

    private static readonly Notice[] All =
    [
        new(1, 1, 0, "Welcome to the practice house",
            "Everybody here plays for practice chips. Take a seat at any table: the others are waiting for you."),
        new(2, 2, 3, "Faster tables", "Cards and chips now move as quickly as you play."),
        new(3, 3, 1, "Ten new faces", "Fox, owl, raven: pick your animal in the avatar shop.", "obj_friends"),
    ];

    public static void Map(Site site)
    {
        site.OnMember("/api/notice/noticeListGet.asp", (call, _) => new
        {
            proc_stat = 0,
            NOTICE_LIST = All.Select(notice => new
            {
                seq = $"{notice.Number}", type = $"{notice.Type}", subject = notice.Subject,
                banner_url = Picture(site, notice), reg_date = Date(call, notice),
            }),
        }, "userUSN", "userLoginToken");
        site.OnMember("/api/notice/noticeContentsInfoGet.asp", (call, _) =>
        {
            var found = All.Where(notice => notice.Number == call.Number("noticeSEQ")).Select(notice => new
            {
                subject = notice.Subject, type = $"{notice.Type}", reg_date = Date(call, notice),
                content = notice.Text, img_url = Picture(site, notice),
            }).ToList();
            return new { proc_stat = found.Count > 0 ? 0 : 1, NOTICE_CONTENTS = found };
        }, "userUSN", "userLoginToken");

        site.On("/api/notice/GameMarkUserList.asp", call =>
        {
            int[] best = [.. call.Accounts.Invented.OrderByDescending(player => player.Balance.Points).Select(player => player.Number).Take(10)];
            object[] marks = [new { TeamPro = best[..4] }, new { POY = best[4..5] }, new { NPRX = best[5..8] }, new { Queen = best[8..] }];
            return new { ResultCode = 0, VL = marks, QMC = marks };
        });
    }

    private static string Picture(Site site, Notice notice) => notice.Picture is { } name ? site.Picture("banners", name) : "";

    private static string Date(Call call, Notice notice) => $"{call.Now.AddDays(-notice.DaysAgo).ToUnixTimeSeconds()}";
}
