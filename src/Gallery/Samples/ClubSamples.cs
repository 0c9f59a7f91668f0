/*
 * Supplies made-up clubs and club tables, and shows them on the club page, in a club's lobby, in
 * the search popup and in the emblem chooser. ClubSample holds the data as short rows and expands
 * them into protocol records. The lobby sample first stores money and tables in the DataHelper and
 * then hands the club to the UI.
 */
using Skivo.Client;
using Skivo.Client.Core.Lists;
using Skivo.Client.Events.Clubs;
using Skivo.Platform.Scene;
using Skivo.Protocol.Lobby;

namespace Skivo.Gallery.Samples;

/// <summary>Clubs in every standing. Their emblems are downloaded, so none is seen here.</summary>
internal static class ClubSample
{
    public const string Notice = "Friendly games every evening from eight. Friday is Omaha night, with deep stacks and slow clocks. "
        + "Be kind in the chat, and ask a manager for the password of a private table.";

    /// <summary>
    /// Blind is in thousands: 1_000 becomes a small blind of 1,000,000 and a big blind of 2,000,000
    /// in Tables. The rows include a full table, two empty ones and two with a password.
    /// </summary>
    private static readonly (string Name, byte Kind, long Blind, byte Players, byte Seats, string Password)[] Rows =
    [
        ("Main deck", 1, 1_000, 7, 9, ""), ("Captain's table", 1, 5_000, 4, 6, "*"), ("Friday Omaha", 3, 500, 5, 6, ""), ("The galley", 8, 200, 9, 9, ""),
        ("Lighthouse", 3, 2_000, 2, 6, "*"), ("First voyage", 14, 100, 3, 9, ""), ("Night watch", 1, 500, 6, 9, ""), ("Low tide", 3, 100, 0, 6, ""), ("Dry dock", 6, 50, 0, 3, ""),
    ];

    /// <summary>
    /// The first four clubs share standing 1 and run through grades 1 to 4, the fourth being
    /// inactive; the last two have standings 2 and 3. ClubLobbySample picks index 1, so keep
    /// NightHarbor there.
    /// </summary>
    public static MS_ClubInfo[] Clubs =>
    [
        Club(20415, "EmberRoom", 1, 1, 36, 2, 2_400_000), Club(10231, "NightHarbor", 1, 2, 1_248, 7, 865_000), Club(11872, "HalfMoon", 1, 3, 412, 14, 132_500),
        Club(15063, "TallPines", 1, 4, 97, 0, 48_000, ClubInfos.Inactive), Club(18744, "VelvetCourt", 2, 4, 655, 0, 0), Club(19300, "OldKeep", 3, 4, 58, 0, 0),
    ];

    public static IEnumerable<MS_ClubTableInfo> Tables => Rows.Select((table, i) => new MS_ClubTableInfo
    {
        n64ClubTableNo = i, szTableName = table.Name, bSINo = table.Kind, n64SmallBlind = table.Blind * 1_000, n64BigBlind = table.Blind * 2_000,
        wBuyInLimitMin = 40, wBuyInLimitMax = 200, bPlayingCount = table.Players, bMaxSeat = table.Seats, szTablePW = table.Password,
    });

    /// <summary>
    /// Chips are given in thousands, so 865_000 becomes 865,000,000. The state is 1 unless the
    /// caller passes another.
    /// </summary>
    private static MS_ClubInfo Club(int number, string name, byte standing, byte grade, int members, int tables, long chips, byte state = 1) => new()
    {
        nID = number, osClubName = name, osClubNotice = Notice, bMemberStatus = standing, bMemberGrade = grade, nMemberCount = members, nTableCount = tables,
        n64Account = chips * 1_000, bClubStatus = state,
    };
}

internal sealed class ClubPageSample : ISample
{
    public string Template => "ClubPage";

    public void Fill(App app, SceneObject built) => built.GetBelow<ClubMainLobby>()!.SetClubInfoList(ClubSample.Clubs);
}

internal sealed class ClubLobbySample : ISample
{
    public string Template => "ClubLobbyUIPopup";

    public void Fill(App app, SceneObject built)
    {
        var club = ClubSample.Clubs[1];
        // Money is stored under the club's number, and the tables below it, before SetUIData, so
        // that the UI can find both when it is given the club.
        app.DataHelper.FindOrNewInstance<DmClubMoney>().Overwrite(club.nID, new ClubMoneyDefine(club.n64Account, 0, 12_340_000));
        app.DataHelper.Overwrite(new ClubTableInfoList(ClubSample.Tables));
        built.Get<ClubLobbyUI>()!.SetUIData(null, club);
    }
}

internal sealed class ClubSearchSample : ISample
{
    public string Template => "ClubSearchPopup";

    /// <summary>
    /// Hands the popup a search reply directly, so no search is sent. The club found is not one of
    /// ClubSample.Clubs.
    /// </summary>
    public void Fill(App app, SceneObject built) => built.Get<ClubSearchUI>()!.OnLobbyPacket(0, new LMSC_SearchClubRes
    {
        nClubID = 16621, osClubName = "SunsetPier", osFounderNickName = "Lumi", szCreationDate = "2025-08-19", nClubMemberCount = 284, osNotice = ClubSample.Notice,
    });
}

internal sealed class ClubEmblemsSample : ISample
{
    public string Template => "ClubImageSelectUIPopup";

    /// <summary>
    /// The callback does nothing, so a chosen emblem is dropped.
    /// </summary>
    public void Fill(App app, SceneObject built) => built.Get<ClubImageSelectUI>()!.Choose(null, _ => { });
}
