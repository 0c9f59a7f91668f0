using Skivo.Client.Table.Cards;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;

namespace Skivo.Client.Seats.Poker;

/// <summary>
/// All seats of a Hold'em, Omaha or stud table. The lists keep the server's order; only the places on the screen turn, so that
/// mine is the one in the middle in front.
/// </summary>
public sealed partial class UserSlot : TableSeats
{
    private const byte MostSeats = 9;

    [Node] private readonly SceneObject _obj5;
    [Node] private readonly SceneObject _obj6;
    [Node] private readonly SceneObject _obj9;
    [Node] private readonly SceneObject _objSeats;
    [Node] private readonly SceneObject tDeal;
    private IReadOnlyList<SceneObject> _listPos = [];

    /// <summary>What a seat is made from.</summary>
    public Template? _User { get; set; }

    /// <summary>What a free seat is made from.</summary>
    public Template? _SitButton { get; set; }

    /// <summary>The seats, by the server's numbers.</summary>
    public List<User> lUser { get; } = [];

    /// <summary>The dealer's seat.</summary>
    public byte bDealer { get; set; }

    private IEnumerable<User> Seats => lUser.Take(bMaxUser);

    /// <summary>Lays the seats out for a table. Done again it uses what there is.</summary>
    public override void InitUserSlot(byte bMaxPlayer, int iServerId)
    {
        var seats = Math.Min(bMaxPlayer, MostSeats);
        _listPos = App.GameManager.GetPosTargetObject(seats, _obj5, _obj6, _obj9).Children;
        for (var i = lUser.Count; i < seats; i++)
        {
            _SitButton!.Instantiate(_objSeats, $"SitButton_{i}");
            lUser.Add(_User!.Instantiate(_objSeats, $"User_{i}").Get<User>()!);
        }

        base.InitUserSlot(seats, iServerId);
        CardFaces.Prepare(App, SeatCards.FaceWidth);
        for (var i = 0; i < bMaxUser; i++)
        {
            lUser[i].Object.Position = lSit[i].Object.Position = _listPos[i].Position;
        }
    }

    /// <summary>Empties all seats and takes back their turn on the screen.</summary>
    public override void ResetUserSlot()
    {
        EvtUser_StageClear();
        base.ResetUserSlot();
        for (var i = 0; i < bMaxUser; i++)
        {
            lUser[i].SetClientSeat(i, bMaxUser);
        }
    }

    /// <summary>Turns the seats so that this one stands in the middle in front; -1 gives the server's own order.</summary>
    public override void EvtUser_ResetPos(int iMySeatNum)
    {
        var turn = BoxOf(iMySeatNum) == null ? 0 : App.GameManager.GetUserCenterIdx(bMaxUser) + bMaxUser - iMySeatNum;
        for (var i = 0; i < bMaxUser; i++)
        {
            var (user, place) = (lUser[i], (i + turn) % bMaxUser);
            user.SetClientSeat(place, bMaxUser);
            user.Seat.SetServerSeat(user.Seat.IsMe ? user.OwnPlace : _listPos[place].Position);
            lSit[i].SetServerSeat(_listPos[place].Position);
        }

        base.EvtUser_ResetPos(iMySeatNum);
    }

    /// <summary>The hand is over: cards, names and bets are gone.</summary>
    public void EvtUser_StageClear()
    {
        (isAllinBattle, isRunitTwice) = (false, false);
        EvtUserCard_Reset();
        Each(Seats, user => user.Clear());
    }

    /// <summary>The player changes tables: only his own seat stays.</summary>
    public void EvtUser_DeleteAllExceptMe() => Each(Boxes.Where(box => box.bServerSeatNum != bMySeat), box => box.EvtUser_Out());

    /// <summary>A new betting round.</summary>
    public void EvtUser_TableState() => Each(Seats, user => user.StateClear());

    /// <summary>Takes all cards back to the place where they are dealt from.</summary>
    public void EvtUserCard_Reset() => Each(lUser, user => user.Cards.ResetCard(tDeal));

    public void EvtUser_UpdateOptionShowRank(bool isShow) => Each(Seats, user => user.Names.ShowHandNames(isShow));

    public void EvtUser_UpdateOptionColorDeck() => Each(Seats, user => user.Cards.EvtUserCard_UpdateColorDeck());

    /// <summary>The seat of that number; null when there is none.</summary>
    public User? Seat(int seat) => BoxOf(seat) == null ? null : lUser[seat];
}
