/*
 * Fills the panels beside a table: hand history, menu, rules, talk and a player's profile. Prepare
 * stores the local user number and balances that the samples share, and each Fill loads its panel
 * with data before making it visible. HistorySample and RulesSample hold the common steps, so
 * their subclasses choose only a template and a variant. ProfileSample also plays the part of the
 * seat whose profile it opens.
 */
using Skivo.Client;
using Skivo.Client.Core;
using Skivo.Client.Seats.History;
using Skivo.Client.Seats.Menu;
using Skivo.Client.Seats.Profile;
using Skivo.Client.Seats.Talk;
using Skivo.Client.Table;
using Skivo.Platform.Scene;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Lobby;
using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.Gallery.Samples;

/// <summary>Shows a panel at the side of a table.</summary>
internal abstract class SidePanelSample(string template) : ISample
{
    protected const int Me = 100;

    public string Template => template;

    public void Prepare(App app)
    {
        app.GlobalData.g_iMyUserNo = Me;
        var player = app.DataHelper.FindOrNewInstance<MS_DBLoginInfo4>();
        (player.n64TotalAccount, player.n64Diamond) = (1_284_500_000, 340);
    }

    public abstract void Fill(App app, SceneObject built);
}

/// <summary>
/// Both variants give the panel two boards and the same players. isTwice changes only the winnings
/// and the insurance.
/// </summary>
internal abstract class HistorySample(string template, bool isTwice) : SidePanelSample(template)
{
    public override void Fill(App app, SceneObject built)
    {
        var history = built.GetBelow<HandHistoryPopup>()!;
        history.setDefaultGameInfo(MD_CLIENTTYPE_HO, 9, 1_000_000, 2_000_000);
        history.setMyCard([14, 25]);
        (string Name, byte[] Cards, uint Hand, long Won)[] players =
        [
            ("Mika", [14, 25], MD_PKHAND_FLUSH, 68_500_000), ("Tove", [52, 39], MD_PKHAND_THREECARD, isTwice ? 0 : 12_000_000),
            ("Ines", [37, 36], MD_PKHAND_TWOPAIR, 0), ("Wren", [51, 38], MD_PKHAND_ONEPAIR, 0), ("Juno", [], MD_PKHAND_NONE, 0), ("Kasper", [], MD_PKHAND_NONE, 0),
        ];
        var cards = new byte[] { 24, 49, 17, 13, 20 };
        for (var i = 0; i < cards.Length; i++)
        {
            history.setCommunityCard(i, cards[i]);
            // The second board shares the first three cards and moves the last two on by one: 13
            // becomes 14 and 20 becomes 21.
            history.setCommunityCard(i, (byte)(cards[i] + (i > 2 ? 1 : 0)), ME_RunItTwice.SECOND_TIME);
        }

        for (var i = 0; i < players.Length; i++)
        {
            var (name, held, hand, won) = players[i];
            history.setUserName(i, name, Me + i);
            history.setUserHand(i, held);
            history.setJokbo(i, hand);
            history.setJokbo(i, hand, default, ME_RunItTwice.SECOND_TIME);
            history.setUserCollected(i, won, isTwice ? ME_RunItTwice.FIRST_TIME : ME_RunItTwice.NONE, 0);
            // The second share is 0 except for Tove in a hand run twice, who gets 0 + 68,500,000
            // here.
            history.setUserCollected(i, isTwice && i == 1 ? won + 68_500_000 : 0, isTwice ? ME_RunItTwice.FIRST_TIME : ME_RunItTwice.NONE, 1);
        }

        // Seats 4 and 5 are the two players listed without cards.
        history.setFoldUser(4);
        history.setFoldUser(5);
        // In the single run this is what the two winners collect: 68,500,000 + 12,000,000.
        history.setPotInfo(80_500_000);
        history.Isurance_SetInfo(isTwice ? 0 : 2_400_000);
        // Closes the record, so all names, cards and winnings have to be set before it.
        history.EndGame();
        history.SetActive(true);
    }
}

internal sealed class LastHandSample() : HistorySample("LastHand", isTwice: false);

internal sealed class LastHandTwiceSample() : HistorySample("LastHandTwice", isTwice: true);

internal sealed class MenuSample() : SidePanelSample(nameof(MenuPopup))
{
    public override void Fill(App app, SceneObject built)
    {
        var menu = built.Get<MenuPopup>()!;
        menu.EvtNextHand_ShowButton(true);
        menu.SetActive(true);
    }
}

internal abstract class RulesSample(string template, byte kind) : SidePanelSample(template)
{
    public override void Fill(App app, SceneObject built)
    {
        // Stored for all three rules samples, before the popup is shown, since the step sits in
        // the shared Fill.
        app.Preferences.SetString("FIRSTCONTACT_SIXPLUS", "true");
        var rules = built.GetBelow<GameRulePopup>()!;
        rules.setCurGameKind(kind);
        rules.SetActive(true);
    }
}

internal sealed class HoldemRulesSample() : RulesSample("RulesHoldem", MD_CLIENTTYPE_HO);

internal sealed class SixPlusRulesSample() : RulesSample("RulesSixPlus", MD_CLIENTTYPE_SHORTDECK);

internal sealed class OpenFaceRulesSample() : RulesSample("RulesOpenFace", MD_CLIENTTYPE_OFC);

internal sealed class TalkSample() : SidePanelSample(nameof(CommunityPopup))
{
    public override void Fill(App app, SceneObject built)
    {
        string[] phrases = ["Nice hand!", "Good luck!", "Thanks!", "Well played.", "One moment, please.", "I should have folded.", "See you later!"];
        // Keys the phrases from 0 to 6 by their place in the array. Assigning through the indexer
        // replaces an earlier "Hello" entry, so filling twice doesn't throw.
        app.AssignManager.getDic_BasicItem["Hello"] = phrases.Index().ToDictionary(phrase => phrase.Index, phrase => phrase.Item);
        built.Get<CommunityPopup>()!.SetSeat(3);
        built.Get<CommunityPopup>()!.SetActive(true);
    }
}

internal sealed class ProfileSample() : SidePanelSample(nameof(EnemyInfoPopup)), IPlayerSeat
{
    public int ServerID => 1;

    /// <summary>
    /// Created once, and VeloraNumber reads its number from here. The 205 must match the profile
    /// reply in Fill.
    /// </summary>
    public MS_SeatData Player { get; } = new MS_SeatData2 { nUserNo = 205, osNickName = "Wren", bUserLevel = 60 };

    public int VeloraNumber => Player.nUserNo;

    public bool isBlockEmoticon => true;

    public bool isBlockChat => false;

    public override void Fill(App app, SceneObject built)
    {
        var profile = built.Get<EnemyInfoPopup>()!;
        // The sample passes itself as the seat, so the popup reads the player and the block
        // settings from the properties above.
        profile.Open(this);
        ((IGameScenePart)profile).OnLobbyPacket(0, new LMSC_UserProfileRes5
        {
            nUserNo = 205, user_profile = new MS_UserProfile5 { osNickName = "Wren", bUserLevel = 60, nPlayHoldem = 12_480, bWinningRateHoldem = 23 },
        });
        built.FindAnywhere("trRoot_VLUserInfo")!.SetActive(true);
    }

    /// <summary>
    /// Does nothing, so pressing a block key leaves isBlockEmoticon true and isBlockChat false.
    /// </summary>
    public void EvtUser_SetBlock(bool isBlocked, GameManager.eBlockType kind)
    {
    }
}
