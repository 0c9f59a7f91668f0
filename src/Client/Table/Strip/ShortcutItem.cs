using Skivo.Protocol.Lobby;
using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.Client.Table.Strip;

/// <summary>One slot of the strip: it follows the hand of its table, also while another table is shown.</summary>
public sealed partial class ShortcutItem : AppComponent
{
    // The fold button is offered up to the first betting round.
    private const uint LastStateWithFold = 4;

    private readonly List<byte> _cards = [], _splitCards = [];
    private readonly List<MS_Wait_UserInfo> _listWaitUserInfo = [];
    private eEffectState _effect;
    private eSpeedBtn _eSpdType;
    private uint _dwUserStateFlag, _dwTableStateFlag;
    private bool _isActive, _isOwnCard, _isFold, _isWaitRoom, _isSpeedBtnReservation, _isSplitHand, _hasShare;

    /// <summary>The slot's table, null for a free slot.</summary>
    public BaseGame? Game { get; private set; }

    internal bool IsBlackjack => Game?.SINo == MD_CLIENTTYPE_MBJ;

    // Who has let a turn run out is not asked any more either.
    internal bool IsAway => (_dwUserStateFlag & (MD_ST_SITOUT | MD_ST_SELECT_TIMEOVER)) != 0;

    private bool IsOpenFace => Game?.SINo % 100 is MD_CLIENTTYPE_OFC or MD_CLIENTTYPE_PRO_OFC;

    private bool IsStud => Game?.SINo is MD_CLIENTTYPE_SC or MD_CLIENTTYPE_SC_HL;

    /// <summary>Takes a table that has opened.</summary>
    public void InitItem(BaseGame table)
    {
        Reset();
        Game = table;
        Refresh();
    }

    /// <summary>Lets the table go.</summary>
    public void DeleteItem()
    {
        Reset();
        Refresh();
    }

    /// <summary>Marks the slot of the table that is shown.</summary>
    public void SetViewPoint(bool isShown)
    {
        _isActive = isShown;
        _eSpdType = isShown ? eSpeedBtn.eSpeed_None : _eSpdType;
        Refresh();
    }

    /// <summary>The player has a card at that place of his hand.</summary>
    public void SetCard(int position, byte card)
    {
        _isOwnCard = true;
        if (!IsOpenFace && position < _sprCard.Length)
        {
            while (_cards.Count <= position)
            {
                _cards.Add(0);
            }

            _cards[position] = card;
        }

        UpdateUserFlag();
    }

    /// <summary>The card that a stud player opens changes places with his third one.</summary>
    public void SetChangeCard(int position)
    {
        const int open = 2;
        if (position < _cards.Count && _cards.Count > open)
        {
            (_cards[position], _cards[open]) = (_cards[open], _cards[position]);
            Refresh();
        }
    }

    /// <summary>The player's cards are gone: folded, or left behind at another table.</summary>
    public void HideCard()
    {
        _cards.Clear();
        _isOwnCard = false;
        UpdateUserFlag();
        SetTurn(0);
    }

    /// <summary>The player has folded.</summary>
    public void SetFold()
    {
        HideCard();
        _isFold = true;
        SetSpeedButton(0);
        SetEffect(eEffectState.EFFECT_FOLD);
    }

    /// <summary>The hand is over.</summary>
    public void Clear()
    {
        _isFold = _isSplitHand = _isSpeedBtnReservation = _hasShare = false;
        _eSpdType = eSpeedBtn.eSpeed_None;
        _splitCards.Clear();
        HideCard();
    }

    /// <summary>A word about how the hand goes. Only who still holds cards can lose.</summary>
    public void SetEffect(eEffectState effect)
    {
        if (effect != eEffectState.EFFECT_LOSE || (!_isFold && _isOwnCard))
        {
            _effect = effect;
            Refresh();
        }
    }

    /// <summary>
    /// A pot is paid, or one of two boards: who has a share of one wins, whoever gets the others. Only the main pot can be lost: a
    /// short stack has no part in the side pots, which may be paid first.
    /// </summary>
    public void TakeShare(int pot, long share)
    {
        _hasShare |= share > 0;
        if (_hasShare || pot == 0)
        {
            SetEffect(_hasShare ? eEffectState.EFFECT_WIN : eEffectState.EFFECT_LOSE);
        }
    }

    /// <summary>What the whole hand has brought: shares that are less than the player had put in are no win.</summary>
    public void TakeGain(long gain)
    {
        if (gain != 0)
        {
            SetEffect(gain > 0 ? eEffectState.EFFECT_WIN : eEffectState.EFFECT_LOSE);
        }
    }

    /// <summary>The player's own seat has another state: MD_ST_ bits.</summary>
    public void SetSeatState(uint state)
    {
        _dwUserStateFlag = state;
        UpdateUserFlag();
    }

    /// <summary>The table's state; at open-face tables it tells the round.</summary>
    public void SetTableState(uint state)
    {
        _dwTableStateFlag = state;
        _eSpdType = state > LastStateWithFold ? eSpeedBtn.eSpeed_None : _eSpdType;
        Refresh();
    }

    /// <summary>A card comes to the player's main hand, or to the split one.</summary>
    public void AddCard(int hand, byte card)
    {
        if (card != 0)
        {
            _isOwnCard = true;
            (hand == 0 ? _cards : _splitCards).Add(card);
            UpdateUserFlag();
        }
    }

    /// <summary>The second card of the main hand begins another one, as at the table.</summary>
    public void SpritCard()
    {
        if (_cards.Count > 1)
        {
            _splitCards.Add(_cards[1]);
            _cards.RemoveAt(1);
            Refresh();
        }
    }

    /// <summary>Which of the two hands is played now.</summary>
    public void MBJCommandReq(int hand)
    {
        _isSplitHand = hand != 0;
        UpdateUserFlag();
    }

    /// <summary>The player is on the table's waiting list, or no longer.</summary>
    public void SetWaitInfo(bool isWaiting, IEnumerable<MS_Wait_UserInfo> users)
    {
        _isWaitRoom = isWaiting;
        _listWaitUserInfo.Clear();
        _listWaitUserInfo.AddRange(users);
        Refresh();
    }

    public void AddWaitUser(MS_Wait_UserInfo user)
    {
        _listWaitUserInfo.Add(user);
        Refresh();
    }

    public void DelWaitUser(int userNo)
    {
        var index = _listWaitUserInfo.FindIndex(user => user.nUserNo == userNo);
        if (index >= 0)
        {
            _listWaitUserInfo.RemoveAt(index);
            Refresh();
        }
    }

    // Away or waiting, or nothing worth a word.
    private void UpdateUserFlag()
    {
        _effect = IsAway ? eEffectState.EFFECT_AWAY
            : (_dwUserStateFlag & MD_ST_SITDOWN) != 0 && !_isOwnCard ? eEffectState.EFFECT_WAIT
            : eEffectState.EFFECT_NONE;
        Refresh();
    }

    private void Reset()
    {
        Game = null;
        _cards.Clear();
        _splitCards.Clear();
        _listWaitUserInfo.Clear();
        _effect = eEffectState.EFFECT_NONE;
        _eSpdType = eSpeedBtn.eSpeed_None;
        _dwUserStateFlag = _dwTableStateFlag = 0;
        _isActive = _isOwnCard = _isFold = _isWaitRoom = _isSpeedBtnReservation = _isSplitHand = _hasShare = false;
        IsAsked = AsksForChips = _isAwaited = false;
        _fTurnTime = _fSelectTime = _iTurnTime = 0;
    }

    /// <summary>What the fold button offers.</summary>
    private enum eSpeedBtn
    {
        eSpeed_None = 0,
        eSpeed_Fold = 1,
        eSpeed_CheckFold = 2,
    }
}
