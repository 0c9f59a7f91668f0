/*
 * Sets up one betting bar on a headless screen for the tests of this folder and records what it
 * sends. The constructor registers a table, makes it the active one and creates the bar in seat 0.
 * Tests then drive the bar through its events or through Ask, act on Screen, and look at Keys and
 * Answers. Messages collects everything sent until Take or the test itself clears it.
 */
using Skivo.Client.Core;
using Skivo.Client.Seats.Betting;
using Skivo.Client.Tests.Table;
using Skivo.Platform.Headless;
using Skivo.Platform.Widgets;
using Skivo.Platform.Widgets.Toggles;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.Client.Tests.Betting;

/// <summary>The betting bar alone on the screen, and what it sends.</summary>
internal sealed class BarStage : IDisposable
{
    public const int Server = 1;

    private readonly TableStage _stage = new();

    public BarStage(int kind = MD_CLIENTTYPE_HO)
    {
        // Subscribed before the bar exists, so that nothing it sends from its first moment on is
        // missed.
        App.NetworkManager.Sending += (_, message) => Messages.Add(message);
        App.GameManager.AddGameInfo(Server, new TargetGameTable { _SINo = (byte)kind, _iTableNo = 1204, _GSNo = 5 });
        // The bar takes keyboard input only while its own table is the active one.
        App.GameManager.ActiveServerID = Server;
        // The big blind of 100,000 set below is also the step by which the wheel and the arrow
        // keys change a raise.
        Bar = App.Stage.Instantiate<EventBetButtonController>("BettingBar");
        (Bar.ServerID, Bar.IsRunItTwicePossible, Bar.lBBlind, Bar.bMySeat) = (Server, true, 100_000, 0);
        Screen.Run(1);
    }

    public App App => _stage.App;

    public HeadlessScreen Screen => _stage.Screen;

    public EventBetButtonController Bar { get; }

    public List<ZN_PK_HEADER> Messages { get; } = [];

    /// <summary>The answers sent since the last look: flags, amount, number of the offer.</summary>
    public List<(uint, long, uint)> Answers => [.. Take<SelectAnswer>().Select(answer => (answer.dwBtnFlags, answer.n64Bet, answer.dwTableActionID))];

    /// <summary>The texts of all keys that can be seen, with what is written on them.</summary>
    public string Keys => string.Join(' ', Bar.Object.AllBelow<TextControl>().Where(key => key is not Switch).SelectMany(key =>
        (string[])[key.Text, key.SecondLine, .. key.Object.AllBelow<Label>().Select(label => label.Text)]).Where(text => text.Length > 0));

    /// <summary>
    /// Returns the messages of one type but clears the whole list, so messages of other types are
    /// lost with it. Answers reads through this method, hence a second look finds only what was
    /// sent since.
    /// </summary>
    public IEnumerable<T> Take<T>()
        where T : ZN_PK_HEADER
    {
        var taken = Messages.OfType<T>().ToList();
        Messages.Clear();
        return taken;
    }

    /// <summary>It is my turn: amounts in thousands.</summary>
    public void Ask(uint flags, long call = 200, long raise = 400, long most = 10_000, long[]? quick = null, uint number = 7, long? stack = null)
    {
        // An amount of 0 means that there is no such quick bet.
        quick ??= [0, 0, 0];
        Bar.EvtBettingBtnSelect(new ZGS_SELECT
        {
            dwBtnFlags = flags, n64Bet = call * 1000, n64Raise = raise * 1000, n64MaxRaise = most * 1000,
            n64LowPot = quick[0] * 1000, n64MiddlePot = quick[1] * 1000, n64HighPot = quick[2] * 1000,
        });
        // The offer is set first, then the turn is opened for seat 0 with the stack and the number
        // that the answer must repeat. Without a given stack it equals the largest raise, so
        // nothing stays behind.
        Bar.EvtBettingBtn(0, (stack ?? most) * 1000, number);
        Screen.Run(0.5);
    }

    public void Dispose() => _stage.Dispose();
}
