using Skivo.Client.Core;
using Skivo.Client.Table;
using Skivo.Platform.Widgets;
using Skivo.Protocol.GameCommon;

namespace Skivo.Client.Seats.History;

/// <summary>
/// Shows the last hand. The table tells what happens while a hand is played; at its end that becomes the hand shown, until the
/// next one ends.
/// </summary>
public sealed partial class HandHistoryPopup : BaseGameLeftPopup
{
    private Define.eMoneyType _moneyType;
    private HandRecord _running = new(0);
    private HandRecord? _fixed;

    /// <summary>The table's key for this panel.</summary>
    public Button? btn_HandHistory { get; set; }

    /// <summary>The table's options: the game, its seats and blinds. Earlier hands are forgotten.</summary>
    public void setDefaultGameInfo(byte SINo, byte maxUser, long sBlind, long bBlind)
    {
        _running = new HandRecord(maxUser);
        _fixed = null;
        ShowGame(SINo, sBlind, bBlind);
        btn_HandHistory?.IsEnabled = false;
        btn_HandHistory?.Object.SetActive(!Define.BITGAMETOURNA(SINo));
    }

    /// <summary>A hand begins.</summary>
    public void StartGame() => _running = new HandRecord(_running.Players.Count);

    /// <summary>The hand is over and can be looked at.</summary>
    public void EndGame()
    {
        _fixed = _running;
        StartGame();
        btn_HandHistory?.IsEnabled = true;
        if (_isShow)
        {
            SetRecodeHistory(_fixed);
        }
    }

    public void setMyCard(ReadOnlySpan<byte> cards) => Copy(cards, _running.MyCards);

    public void setUserHand(int seat, ReadOnlySpan<byte> cards)
    {
        if (PlayerAt(seat) is { } player)
        {
            Copy(cards, player.bArrPCard);
        }
    }

    public void setFoldUser(int seat) => PlayerAt(seat)?.isFold = true;

    /// <summary>A card of the board, 0 to 4.</summary>
    public void setCommunityCard(int index, byte card, ME_RunItTwice board = ME_RunItTwice.NONE)
    {
        var cards = board == ME_RunItTwice.SECOND_TIME ? _running.SecondBoard : _running.Board;
        if ((uint)index < cards.Length)
        {
            cards[index] = card;
        }
    }

    /// <summary>What a player holds so far: what is told last is made of most cards.</summary>
    public void setJokbo(int seat, uint hand, ReadOnlySpan<byte> cards = default, ME_RunItTwice board = ME_RunItTwice.NONE)
    {
        if (PlayerAt(seat) is not { } player)
        {
            return;
        }

        var isSecond = board == ME_RunItTwice.SECOND_TIME;
        Copy(cards, isSecond ? player.bArrHandTwice : player.bArrHand);
        if (isSecond)
        {
            player.dwHandTwice = Newer(player.dwHandTwice, hand);
        }
        else
        {
            player.dwHand = Newer(player.dwHand, hand);
        }

        // A hand that is not shown, my own too, may be told as a high card or as none in the end.
        static uint Newer(uint known, uint told) =>
            known != VLDefine.MD_PKHAND_NONE && told is VLDefine.MD_PKHAND_TOP or VLDefine.MD_PKHAND_NONE ? known : told;
    }

    public void setPotInfo(long pot) => _running.TotalPot += pot;

    public void setMoneyType(Define.eMoneyType type) => _moneyType = type;

    public void setUserName(int seat, string name, int usn)
    {
        if (PlayerAt(seat) is { } player)
        {
            (player.strName, player.usn) = (name.Trim('\0', ' '), usn);
        }
    }

    public void setWinner(int seat, ME_RunItTwice board = ME_RunItTwice.NONE)
    {
        if (PlayerAt(seat) is { } player)
        {
            player.isWinner |= board != ME_RunItTwice.SECOND_TIME;
            player.isWinnerTwice |= board == ME_RunItTwice.SECOND_TIME;
        }
    }

    /// <summary>A player's share of a pot. Of a hand that is run twice, pot 0 belongs to the first board and the other to the second.</summary>
    public void setUserCollected(int seat, long amount, ME_RunItTwice board, int potIndex)
    {
        _running.IsRunTwice = board != ME_RunItTwice.NONE;
        if (PlayerAt(seat) is not { } player)
        {
            return;
        }

        if (!_running.IsRunTwice)
        {
            player.lCollect += amount;
        }
        else if (potIndex == 0)
        {
            player.lCollect = amount;
        }
        else
        {
            player.lCollectTwice = amount;
        }
    }

    /// <summary>A lost all-in was insured.</summary>
    public void setUserCollectedInsurance(int seat, long amount)
    {
        if (PlayerAt(seat) is { } player)
        {
            (player.lCollect, player.isPayout) = (amount, true);
        }
    }

    /// <summary>I have insured my all-in.</summary>
    public void Isurance_SetInfo(long premium) => _running.Premium = premium;

    public override void SetActive(bool isShow)
    {
        base.SetActive(isShow);
        if (isShow && _fixed != null)
        {
            SetRecodeHistory(_fixed);
        }
    }

    private static void Copy(ReadOnlySpan<byte> cards, byte[] to) => cards[..Math.Min(cards.Length, to.Length)].CopyTo(to);

    private HandHistoryUserInfo? PlayerAt(int seat)
    {
        if ((uint)seat < _running.Players.Count)
        {
            return _running.Players[seat];
        }

        if (seat != -1)
        {
            Log.Warning($"The hand history has no seat {seat}");
        }

        return null;
    }
}
