/*
 * Serves a fixed set of notices, as a list and one by one, and the numbers of the players who
 * carry a mark. Notices have an age in days instead of a date, so their dates move along with the
 * clock of the request. Those with a banner get a poster from the wall through the local function
 * Picture, as a tile in the list and as a row beside the full text. The marks are worked out anew
 * at each request from the points of the invented players.
 */
using Skivo.House.Web.Posters;

namespace Skivo.House.Web.Pages;

/// <summary>News of the house, and the players who wear a mark.</summary>
internal static class Notices
{
    /// <summary>Types: 1 announcement, 2 update, 3 event. Events have a banner.</summary>
    private sealed record Notice(int Number, int Type, int DaysAgo, string Subject, string Text, Banner? Banner = null);

    // The newest first.
    private static readonly Notice[] All =
    [
        new(1, 1, 0, "Welcome to the practice house",
            "Everybody here plays for practice chips. Take a seat at any table: the others are waiting for you.\n\nWho runs out of chips gets a free refill in the store, three times a day."),
        new(2, 3, 1, "New faces", "Fox, owl, raven: pick your animal in the avatar shop.",
            new(Hue.Green, "New faces", "See the avatar shop", "", "avatars/fox", "avatars/owl", "avatars/raven")),
        new(3, 3, 2, "A turn every hour", "The lucky wheel turns for free once an hour. Chips, gems and tickets wait on it, and at some steps they count twice or five times.",
            new(Hue.Wine, "Lucky wheel", "A free turn every hour", "", "objects/obj_wheel")),
        new(4, 2, 3, "Faster tables", "Cards and chips now move as quickly as you play."),
        new(5, 3, 5, "Tournaments all day", "A new tournament begins every few minutes. Your first ticket is in your bag.",
            new(Hue.Violet, "Tournaments", "All day, with your first ticket", "", "prizes/prize_cup")),
        new(6, 1, 9, "Play fair", "One player, one seat. Please don't tell others what you hold while a hand is running."),
    ];

    public static void Map(Site site, PosterWall wall)
    {
        // With news switched off the list is empty, but the status stays 0. A notice of age 0
        // asked for at 20:00 UTC is dated 11:00 UTC, which a client at UTC+9 shows as 20:00 of the
        // same day.
        site.OnMember("/api/notice/noticeListGet.asp", (call, _) => new
        {
            proc_stat = 0,
            NOTICE_LIST = All.Where(_ => site.Options.Promotions.HasNews).Select(notice => new
            {
                seq = $"{notice.Number}", type = $"{notice.Type}", subject = notice.Subject,
                banner_url = Picture(notice, "tile", (layouts, banner) => layouts.Tile(banner)), reg_date = Date(call, notice),
            }),
        }, "userUSN", "userLoginToken");
        site.OnMember("/api/notice/noticeContentsInfoGet.asp", (call, _) =>
        {
            // Does not ask whether news is switched on, so a notice can still be opened by its
            // number. The list holds one notice or none, as the numbers in All differ.
            var found = All.Where(notice => notice.Number == call.Number("noticeSEQ")).Select(notice => new
            {
                subject = notice.Subject, type = $"{notice.Type}", reg_date = Date(call, notice),
                content = notice.Text, img_url = Picture(notice, "row", (layouts, banner) => layouts.Row(banner)),
            }).ToList();
            return new { proc_stat = found.Count > 0 ? 0 : 1, NOTICE_CONTENTS = found };
        }, "userUSN", "userLoginToken");

        site.On("/api/notice/GameMarkUserList.asp", call =>
        {
            // The ten with the most points, best first. The ranges below need at least 8 invented
            // players, because a range that reaches past the end of an array throws.
            int[] best = [.. call.Accounts.Invented.OrderByDescending(player => player.Balance.Points).Select(player => player.Number).Take(10)];
            // Ranks 1 to 4 go to TeamPro, 5 to POY, 6 to 8 to NPRX, and 9 and 10 to Queen, so
            // nobody has two marks. A change of one range has to move its neighbours too.
            object[] marks = [new { TeamPro = best[..4] }, new { POY = best[4..5] }, new { NPRX = best[5..8] }, new { Queen = best[8..] }];
            return new { ResultCode = 0, VL = marks, QMC = marks };
        });

        // A notice without a banner gets an empty address. Number and form together make the
        // poster's name, or the tile and the row of one notice would share a name.
        string Picture(Notice notice, string form, Func<Layouts, Banner, Poster> draw) =>
            notice.Banner is { } banner ? wall.Hang($"notice{notice.Number}-{form}", layouts => draw(layouts, banner)) : "";
    }

    // Clients show the day of UTC+9, where it is tomorrow already in the evening.
    private static string Date(Call call, Notice notice) => $"{call.Now.AddDays(-notice.DaysAgo).AddHours(-9).ToUnixTimeSeconds()}";
}
