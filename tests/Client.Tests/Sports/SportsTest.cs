using System.Collections.Concurrent;
using Skivo.Client.Events.Sports;
using Skivo.Client.Lobby;
using Skivo.Client.Net;
using Skivo.Client.Tests.Lobby;
using Skivo.House;
using Skivo.House.Sports;
using Skivo.Platform.Scene;
using Skivo.Platform.Widgets;
using Skivo.Protocol;
using Skivo.Protocol.Lobby;
using static Skivo.Protocol.Lobby.VLDefineMC;

namespace Skivo.Client.Tests.Sports;

/// <summary>A player in a house whose matches are those of the test.</summary>
public abstract class SportsTest : LobbyTest
{
    private readonly ConcurrentQueue<ZN_PK_HEADER> _requests = [];

    protected override HouseOptions Options => base.Options with { Tables = 12 };

    protected SportsBook Book => House.Sports;

    /// <summary>Answers requests in the house's place, where it has an answer.</summary>
    protected Func<ZN_PK_HEADER, ZN_PK_HEADER[]?> Answer { get; set; } = _ => null;

    protected SportsTab Tab => App.Stage.Root.GetBelow<SportsTab>()!;

    protected int[] Listed => [.. Tab.Object.GetBelow<SportsList>()?.Rows.Select(row => row.Get<itemSportsMatch>()!.EventNo) ?? []];

    /// <summary>Side, odds, stake and winnings in the panel.</summary>
    protected string Panel => BetIn(Tab.Object.GetBelow<SportsInfo>()!.Object);

    protected bool CanBuy => Find("_btnPuchase")!.Get<Button>()!.IsEnabled;

    public override async ValueTask InitializeAsync()
    {
        await base.InitializeAsync();
        FrameTime = 0.05;
        Book.Clear();
        House.VeloraLobby.Line.Answer = request =>
        {
            _requests.Enqueue(request);
            return Answer(request);
        };
    }

    protected static string BetIn(SceneObject screen) =>
        string.Join(" | ", screen.AllBelow<Label>().Where(label => label.Object.Name is "_lblPick" or "_lblOdds" or "_lblStake" or "_lblPossible").Select(label => label.Text));

    protected static string[] TextsIn(SceneObject shown) =>
        [.. shown.AllBelow<Widget>().Select(widget => widget switch { Label label => label.Text, Pill pill => pill.Text, _ => "" }).Where(text => text.Length > 0)];

    protected T[] Sent<T>() => [.. _requests.OfType<T>()];

    /// <summary>A match of "Home 1" and "Away 1", with the odds 1.85, 4.20 and 3.50 for a draw.</summary>
    protected Match Announce(int name, eSportEvent_State state = eSportEvent_State.eES_Purchased, double minutes = 60)
    {
        var match = Book.Announce("League", $"Home {name}", $"Away {name}", Clock.GetUtcNow().AddMinutes(minutes), [185, 420, 350]);
        Book.SetState(match, state);
        return match;
    }

    protected SceneObject Row(int number) => Tab.Object.AllBelow<itemSportsMatch>().Single(row => row.EventNo == number).Object;

    protected Button Key(int number, string name) => Row(number).AllBelow<Button>().Single(key => key.Object.Name == name);

    protected async Task OpenTabAsync()
    {
        await ClickAsync("btn_SportsBook");
        await UntilAsync(() => App.PopupManager.LoadingCount == 0, "the end of the wait");
        await RunAsync(1.6);
    }

    protected Task PickAsync(Match match, string key = "btn_Home") => ClickAsync(Key(match.Number, key).Object);

    /// <summary>Clicks one of several keys of a name.</summary>
    protected async Task ClickAsync(SceneObject key)
    {
        await RunAsync(0.4);
        Screen.Point(key);
        App.Stage.Input.PressPointer();
        App.Stage.Input.ReleasePointer();
        await HearAsync();
    }

    protected async Task BuyAsync()
    {
        var before = Sent<LMCS_SportsPurchaseReq>().Length;
        await ClickAsync("_btnPuchase");
        await ClickAsync("_btnOk");
        await UntilAsync(() => Sent<LMCS_SportsPurchaseReq>().Length > before, "the bet");
        await HearAsync();
    }

    /// <summary>Hands a message to the lobby, with no frame before or after it.</summary>
    protected void TakeAtOnce(ZN_PK_HEADER message) => App.Stage.Root.GetBelow<LobbyScene>()!.OnPacket(new PacketPackage(0, message));

    /// <summary>Waits until the client has taken all that the house has sent: a word about the account is sent after it.</summary>
    protected async Task HearAsync()
    {
        await RunAsync(FrameTime);
        Player.Change();
        await UntilAsync(() => App.GlobalData._iAccountSeqNo == Player.Balance.Sequence, "the house's last word");
    }
}
