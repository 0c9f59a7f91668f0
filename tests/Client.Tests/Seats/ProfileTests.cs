/*
 * Opens the profile popup for players at a seat and checks what it reveals, blocks and changes.
 * Two answers meet there: the lobby packet with the profile, which Answer hands over directly, and
 * the web service's reply on whether the profile is public, which arrives later. The tests
 * therefore wait with UntilAsync or RunAsync before they look. Seat plays the part of the table's
 * seat and records the blocks it is told.
 */
using Skivo.Client.Core;
using Skivo.Client.Seats.Profile;
using Skivo.Client.Table;
using Skivo.Client.Tests.Web;
using Skivo.House.Accounts;
using Skivo.House.Web;
using Skivo.Platform.Widgets;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Tests.Seats;

/// <summary>Other players' profiles, with a web service that knows them.</summary>
public sealed class ProfileTests : WebClientTest
{
    protected override bool HasContent => true;

    /// <summary>
    /// Instantiated at first use and then kept, so all steps of a test work on the same popup.
    /// </summary>
    private EnemyInfoPopup Popup => field ??= App.Stage.Instantiate<EnemyInfoPopup>("EnemyInfoPopup");

    private bool AreStatisticsShown => Popup.Object.FindAnywhere("trRoot_VLUserInfo")!.IsActive;

    private bool IsPrivate => Popup.Object.FindAnywhere("spr_block")!.IsActive;

    [Fact]
    public async Task Statistics_of_a_private_player_stay_hidden_whatever_comes_for_another()
    {
        var (open, closed) = (Accounts.Invented.ElementAt(1), Accounts.Invented.ElementAt(2));
        (open.IsProfileOpen, closed.IsProfileOpen) = (true, false);

        Open(open);
        Answer(open);
        // The lobby's answer alone must not uncover anything; that waits for the web service.
        Assert.False(AreStatisticsShown);
        await UntilAsync(() => AreStatisticsShown);

        // The answers for the first player come after the second one is shown.
        Open(closed);
        Answer(open);
        Answer(closed);
        await UntilAsync(() => IsPrivate);
        // The awaited cover could still be lifted by a late reply for the first player, so another
        // second passes before the final check.
        await RunAsync(1);
        Assert.Equal((false, true), (AreStatisticsShown, IsPrivate));
    }

    [Theory]
    [InlineData(null)]
    [InlineData("{}")]
    [InlineData("{\"ReturnCode\":3}")]
    [InlineData("{\"ReturnCode\":0,\"UserList\":[]}")]
    public async Task Statistics_stay_covered_when_nobody_says_that_they_are_public(string? answer)
    {
        // Null makes the service refuse the call. The others are replies without a code, with a
        // code other than 0, and with code 0 but no user in the list; none of them says that the
        // profile is public.
        House.Script.On("api_UserListInfo_get", answer == null ? Fault.Refusing : Fault.Saying(answer));
        var player = Accounts.Invented.ElementAt(1);
        Open(player);
        Answer(player);
        await UntilAsync(() => IsPrivate);
        Assert.False(AreStatisticsShown);
    }

    [Fact]
    public void A_Quarmel_player_has_the_cover_in_place_of_statistics_and_gets_no_messages()
    {
        // The number belongs to an account here too, so looking it up would find the wrong person.
        // The cover must be there straight after Open, without waiting for any reply.
        Popup.Open(new Seat(Accounts.Invented.First().Number, server: 7));
        Assert.Equal((false, true), (AreStatisticsShown, IsPrivate));

        // Nor can he be a friend: his number is somebody else's in this family.
        Assert.False(Popup.Object.FindAnywhere("btnMessage")!.IsActive || Popup.Object.FindAnywhere("btnFriend")!.IsActive);
    }

    [Fact]
    public async Task A_click_beside_the_profile_closes_it_and_what_is_blocked_stays_off_at_the_seat()
    {
        var seat = Open(Accounts.Invented.ElementAt(1));
        await RunAsync(1);
        Screen.Click("btnCutOutChat");
        // A block has to arrive in two places: at the seat, which was told once, and in
        // GameManager, which keeps it by user number.
        Assert.Equal([(true, GameManager.eBlockType.Chat)], seat.Blocks);
        Assert.True(App.GameManager.isBlockUser(seat.Player.nUserNo, GameManager.eBlockType.Chat));
        Screen.Click("collider");
        await RunAsync(1);
        Assert.False(Popup.Object.FindAnywhere("container")!.IsActive);
    }

    [Fact]
    public async Task A_player_becomes_a_friend_and_ceases_to_be_one()
    {
        Accounts.Create(new SignUp("mika1", "secret", "Mika"), out _);
        Accounts.LogIn("mika1", "secret", out var me, out var token);
        var other = Accounts.Invented.ElementAt(1);
        // Takes the other player off the list first, so that the friendship below can come from
        // nothing but the click.
        me!.Friends.Remove(other.Number);
        // The client needs my number and login token, as after a real login, for the service to
        // know whose list to change.
        App.DataHelper.Overwrite(new MS_DBLoginInfo4 { nUserNo = me.Number, szLoginToken = token });
        Open(other);
        await RunAsync(1);
        Screen.Click("btnFriend");
        // The client's own list is awaited first, then the service's list is checked; both must
        // have the new friend.
        await UntilAsync(() => App.LobbyManager.FindBuddy(other.Number) != null);
        Assert.Contains(other.Number, me.Friends);
        App.Stage.Input.CloseTop();
        await RunAsync(1);

        // An entry may be missing here although the service has it.
        Screen.Click("btnFriend");
        // Emptied after the click, while the removal is under way: the service must still be
        // asked, and the message must still find the name, which the seat has as well.
        App.LobbyManager.listBuddy.Clear();
        await UntilAsync(() => !me.Friends.Contains(other.Number));
        await UntilAsync(() => App.Stage.Root.AllBelow<Label>().Any(label => label.Text == "Wren is no longer on your friends list."));
        // Holds for each line: one that mentions userLoginToken must have *** in it, and the token
        // itself may appear in none.
        Assert.DoesNotContain(Lines, line => line.Text.Contains("userLoginToken") && !line.Text.Contains("***") || line.Text.Contains(token));
    }

    private Seat Open(Account player)
    {
        var seat = new Seat(player.Number);
        Popup.Open(seat);
        return seat;
    }

    private void Answer(Account player) =>
        ((IGameScenePart)Popup).OnLobbyPacket(0, new LMSC_UserProfileRes5 { nUserNo = player.Number, user_profile = new MS_UserProfile5 { bUserLevel = 20 } });

    /// <summary>
    /// Keeps the blocks in the order they came; its two block flags stay false whatever it is told.
    /// </summary>
    private sealed class Seat(int number, int server = 1) : IPlayerSeat
    {
        public List<(bool, GameManager.eBlockType)> Blocks { get; } = [];

        public int ServerID => server;

        public MS_SeatData Player { get; } = new MS_SeatData2 { nUserNo = number, osNickName = "Wren", bUserLevel = 20 };

        public int VeloraNumber => number;

        public bool isBlockEmoticon => false;

        public bool isBlockChat => false;

        public void EvtUser_SetBlock(bool isBlocked, GameManager.eBlockType kind) => Blocks.Add((isBlocked, kind));
    }
}
