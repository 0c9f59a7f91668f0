using Skivo.Client.Core;
using Skivo.Client.Seats.Poker;
using Skivo.Client.Table.Cards;
using Skivo.Client.Table.Chips;
using Skivo.Gallery;
using Skivo.Platform.Headless;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Protocol.GameCommon;

namespace Skivo.Client.Tests.Seats;

/// <summary>Cards, chips and seats of one table, with players on it.</summary>
public sealed class SeatTable : IDisposable
{
    public const int Server = 1, MyNumber = 100;

    /// <summary>
    /// Static, so the content folder is read once and shared by the tables of all tests.
    /// </summary>
    private static readonly Content Files = Content.FromFolder(SampleStage.FindContent());

    private readonly SampleStage _stage = new(Files);

    public SeatTable(byte seats, sbyte mySeat = -1, int players = 9, byte kind = VLDefine.MD_CLIENTTYPE_HO)
    {
        App.Stage.ThrowsFaults = true;
        App.Log.Written += (type, text) => Log.Add($"{type}: {text}");
        // Set before anybody is seated, because a seat is mine when its user number equals this
        // one.
        App.GlobalData.g_iMyUserNo = MyNumber;
        App.GameManager.AddGameInfo(Server, new TargetGameTable { _SINo = kind });
        Root = App.Stage.Instantiate("TableSheet");
        Root.Add<Owner>();
        (Slot, Chips, Board) = (Root.GetBelow<UserSlot>()!, Root.GetBelow<UserChip>()!, Root.GetBelow<TableCard>()!);
        SetUp(seats);
        // Stops at the smaller number: the default of 9 players fills a table of 6 with 6. My seat
        // must be below both, or nobody there gets my number.
        for (byte i = 0; i < seats && i < players; i++)
        {
            Seat(i, i == mySeat ? MyNumber : 200 + i);
        }

        Slot.bMySeat = Chips.bMySeat = mySeat;
        if (mySeat >= 0)
        {
            Slot.EvtUser_ResetPos(mySeat);
            Chips.EvtChip_ResetPos(mySeat);
        }
    }

    public App App => _stage.App;

    public HeadlessScreen Screen => _stage.Screen;

    public SceneObject Root { get; }

    public UserSlot Slot { get; }

    public UserChip Chips { get; }

    public TableCard Board { get; }

    public List<string> Log { get; } = [];

    /// <summary>Told when the deal is over.</summary>
    public int Unlocks => Root.Get<Owner>()!.Unlocks;

    public void SetUp(byte seats)
    {
        Slot.InitUserSlot(seats, Server);
        // Must follow InitUserSlot, which leaves the empty seats not yet on offer.
        Slot.ResetUserSlot();
        Chips.InitChips(seats, Server);
        Board.InitTableCard(Server);
    }

    /// <summary>
    /// Can be called again for a taken seat to replace its player, for instance to give another
    /// level.
    /// </summary>
    public void Seat(byte seat, int user, uint state = VLDefine.MD_ST_SITPLAY, byte level = 25) => Slot.EvtUser(seat, new MS_SeatData2
    {
        nUserNo = user, osNickName = $"Player {seat}", bUserLevel = level, n64Account = 50_000_000, dwSeatState = state, szCountry = "SE", bSiteKey = 166,
    });

    /// <summary>The shown text of a label, empty while it can't be seen.</summary>
    public static string Text(SceneObject below, string name) =>
        below.FindAnywhere(name) is { IsActive: true, Widget: { Alpha: > 0 } widget } ? widget switch { Label label => label.Text, Pill pill => pill.Text, _ => "" } : "";

    /// <summary>The stack of a seat's bet.</summary>
    public Chip Bet(int seat) => Chips.Object.AllBelow<Chip>().Single(chip => chip.Object.Name == $"BetChip{seat}");

    public void Dispose() => _stage.Dispose();

    /// <summary>Stands for the table that owns the seats.</summary>
    private sealed class Owner : Component
    {
        public int Unlocks { get; private set; }

        /// <summary>
        /// Called when the last card of a deal is out, or at once when there is none; counting
        /// shows a lock given back twice.
        /// </summary>
        public void OnPacketUnLock() => Unlocks++;
    }
}
