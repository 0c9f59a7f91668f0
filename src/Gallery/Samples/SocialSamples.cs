/*
 * Fills the profile, statistics, settings, invitation, voice and notice templates with fixed data
 * so that they can be drawn without a server. A sample names its template; Prepare, which gets no
 * scene object, puts data into the app, and Fill works on the object built from the template. Mika
 * is the shared source: LogIn writes the app-wide login records, while Profile is handed straight
 * to the component being shown. Samples that leave out Prepare or Fill rely on the default that
 * ISample supplies.
 */
using Skivo.Client;
using Skivo.Client.Core.Lists;
using Skivo.Client.Core.Records;
using Skivo.Client.Social.Invitations;
using Skivo.Client.Social.Notices;
using Skivo.Client.Social.Profile;
using Skivo.Client.Social.Voice;
using Skivo.Platform.Scene;
using Skivo.Platform.Services;
using Skivo.Protocol.Lobby;

namespace Skivo.Gallery.Samples;

/// <summary>The player whose profile and settings are looked at.</summary>
internal static class Mika
{
    /// <summary>
    /// Builds a new object on each read, so a component that changes its profile does not alter the
    /// next sample's. The four fold counts add up to 3,545, which leaves 1,267 of the 4,812 hold'em
    /// hands unfolded; keep that sum below nPlayHoldem. The level of 34 is repeated in LogIn and
    /// has to be changed in both places.
    /// </summary>
    public static MS_UserProfile5 Profile => new()
    {
        osNickName = "Mika",
        bUserLevel = 34,
        nPlayHoldem = 4_812,
        nPlaySixPlusHoldem = 236,
        nPlayOmaha = 1_140,
        nPlayTournament = 87,
        nPlayOFC = 412,
        nPlayBlackjack = 958,
        n64BigpotHoldem = 1_946_000_000,
        bWinningRateHoldem = 23,
        nHoldemPrePlopFolded = 2_210,
        nHoldemPlopFolded = 840,
        nHoldemTurnFolded = 380,
        nHoldemRiverFolded = 115,
    };

    public static void LogIn(App app)
    {
        // The entries at 33 and 34 are read below, so the level table needs at least 35 entries.
        var levels = app.AssignManager.uVl_Level;
        app.GameManager.SaveBestHand(1, 256, [1, 14, 27, 13, 52]);
        (app.GlobalData.WinRate, app.GlobalData.TournaWinCnt) = (23, 3);
        app.DataHelper.Overwrite(new UserID("mika77"));
        // n64VL lands five eighths of the way from entry 33 to entry 34: with 1,000 and 1,800 it
        // would be 1,000 + 800 * 5 / 8 = 1,500. The multiplication comes first because 5 / 8 alone
        // is zero in whole numbers.
        app.DataHelper.Overwrite(new MS_DBLoginInfo4
        {
            osNickName = "Mika",
            szEmail = "mika@example.com",
            bUserLevel = 34,
            n64VL = levels[33] + ((levels[34] - levels[33]) * 5 / 8),
            n64TotalAccount = 1_284_500_000,
            n64Diamond = 340,
            wTicketCount = 9,
            n64RakeBack = 18_420_000,
        });
    }
}

internal sealed class StatisticsSample : ISample
{
    public string Template => "Statistics";

    public void Prepare(App app) => Mika.LogIn(app);

    public void Fill(App app, SceneObject built) => built.Get<Statistics>()!.init(Mika.Profile);
}

internal sealed class MyInfoPopSample : ISample
{
    public string Template => "MyInfoPop";

    public void Prepare(App app) => Mika.LogIn(app);

    public void Fill(App app, SceneObject built) => built.Get<MyInfoPop>()!.Open(12_500_000, 1);
}

internal sealed class MyInfoPopupSample : ISample
{
    public string Template => "MyInfoPopup";

    public void Prepare(App app) => Mika.LogIn(app);

    public void Fill(App app, SceneObject built)
    {
        built.Get<MyInfoPopup>()!.SetActive(true);
        // The reply is handed to the listener directly, as if the lobby had answered. It carries
        // the player's own number from GlobalData, so the answer is about the same user that the
        // app holds as itself.
        built.Get<ILobbyListener>()!.OnLobbyPacket(0, new LMSC_UserProfileRes5 { nUserNo = app.GlobalData.g_iMyUserNo, user_profile = Mika.Profile });
    }
}

internal sealed class VoiceChatSample : ISample
{
    public string Template => "VoiceChat";

    public void Fill(App app, SceneObject built)
    {
        // The search includes hidden objects and the panel is then switched on, so it is found
        // whether or not the template starts with it hidden.
        var panel = built.GetBelow<VoiceChatPanel>(includeHidden: true)!;
        panel.Object.SetActive(true);
        panel.ShowRecording();
        panel.Recording_SystemMsg();
        panel.Update_Recording(3, 0.6f);
    }
}

internal sealed class NoticeEmergencySample : ISample
{
    public string Template => "NoticeEmergency";

    public void Fill(App app, SceneObject built) => built.Get<NoticeEmergency>()!.SetMsg("The tables close for maintenance <cr>at 22:00<cr>. Please finish your hands.");
}

internal sealed class OwnProfileSample : ISample
{
    public string Template => "ProfilePopup";

    public void Prepare(App app) => Mika.LogIn(app);

    public void Fill(App app, SceneObject built) => built.Get<SetProfile>()!.SetUserPopUp(Mika.Profile);
}

internal sealed class OtherProfileSample : ISample
{
    public string Template => "OtherProfile";

    /// <summary>
    /// Needs no login, because the profile comes in as an argument.
    /// </summary>
    public void Fill(App app, SceneObject built) => built.Get<OtherProfile>()!.Show(1, Mika.Profile);
}

internal sealed class GradesSample : ISample
{
    public string Template => "Grades";

    public void Prepare(App app) => Mika.LogIn(app);
}

internal sealed class OptionSample : ISample
{
    public string Template => "OptionPopup";

    public void Prepare(App app) => Mika.LogIn(app);
}

internal sealed class InviteFriendSample : ISample
{
    public string Template => "InviteFriendPopup";

    /// <summary>
    /// The keys are plain text inside the JSON, so a misspelt one is not caught when compiling.
    /// </summary>
    public void Fill(App app, SceneObject built) =>
        built.GetBelow<InvitationRewards>()!.Show(Json.Parse("""{"SendCompleteStep":1,"SendCount":23,"LeftDate":12}""")!);
}

internal sealed class FriendSample : ISample
{
    public string Template => "itemFriend";

    public void Fill(App app, SceneObject built) =>
        built.Get<itemFriend>()!.SetFriend(new InviteFriendInfo { strName = "Łucja Wiśniewska", strFB_InviteToken = "1" }, canInvite: true);
}
