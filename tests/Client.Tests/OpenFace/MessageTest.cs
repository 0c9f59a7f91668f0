/*
 * Gives tests an open-face table that is fed with messages written by hand and keeps what it
 * sends. Build makes the table, and Open also tells it the options and a snapshot with me in a
 * seat. After that a test calls Tell, looks at the scene or the seats, and takes the replies one
 * by one from Sent. Game is null until Build has run, so the properties that read it can be used
 * only afterwards.
 */
using Skivo.Client.Core;
using Skivo.Client.Games.OpenFace;
using Skivo.Client.Tests.Table;
using Skivo.Platform.Headless;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Ofc;
using static Skivo.Client.Tests.OpenFace.Written;
using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.Client.Tests.OpenFace;

/// <summary>An open-face table without a house: the test writes every message itself.</summary>
public abstract class MessageTest : IDisposable
{
    protected const int Me = 100, Hand = OFCBoard.Hand;

    private const int Server = 2;

    private readonly TableStage _stage = new();

    protected OFCGame Game { get; private set; } = null!;

    protected App App => _stage.App;

    protected HeadlessScreen Screen => _stage.Screen;

    /// <summary>What the table has sent since it was opened, or since <see cref="Take"/>.</summary>
    protected List<ZN_PK_HEADER> Sent { get; } = [];

    protected UserManager Seats => (UserManager)Game.Players;

    protected OFCUser Mine => Seats.Mine!;

    /// <summary>The texts of the placement keys that are shown.</summary>
    protected string Keys => Game.Object.FindAnywhere("_objBar")! is { IsActive: true } bar ? bar.Read() : "";

    /// <summary>
    /// A card view knows its picture, not its number, so the number is found by comparing file
    /// names over the 52 cards. A card lying face down matches none, and First would throw.
    /// </summary>
    protected string PutAside => Text(Game.Object.FindAnywhere("_goThrowAway")!.AllBelow<Client.Table.Cards.CardView>()
        .Select(view => (byte)Enumerable.Range(1, 52).First(card => App.GameManager.GetCardFileName(card, false) == view.Picture)));

    public void Dispose()
    {
        // An error logged by the stage fails the test, even if its own checks have passed.
        Assert.Empty(_stage.Errors);
        _stage.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>
    /// Number zero stands for an empty seat, which has no seated state.
    /// </summary>
    protected static MS_SeatData2 Player(int number) => new() { nUserNo = number, n64Account = 400_000, dwSeatState = number == 0 ? 0 : MD_ST_SITDOWN };

    protected static MPSC_OFC_TableOption Option(byte seats = 3) => new() { bMaxPlayer = seats, n64SeedMoney = 4_000, wSelectTime = 30, bRebuyPercent = 80 };

    /// <summary>
    /// With me in seat 1 the three players are numbered 200, 100 and 202.
    /// </summary>
    protected static MPSC_OFC_TableInfo Snapshot(sbyte mySeat) => new()
    {
        cSeat = mySeat,
        wTime = [30, 30, 30],
        rSeatData = [.. Enumerable.Range(0, 3).Select(seat => Player(seat == mySeat ? Me : 200 + seat))],
    };

    /// <summary>
    /// A board has 13 places, and zeros fill those not written. Two cards are followed by eleven
    /// zeros; more than thirteen cards would throw.
    /// </summary>
    protected static ZGS_OFCBCard Board(string cards, byte state = 0) => new() { bHandState = state, bCard = [.. Parse(cards), .. new byte[13 - Parse(cards).Length]] };

    protected static MPSC_OFC_MakingHandReq Deal(sbyte seat, string cards, uint id = 1, short seconds = 30) =>
        new() { dwActionId = id, cSeat = seat, wTime = seconds, rHCard = new() { bCount = (byte)Parse(cards).Length, bCard = Parse(cards) } };

    protected static MPSC_OFC_MakingHandInfo Placed(sbyte seat, string board, ushort seconds = 20, byte state = 0) =>
        new() { cSeat = seat, wRemainTime = seconds, rBCard = Board(board, state) };

    protected static ZGS_OFCHCardPos Positions(params byte[] positions) => new() { bCount = (byte)positions.Length, bPos = positions };

    protected void Build(byte kind = MD_CLIENTTYPE_OFC)
    {
        var table = new TargetGameTable { _SINo = kind, _iTableNo = 1204, _GSNo = 5 };
        // The listener and my number are set before the table is made, so that messages sent while
        // it starts are caught and it can tell which seat is mine.
        App.NetworkManager.Sending += (_, message) => Sent.Add(message);
        App.GlobalData.g_iMyUserNo = Me;
        App.GameManager.AddGameInfo(Server, table);
        Game = App.Stage.Instantiate<OFCGame>("OFCTable");
        Game.SetGameInfo(Server, table);
    }

    /// <summary>A table of three at which I have a seat.</summary>
    protected void Open(sbyte mySeat = 1, byte kind = MD_CLIENTTYPE_OFC)
    {
        Build(kind);
        Tell(Option(), Snapshot(mySeat));
        // Whatever the table sent while opening is forgotten, so a test starts with an empty list.
        Sent.Clear();
    }

    /// <summary>Runs until the table has shown all of them, and its cards lie still.</summary>
    protected void Tell(params ZN_PK_HEADER[] messages)
    {
        Array.ForEach(messages, Game.PushPacket);
        // Waits for 24 frames in a row without the lock. One locked frame starts the count again,
        // so a message that sets off another delay is waited for as well.
        for (var idle = 0; idle < 24; idle = Game.NetworkLock ? 0 : idle + 1)
        {
            Screen.Run();
        }
    }

    /// <summary>Takes the oldest message that the table has sent.</summary>
    protected T Take<T>()
    {
        // The type must match exactly. With nothing sent the value is null and the check fails;
        // the list is shortened only after it has passed.
        var message = Assert.IsType<T>(Sent.FirstOrDefault());
        Sent.RemoveAt(0);
        return message;
    }

    protected bool IsShown(string name) => Game.Object.FindAnywhere(name)!.IsActive;
}
