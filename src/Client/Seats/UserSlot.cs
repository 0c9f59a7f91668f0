using Skivo.Client.Core;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Protocol.GameCommon;

namespace Skivo.Client.Seats;

/// <summary>
/// All seats of a Hold'em, Omaha or stud table, counted as the server counts them. It knows where they stand on the screen,
/// and is the one place through which the table's handlers reach a seat: a number that is no seat is left alone.
/// </summary>
public sealed partial class UserSlot : AppComponent
{
    private const int MostSeats = 9;

    [Node] private readonly SceneObject _obj5;
    [Node] private readonly SceneObject _obj6;
    [Node] private readonly SceneObject _obj9;
    [Node] private readonly SceneObject _objSeats;
    [Node] private readonly SceneObject tDeal;
    private readonly List<SceneObject> _listPos = [];
    private byte _bMaxUser;
    private int _iServerId;

    /// <summary>What a seat is made from.</summary>
    public Template? _User { get; set; }

    /// <summary>What a free seat is made from.</summary>
    public Template? _SitButton { get; set; }

    /// <summary>The seats, by the server's numbers.</summary>
    public List<User> lUser { get; } = [];

    /// <summary>The free seats, by the server's numbers.</summary>
    public List<SitButton> lSit { get; } = [];

    /// <summary>My seat, -1 for none.</summary>
    public sbyte bMySeat { get; set; } = -1;

    /// <summary>The dealer's seat.</summary>
    public byte bDealer { get; set; }

    /// <summary>The table's game kind.</summary>
    public byte GameKind { get; private set; }

    /// <summary>How many seats the table has.</summary>
    public byte bMaxUser => _bMaxUser;

    public int ServerID
    {
        get => _iServerId;
        set
        {
            _iServerId = value;
            GameKind = App.GameManager.FindGameInfo(value)?._SINo ?? 0;
        }
    }

    private IEnumerable<User> Seats => lUser.Take(_bMaxUser);

    private IEnumerable<User> Taken => Seats.Where(user => user.IsTaken);

    private bool IsTournament => Define.BITGAMETOURNA(GameKind);

    /// <summary>The user number of the seat's player, 0 for a free one.</summary>
    public int getUserNo(byte bSeat) => Seat(bSeat)?.USN ?? 0;

    public string getEvtUserName(byte bSeat) => Seat(bSeat)?.getEvtUserName ?? "";

    /// <summary>Whether the player takes part in the hand.</summary>
    public bool EvtUser_GetPlaying(byte bSeat) => Seat(bSeat)?.IsPlaying ?? false;

    /// <summary>How many players are still in the hand.</summary>
    public byte EvtUser_GetPlayActiveCount() => (byte)Seats.Count(user => user is { IsPlaying: true, IsFold: false });

    /// <summary>How many seats are taken.</summary>
    public byte EvtUser_GetUserCnt() => (byte)Taken.Count();

    /// <summary>Seats a player.</summary>
    public void EvtUser(byte bSeat, MS_SeatData2 sData) => Seat(bSeat, user => Fill(bSeat, user, () => user.EvtUser(sData)));

    /// <summary>Seats a Quarmel player.</summary>
    public void EvtUser(byte bSeat, MS_SeatDataQM sData) => Seat(bSeat, user => Fill(bSeat, user, () => user.EvtUser(sData)));

    /// <summary>A player was given a seat that he has not paid for yet.</summary>
    public void EvtUser_SeatDown(byte cSeat)
    {
        // I see myself sitting down; others see a seat that is taken.
        if (!IsTournament && Seat(cSeat) is { IsMe: false } user)
        {
            user.EvtUser_ShowAndHide(false);
            lSit[cSeat].ShowReservation();
        }
    }

    /// <summary>A player stood up; when it was me, all seats go back to the server's order.</summary>
    public void EvtUser_OutUser(sbyte bSeat)
    {
        if (Seat((byte)bSeat) is not { } user)
        {
            return;
        }

        user.EvtUser_Out();
        var wasMine = bSeat == bMySeat;
        if (wasMine)
        {
            EvtUser_ResetPos(App.GameManager.GetUserCenterIdx(_bMaxUser));
        }

        CheckSitButton(wasMine ? (sbyte)-1 : bMySeat);
    }

    /// <summary>Marks who takes part in the hand, one bit a seat.</summary>
    public void EvtUser_SetPlayUser(long lFlag)
    {
        foreach (var user in Taken)
        {
            user.IsPlaying = (lFlag >> user.bServerSeatNum & 1) != 0;
            user.UpdateState();
        }
    }

    /// <summary>The hand is over: cards, names and bets are gone.</summary>
    public void EvtUser_StageClear()
    {
        (isAllinBattle, isRunitTwice) = (false, false);
        foreach (var user in Seats)
        {
            user.ResetCard(tDeal);
            user.Clear();
        }
    }

    /// <summary>The player changes tables: only his own seat stays.</summary>
    public void EvtUser_DeleteAllExceptMe()
    {
        foreach (var user in Seats)
        {
            user.ResetCard(tDeal);
            user.Clear();
            if (user.bServerSeatNum != bMySeat)
            {
                user.EvtUser_Out();
            }
        }
    }

    /// <summary>A new betting round.</summary>
    public void EvtUser_TableState() => Each(Seats, user => user.StateClear());

    public void EvtUserCard_Reset() => Each(Seats, user => user.ResetCard(tDeal));

    /// <summary>Takes all chat away.</summary>
    public void EvtUser_ChatBubbleRemove() => Each(lUser, user => user.DropBubble());

    public void EvtUser_UpdateOptionShowRank(bool isShow) => Each(Taken, user => user.ShowHandNames(isShow));

    public void EvtUser_UpdateOptionColorDeck() => Each(Taken, user => user.EvtUserCard_UpdateColorDeck());

    public void EvtUser_UpdtateVoiceChat(bool isEnable) => Each(Taken, user => user.EvtUser_VoiceChatEnable(isEnable));

    /// <summary>The seat of that number; null, with a log line unless nobody is meant, when there is none.</summary>
    public User? Seat(byte seat)
    {
        if (seat < _bMaxUser)
        {
            return lUser[seat];
        }

        if (seat != byte.MaxValue)
        {
            Log.Warning($"UserSlot: there is no seat {seat}");
        }

        return null;
    }

    private void Seat(byte seat, Action<User> act)
    {
        if (Seat(seat) is { } user)
        {
            act(user);
        }
    }

    private void Seat(sbyte seat, Action<User> act) => Seat((byte)seat, act);

    private static void Each(IEnumerable<User> seats, Action<User> act)
    {
        foreach (var user in seats)
        {
            act(user);
        }
    }

    private void Fill(byte seat, User user, Action fill)
    {
        user.EvtUser_ShowAndHide(true);
        lSit[seat].Hide();
        fill();
    }

    // The table above hears of it.
    private void TellTable(string message, object? argument = null)
    {
        for (var at = Object.Parent; at != null && !at.Send(message, argument); at = at.Parent)
        {
        }
    }
}
