using Skivo.Cards;
using Skivo.Client.Seats;
using Skivo.Platform.Motions;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Protocol.Ofc;
using static Skivo.Client.Games.OpenFace.OFCBoardNotes;

namespace Skivo.Client.Games.OpenFace;

/// <summary>The seats of an open-face table: where they are drawn, the dealer's button, and the count at the end of a hand.</summary>
public sealed class UserManager : TableSeats
{
    private const short NotCompared = -10_000;
    private const float DealerTime = 0.5f, PairTime = 2.5f, ScoopTime = 0.6f, MoneyTime = 2;

    [Node] private readonly OFCUser[] _arrUserData;
    [Node] private readonly SceneObject _objDealer;
    [Node] private readonly SceneObject _goFantasyLandBG;
    [Node] private readonly SceneObject _trBubbles;
    private int _bDealSeat;

    /// <summary>The player's own seat.</summary>
    public OFCUser? Mine => UserAt(bMySeat);

    /// <summary>The seats on which somebody sits.</summary>
    public IEnumerable<OFCUser> Users => _arrUserData.Take(bMaxUser).Where(user => user.Seat.IsTaken);

    /// <summary>Null for a free seat, and for a number that is no seat.</summary>
    public OFCUser? UserAt(int seat) => BoxOf(seat) is { IsTaken: true } ? _arrUserData[seat] : null;

    public override void InitUserSlot(byte bMaxPlayer, int iServerId)
    {
        base.InitUserSlot(bMaxPlayer, iServerId);
        EvtUser_ResetPos(-1);
    }

    /// <summary>Turns the seats so that the player's own is in front; who watches sees them in the server's order.</summary>
    public override void EvtUser_ResetPos(int iMySeatNum)
    {
        base.EvtUser_ResetPos(iMySeatNum);
        for (var seat = 0; seat < bMaxUser; seat++)
        {
            _arrUserData[seat].ResetPos(OFCLayout.All[(seat + bMaxUser - Math.Max(0, iMySeatNum)) % bMaxUser]);
        }

        MoveDealerChip();
    }

    public void EvtDealerChip_SetPos(int seat)
    {
        if (BoxOf(seat) != null)
        {
            _bDealSeat = seat;
            if (!_objDealer.ActiveSelf)
            {
                _objDealer.Position = _arrUserData[seat].Layout!.Dealer;
                _objDealer.SetActive(true);
            }

            MoveDealerChip();
        }
    }

    /// <summary>Dims the table but for the player's own seat, while he holds a hand of fantasyland.</summary>
    public void EvtEnermyUser_SetFantasyLandEffect(bool isDimmed)
    {
        _goFantasyLandBG.SetActive(isDimmed);
        foreach (var user in _arrUserData)
        {
            user.Object.Widget!.Depth = isDimmed && user == Mine ? 1 : 0;
        }
    }

    /// <summary>Compares the seats pair by pair, and then shows the money.</summary>
    public IEnumerator<Wait> IEAniResultScore(MPSC_OFC_ResultInfo result)
    {
        Mine?.EvtUser_ResultInfo();
        var compared = new List<int>();
        foreach (var (color, (one, other)) in OpenFaceRows.Pairs(_bDealSeat, Math.Max(1, (int)bMaxUser)).Index())
        {
            if (UserAt(one) is { } first && UserAt(other) is { } second && result.nScore[one, other, 0] != NotCompared)
            {
                StartRoutine(IEResultScoreElement(color, new(first, !compared.Contains(one), Points(one, other)), new(second, !compared.Contains(other), Points(other, one))));
            }

            compared.AddRange(one, other);
            yield return Wait.Seconds(PairTime);
        }

        foreach (var user in Users.Where(user => user.Board.CardAt(0) != 0))
        {
            user.UserArea.EvtUser_IncommeAccount(result.n64IncomeAccount[user.Seat.bServerSeatNum]);
        }

        yield return Wait.Seconds(MoneyTime);

        int[] Points(int seat, int against) => [.. Enumerable.Range(0, OpenFaceRows.RowCount + 1).Select(part => (int)result.nScore[seat, against, part])];
    }

    private IEnumerator<Wait> IEResultScoreElement(int color, Side one, Side other)
    {
        foreach (var (side, against) in ((Side, Side)[])[(one, other), (other, one)])
        {
            side.User.Notes.SetEvent(side.User.IsFoul ? Banner.Foul : against.Bonus > 0 ? Banner.ScoopLost : side.Bonus > 0 ? Banner.ScoopWon : Banner.None);
            side.User.ScoreArea.SetScoreAni(side.IsFront, color, side.Points, ServerID);
        }

        yield return Wait.Seconds(OpenFaceRows.RowCount * UserScore.RowTime);

        if (one.Bonus != other.Bonus)
        {
            var (winner, loser) = one.Bonus > other.Bonus ? (one, other) : (other, one);
            loser.User.ScoreArea.MoveScore(color, winner.User.ScoreArea, _trBubbles);
        }

        yield return Wait.Seconds(ScoopTime);
        Each(_arrUserData, user => user.Notes.SetEvent(Banner.None));
    }

    private void MoveDealerChip()
    {
        if (_arrUserData[_bDealSeat].Layout is { } layout)
        {
            _objDealer.StopTweens();
            _objDealer.MoveTo(layout.Dealer, DealerTime).By(Curve.CubicInOut);
        }
    }

    /// <summary>A seat in one comparison: its first one stands in the front column.</summary>
    private sealed record Side(OFCUser User, bool IsFront, int[] Points)
    {
        public int Bonus => Points[^1];
    }
}
