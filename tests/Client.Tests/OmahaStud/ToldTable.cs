using Skivo.Client.Core;
using Skivo.Client.Games.Betting;
using Skivo.Client.Seats.Poker;
using Skivo.Client.Tests.Seats;
using Skivo.Client.Tests.Table;
using Skivo.Platform.Headless;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;

namespace Skivo.Client.Tests.OmahaStud;

/// <summary>A table without a house: it is told messages that are written out by hand, so that no mistake is shared by both sides.</summary>
public abstract class ToldTable : IDisposable
{
    protected const int Server = 2, MySeat = 1, Rival = 3;
    protected const byte Back = 128;

    private const int MyNumber = 100;

    private readonly TableStage _stage = new();
    private readonly List<ZN_PK_HEADER> _sent = [];

    protected ToldTable(string template, byte kind)
    {
        var table = new TargetGameTable { _SINo = kind, _iTableNo = 1204, _GSNo = 5 };
        App.NetworkManager.Sending += (server, message) => _sent.AddRange(server == Server ? [message] : []);
        App.GlobalData.g_iMyUserNo = MyNumber;
        App.GameManager.AddGameInfo(Server, table);
        Game = App.Stage.Instantiate<BettingGame>(template);
        Game.SetGameInfo(Server, table);
    }

    protected App App => _stage.App;

    protected HeadlessScreen Screen => _stage.Screen;

    protected BettingGame Game { get; }

    public void Dispose()
    {
        // A best hand is reported to a web service that is not there.
        Assert.DoesNotContain(_stage.Errors, error => !error.StartsWith("DownManager", StringComparison.Ordinal));
        _stage.Dispose();
        GC.SuppressFinalize(this);
    }

    protected static byte[] Parse(string cards) => cards.Length == 0 ? [] : TableTest.Parse(cards);

    protected static T Record<T>(params byte[] cards) where T : CardsRecord, new()
    {
        var record = new T { bCount = (byte)cards.Length };
        cards.CopyTo(record.bCard, 0);
        return record;
    }

    /// <summary>Seats me and a rival, both in the hand.</summary>
    protected static void Seat(MS_SeatData2[] seats)
    {
        foreach (var seat in (int[])[MySeat, Rival])
        {
            seats[seat] = new MS_SeatData2
            {
                nUserNo = seat == MySeat ? MyNumber : 200, n64Account = 100_000, dwSeatState = VLDefine.MD_ST_SITDOWN | VLDefine.MD_ST_SITPLAY,
            };
        }
    }

    protected User SeatOf(int seat) => Game.Object.GetBelow<UserSlot>()!.lUser[seat];

    protected string TextAt(int seat, string name) => SeatTable.Text(SeatOf(seat).Object, name);

    protected bool IsShown(string name) => Game.Object.FindAnywhere(name)!.IsActive;

    protected IEnumerable<T> Sent<T>() => _sent.OfType<T>();

    /// <summary>Runs until the table has taken them all and what they have set off is at rest.</summary>
    protected void Tell(params ZN_PK_HEADER[] messages)
    {
        Array.ForEach(messages, message => TimeOf(message));
        Screen.Run(0.6);
    }

    /// <summary>For how many seconds a message holds up the next one.</summary>
    protected double TimeOf(ZN_PK_HEADER message)
    {
        var start = App.Stage.Now;
        Game.PushPacket(message);
        do
        {
            Screen.Run(1.0 / 60);
        }
        while (Game.NetworkLock);

        return App.Stage.Now - start;
    }
}
