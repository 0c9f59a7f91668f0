/*
 * Gives the store tests a client in the lobby of a small house with offers, and helpers that read
 * both sides: what the client shows, what it has recorded, and what the house holds. The house's
 * balance can change before the client hears of it, so the helpers poll until both agree, and a
 * test compares amounts only after that. FaultOf turns the names in Failures into faults that a
 * test sets on the web script.
 */
using System.Globalization;
using Skivo.Client.Shell;
using Skivo.Client.Tests.Holdem;
using Skivo.House;
using Skivo.House.Web;
using Skivo.Platform.Widgets;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Tests.Store;

/// <summary>A player in the lobby of a small house that runs offers.</summary>
public abstract class StoreTest : HoldemTest
{
    /// <summary>The ways in which an answer is of no use.</summary>
    public static TheoryData<string> Failures => ["missing", "silent", "unreadable", "refused"];

    protected override HouseOptions Options => base.Options with { Tables = 24, HasProgramme = false };

    protected string[] Popups => PopupsOf(App);

    protected MS_DBLoginInfo4 Known => App.DataHelper.Find<MS_DBLoginInfo4>()!;

    /// <summary>
    /// A SetPopUp box goes by its message and other popups by their object's name, so that two
    /// boxes with different questions can be told apart.
    /// </summary>
    public static string[] PopupsOf(App app) => [.. app.PopupManager.OpenPopups<PopupBase>().Select(popup => popup is SetPopUp box ? box.Request.txtMsg : popup.Object.Name)];

    /// <summary>
    /// Any other name, even a misspelt one, gives the well-formed answer with code 5.
    /// </summary>
    public static Fault FaultOf(string failure) => failure switch
    {
        "missing" => Fault.Refusing,
        "silent" => Fault.Silent,
        "unreadable" => Fault.Broken,
        _ => Fault.Saying("""{"ReturnCode":5,"ResultCode":5,"Result":5}"""),
    };

    /// <summary>The digits of a text.</summary>
    public static long NumberIn(string text) => long.Parse(string.Concat(text.Where(char.IsAsciiDigit)), CultureInfo.InvariantCulture);

    public override async ValueTask InitializeAsync()
    {
        // Set before the base initializes, so that its first frames already use this step.
        FrameTime = 0.05;
        await base.InitializeAsync();
    }

    protected override Settings Change(Settings settings) => settings with { Offers = true };

    protected string Shown(string label) => ((Label)Find(label)!.Widget!).Text;

    protected int Asked(string part) => Web.Log.Requests.Count(request => $"{request}".Contains(part, StringComparison.OrdinalIgnoreCase));

    /// <summary>
    /// The order of the popups counts, and a call without names waits until none is open.
    /// </summary>
    protected Task SeePopupsAsync(params string[] popups) =>
        UntilAsync(() => Popups.SequenceEqual(popups) && App.PopupManager.LoadingCount == 0, string.Join(" under ", popups.DefaultIfEmpty("no popup")));

    /// <summary>Answers the question whether to pay, and waits until the client knows the house's new balance.</summary>
    protected async Task PayAsync()
    {
        // Counted before the click, so that an earlier purchase can't end the wait.
        var purchases = Player.Purchases.Count;
        await ClickAsync("Pay");
        await UntilAsync(() => Player.Purchases.Count > purchases && App.PopupManager.LoadingCount == 0, "the purchase");
        await KnowBalanceAsync();
    }

    /// <summary>Waits until the client knows the house's balance.</summary>
    protected Task KnowBalanceAsync() =>
        UntilAsync(() => (Known.n64TotalAccount, Known.n64Diamond) == (Player.Balance.Chips, Player.Balance.Diamonds), "the new balance");

    protected async Task LoseAllChipsAsync()
    {
        Assert.True(Player.Change(chips: -Player.Balance.Chips));
        await UntilAsync(() => Known.n64TotalAccount == 0, "the empty account");
    }
}
