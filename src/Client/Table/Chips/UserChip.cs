using System.Numerics;
using Skivo.Platform.Motions;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;

namespace Skivo.Client.Table.Chips;

/// <summary>
/// The money on a table: a stack in front of each seat, the pots, their total and the dealer button.
/// Seats are the server's; where they stand on the screen depends on mine.
/// </summary>
public sealed partial class UserChip : AppComponent
{
    private const int MostSeats = 9;
    private const float _fDealerMoveTime = 0.5f;

    [Node] private readonly SceneObject _objDeal;
    [Node] private readonly SceneObject _objDealerPos5;
    [Node] private readonly SceneObject _objDealerPos6;
    [Node] private readonly SceneObject _objDealerPos9;
    [Node] private readonly SceneObject _objBetPos5;
    [Node] private readonly SceneObject _objBetPos6;
    [Node] private readonly SceneObject _objBetPos9;
    [Node] private readonly SceneObject _objUserPos5;
    [Node] private readonly SceneObject _objUserPos6;
    [Node] private readonly SceneObject _objUserPos9;
    [Node] private readonly SceneObject _trBetMeet;
    [Node] private readonly BetChipAni _BetChipAni;
    private readonly List<Vector2> _listDealerPos = [];
    private readonly List<Vector2> _listBetChipPos = [];
    private readonly List<Vector2> _listUserPos = [];
    private readonly List<Chip> _listChip = [];
    private readonly long[] _listMoney = new long[MostSeats];
    private Tween? _dealerMove;
    private int _bGameKind;
    private int _iServerId;
    private int _bMaxUser;
    private int _iDealerSeat;

    /// <summary>What a seat's stack is made from.</summary>
    public Template? _objChip { get; set; }

    public int ServerID
    {
        get => _iServerId;
        set
        {
            _iServerId = value;
            _bGameKind = App.GameManager.FindGameInfo(value)?._SINo ?? 0;
        }
    }

    /// <summary>My seat, -1 for none.</summary>
    public sbyte bMySeat { get; set; } = -1;

    private int Center => App.GameManager.GetUserCenterIdx(_bMaxUser);

    /// <summary>Lays the chips out for a table. Done again it uses what there is, with all amounts gone.</summary>
    public void InitChips(byte bMaxPlayer, int serverId)
    {
        _bMaxUser = Math.Min(bMaxPlayer, (byte)MostSeats);
        ServerID = serverId;
        Take(_listBetChipPos, _objBetPos5, _objBetPos6, _objBetPos9);
        Take(_listDealerPos, _objDealerPos5, _objDealerPos6, _objDealerPos9);
        Take(_listUserPos, _objUserPos5, _objUserPos6, _objUserPos9);
        InitPots();
        while (_listChip.Count < _bMaxUser)
        {
            _listChip.Add(_objChip!.Instantiate(Object, $"BetChip{_listChip.Count}").Get<Chip>()!);
        }

        for (var i = 0; i < _listChip.Count; i++)
        {
            var chip = _listChip[i];
            chip.SetServerID(serverId);
            chip.SetChipType(Chip.eChipType.Normal);
            chip.bServerSeatNum = (byte)i;
            chip.SetDefaultPos(i < _bMaxUser ? _listBetChipPos[GetClientSeat((byte)i)] : Vector2.Zero);
            chip.SetInitPos();
            chip.SetMoney(0, _bGameKind);
        }

        Array.Clear(_listMoney);
        EvtPotMoney_Clear();
    }

    /// <summary>The place on the screen of a server's seat: mine is the one in the middle.</summary>
    public int GetClientSeat(byte bServerSeat) => PlaceOf(bServerSeat, bMySeat < 0 ? Center : bMySeat);

    /// <summary>Puts all stacks in front of their seats, seen from that one.</summary>
    public void EvtChip_ResetPos(int iMySeatNum)
    {
        if (iMySeatNum < 0 || !IsSeat(iMySeatNum))
        {
            return;
        }

        for (var i = 0; i < _bMaxUser; i++)
        {
            var place = _listBetChipPos[PlaceOf(i, iMySeatNum)];
            _listChip[i].SetDefaultPos(place);
            _listChip[i].SetClientSeat(place);
        }

        EvtDealerChip_Move(_iDealerSeat);
    }

    /// <summary>Puts the dealer button to a seat at once.</summary>
    public void EvtDealerChip_SetPos(int iDealerIdx) => MoveDealer(iDealerIdx, 0);

    /// <summary>Slides the dealer button to a seat.</summary>
    public void EvtDealerChip_Move(int iDealerIdx) => MoveDealer(iDealerIdx, _fDealerMoveTime);

    /// <summary>Adds a bet to a seat's stack and to the total.</summary>
    public void EvtBetChip_AddBetting(byte bSeat, long lBetMoney)
    {
        if (!IsSeat(bSeat))
        {
            return;
        }

        _listMoney[bSeat] += lBetMoney;
        EvtTotMoney_SetMoney(_lTotMoney + lBetMoney);
        _listChip[bSeat].SetMoney(_listMoney[bSeat], _bGameKind);
    }

    /// <summary>Throws the chips of a bet from the seat to its stack.</summary>
    public void EvtChipAni(byte bSeat, long n64Bet)
    {
        if (n64Bet > 0 && IsSeat(bSeat))
        {
            var place = GetClientSeat(bSeat);
            _BetChipAni.ServerID = _iServerId;
            _BetChipAni.EvtBetChipAni_Play(_listUserPos[place], _listBetChipPos[place], n64Bet, _bGameKind);
            _listChip[bSeat].ShowAfter(BetChipAni.Landing);
        }
    }

    /// <summary>Takes chips that were given back off a seat's stack.</summary>
    public void EvtBetChip_SubBetting(byte bSeat, long lMoney)
    {
        if (IsSeat(bSeat))
        {
            _listMoney[bSeat] -= lMoney;
            _listChip[bSeat].SetMoney(_listMoney[bSeat], _bGameKind);
        }
    }

    /// <summary>Takes all bets off the table.</summary>
    public void EvtBetChip_Delete()
    {
        Array.Clear(_listMoney);
        _listChip.ForEach(chip => chip.SetMoney(0, _bGameKind));
    }

    /// <summary>A seat was left; when it was mine, the stacks go back to the server's order.</summary>
    public void EvtBetChip_OutUser(sbyte cSeat)
    {
        if (cSeat >= 0 && cSeat == bMySeat)
        {
            EvtChip_ResetPos(Center);
            bMySeat = -1;
        }

        EvtDealerChip_Move(_iDealerSeat);
    }

    /// <summary>All bets slide together into the pots, which show their new amounts when the chips have come.</summary>
    public void EvtBetChip_MovePot()
    {
        var isAny = false;
        for (var i = 0; i < _bMaxUser; i++)
        {
            if (_listMoney[i] > 0)
            {
                isAny = true;
                _listChip[i].MovePot(_trBetMeet.Position);
            }
        }

        if (isAny)
        {
            HoldPots();
        }
    }

    private void Take(List<Vector2> places, SceneObject five, SceneObject six, SceneObject nine)
    {
        var layout = App.GameManager.GetPosTargetObject(_bMaxUser, five, six, nine);
        places.Clear();
        places.AddRange(layout.Children.Take(_bMaxUser).Select(place => place.Position + layout.Position));
    }

    private int PlaceOf(int seat, int mySeat) => (seat - mySeat + Center + _bMaxUser) % _bMaxUser;

    private bool IsSeat(int seat)
    {
        if (seat < _bMaxUser)
        {
            return true;
        }

        if (seat != byte.MaxValue)
        {
            Log.Warning($"UserChip: there is no seat {seat}");
        }

        return false;
    }

    private void MoveDealer(int seat, float seconds)
    {
        _dealerMove?.Stop();
        if (seat < 0 || !IsSeat(seat))
        {
            return;
        }

        _iDealerSeat = seat;
        _objDeal.Widget!.Alpha = 1;
        var place = _listDealerPos[GetClientSeat((byte)seat)];
        if (seconds <= 0 || !_objDeal.IsActive)
        {
            _objDeal.Position = place;
            return;
        }

        _dealerMove = _objDeal.MoveTo(place, seconds).By(Curve.Gentle);
    }
}
