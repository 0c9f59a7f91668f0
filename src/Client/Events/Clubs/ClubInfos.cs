using System.Globalization;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Events.Clubs;

/// <summary>What the numbers in a club's record mean, and how screens show them.</summary>
public static class ClubInfos
{
    public const byte Member = 1, Pending = 2, Rejected = 3;
    public const byte Founder = 1, Manager = 2, Agent = 3;

    /// <summary>Of the player's standing, or of the club itself: nothing is shown of it.</summary>
    public const byte Hidden = 11;

    /// <summary>Of the club: it can't be entered.</summary>
    public const byte Inactive = 2;

    /// <summary>The felt of what is closed to the player.</summary>
    internal const string DullFelt = "slate";

    private static readonly string[] Felts = ["amber", "blue", "violet", "green", "wine"];

    public static bool IsListed(MS_ClubInfo club) => club.bMemberStatus != Hidden && club.bClubStatus != Hidden;

    internal static string FeltOf(int club) => Felts[(uint)club % Felts.Length];

    internal static string IdOf(App app, int club, string between = " ") =>
        app.StringPack.GetString("UI_CLUB_ID") + between + club.ToString(CultureInfo.InvariantCulture);

    internal static string Count(int members) => members.ToString("N0", CultureInfo.InvariantCulture);
}
