using System.Numerics;
using Skivo.Client.Core;
using Skivo.Platform.Motions;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;

namespace Skivo.Client.Table.Chips;

/// <summary>The pots in the middle: the third stands for all further ones, two others for the boards of a hand that is run twice.</summary>
public sealed partial class UserChip
{
    private const float SlideTime = 0.5f, GatherTime = 0.3f, ArrangeTime = 0.25f, FadeTime = 0.2f;

    // So many pots stand side by side between the total and the board; the last one stands beside the board.
    private const int Middle = 2;

    private const float Gap = 52;

    // Where there is no board the last one stands under the others.
    private static readonly Vector2 WithoutBoard = new(0, 64);

    [Node] private readonly Chip[] _chipPots = [];
    [Node] private readonly Chip[] _chipTwicePots = [];
    [Node] private readonly SceneObject _trTotMoney;
    [Node] private readonly MoneyLabel _lblTotMoney;
    private long _lTotMoney;

    /// <summary>The game has a board, and the pots stand around it.</summary>
    public bool HasBoard { get; set; } = true;

    /// <summary>Shows the amount of a pot.</summary>
    public void EvtPotMoney(byte bPotIndex, long lPotMoney) => PotAt(_chipPots, bPotIndex)?.SetMoney(lPotMoney, _bGameKind);

    /// <summary>Shows what is played for on a board of a hand that is run twice.</summary>
    public void EvtPotMoney_RunItTwicePotMoney(byte bPotIndex, long lPotMoney) => PotAt(_chipTwicePots, bPotIndex)?.SetMoney(lPotMoney, _bGameKind);

    /// <summary>Pays a pot: each seat with a share gets a stack of it. What the third pot stands for is paid pot by pot.</summary>
    public void EvtPotMoney_MoveToWinner(byte bPotIndex, long lPotMoney, long[] lReturnHi)
    {
        var last = _chipPots.Length - 1;
        var pot = _chipPots[Math.Min(bPotIndex, last)];
        var paid = Pay(pot, lReturnHi);
        pot.SetMoney(bPotIndex < last ? 0 : lPotMoney - paid, _bGameKind);
    }

    /// <summary>Pays what was played for on one of two boards.</summary>
    public void EvtPotMoney_RunitTwiceMoveTowinner(byte bPotIndex, long lPotMoney, long[] lReturnHi)
    {
        if (PotAt(_chipTwicePots, bPotIndex) is { } pot)
        {
            Pay(pot, lReturnHi);
            pot.SetMoney(0, _bGameKind);
        }
    }

    /// <summary>Shows the total of all chips on the table.</summary>
    public void EvtTotMoney_SetMoney(long lMoney)
    {
        _lTotMoney = lMoney;
        _lblTotMoney.Show(lMoney, counts: lMoney > 0);
        _trTotMoney.FadeTo(lMoney > 0 ? 1 : 0, FadeTime);
    }

    /// <summary>Makes room in the middle for two boards.</summary>
    public void EvtTotMoney_RunItTwice(bool isRunItTwice)
    {
        if (isRunItTwice)
        {
            ClearPots(_chipPots);
            MoveTotal("totalTwice");
        }
    }

    /// <summary>Ends the money of a hand.</summary>
    public void EvtPotMoney_Clear()
    {
        ClearPots(_chipPots);
        ClearPots(_chipTwicePots);
        MoveTotal("total");
        EvtTotMoney_SetMoney(0);
    }

    private void InitPots()
    {
        foreach (var pot in _chipPots.Concat(_chipTwicePots))
        {
            pot.SetServerID(_iServerId);
            pot.SetChipType(Chip.eChipType.Pot);
            pot.SetDefaultPos(pot.Object.Position);
        }

        if (!HasBoard)
        {
            _chipPots[^1].SetDefaultPos(WithoutBoard);
        }

        for (var i = 0; i < _chipPots.Length; i++)
        {
            _chipPots[i].SetName(i == 0 ? "UI_MAIN_POT" : "UI_SIDE_POT");
            _chipPots[i].Appeared = i < Middle ? ArrangePots : null;
        }

        _chipTwicePots[0].SetName("UI_FIRST_BOARD");
        _chipTwicePots[1].SetName("UI_SECOND_BOARD");
        var kind = Define.BITGAMETOURNA(_bGameKind) ? Define.eMoneyType.MONEY_TOURNA : Define.IS_REAL_MONEY(_iServerId);
        _lblTotMoney.Format = money => App.GameManager.ToLabelMoney(money, kind, _iServerId);
    }

    private Chip? PotAt(Chip[] pots, int index)
    {
        if (index < pots.Length)
        {
            return pots[index];
        }

        Log.Warning($"UserChip: there is no pot {index}");
        return null;
    }

    // The pots show what they had until the bets that were collected have come.
    private void HoldPots()
    {
        foreach (var pot in _chipPots.Concat(_chipTwicePots))
        {
            pot.ShowAfter(GatherTime);
        }
    }

    private void ClearPots(Chip[] pots)
    {
        foreach (var pot in pots)
        {
            pot.SetMoney(0, _bGameKind);
        }
    }

    private long Pay(Chip pot, long[] shares)
    {
        // What is being paid out is no longer played for.
        _trTotMoney.FadeTo(0, FadeTime);
        var paid = 0L;
        for (var i = 0; i < _bMaxUser && i < shares.Length; i++)
        {
            if (shares[i] > 0)
            {
                paid += shares[i];
                _listChip[i].SetMoney(shares[i], _bGameKind);
                _listChip[i].MoveWinner(pot.Object.Position, _listUserPos[GetClientSeat((byte)i)]);
            }
        }

        return paid;
    }

    // The first two stand in the middle together and make room for each other; a paid one leaves its gap.
    private void ArrangePots()
    {
        var shown = _chipPots.Take(Middle).Where(pot => pot.Width > 0).ToArray();
        var left = -(shown.Sum(pot => pot.Width) + (Gap * (shown.Length - 1))) / 2;
        foreach (var pot in shown)
        {
            pot.Slide(new Vector2(left + (pot.Width / 2), _trBetMeet.Y), ArrangeTime);
            left += pot.Width + Gap;
        }
    }

    // The layouts of the seats say where the total stands.
    private void MoveTotal(string name)
    {
        if (App.GameManager.GetPosTargetObject(_bMaxUser, _objBetPos5, _objBetPos6, _objBetPos9).Find(name) is { } place)
        {
            _trTotMoney.MoveTo(place.Position, SlideTime).By(Curve.ExpoOut);
        }
    }
}
