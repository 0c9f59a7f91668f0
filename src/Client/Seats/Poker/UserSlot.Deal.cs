using Skivo.Client.Table;
using Skivo.Platform.Effects;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Protocol.HoldemOmaha;
using Skivo.Protocol.Stud;

namespace Skivo.Client.Seats.Poker;

/// <summary>What all seats do together: the deal, and the announcements across the table.</summary>
public sealed partial class UserSlot
{
    private const string Clip = "animation";
    private const byte FaceDown = 128;
    private const float DealStep = 0.05f;

    [Node] private readonly Effect _objShowDown;
    [Node] private readonly Effect _objFinal;
    [Node] private readonly Effect _objRunitTwice;

    /// <summary>The showdown of players who are all-in has been announced in this hand.</summary>
    public bool isAllinBattle { get; private set; }

    /// <summary>The hand is run twice.</summary>
    public bool isRunitTwice { get; private set; }

    public bool GetIsAllinBattle() => isAllinBattle;

    /// <summary>Deals the hole cards, one to each player in turn; when they are out the table's lock is given back.</summary>
    public void EvtUserCard_SetCard(MPSC_HO_DealtCardInfo message) => Deal([.. message.rPCard.Select(cards => cards.bCard)]);

    public void EvtUserCard_SetCard(MPSC_OH_DealtCardInfo message) => Deal([.. message.rPCard.Select(cards => cards.bCard)]);

    public void EvtUserCard_SetCard(MPSC_SC_PCard3Info message) => Deal(
        [.. Enumerable.Range(0, message.bCard.GetLength(0)).Select(seat => Enumerable.Range(0, message.bCard.GetLength(1)).Select(i => message.bCard[seat, i]).ToArray())]);

    /// <summary>Deals one more stud card to each player.</summary>
    public void EvtUserCard_SetCard(MPSC_SC_PCard1Info message) =>
        StartRoutine(CUserCard_Distribute([.. message.bCard.Select(card => new[] { card })], message.bCardPos));

    /// <summary>Deals one card; false when the player gets none.</summary>
    public bool EvtUserCard_Distribute(int iServerSeat, byte bCard, int iCardCnt)
    {
        if (bCard == 0 || iCardCnt >= lUser[iServerSeat].Cards.bMaxCardCnt)
        {
            return false;
        }

        if (bCard == FaceDown)
        {
            lUser[iServerSeat].Cards.EvtUserCard_AddCard(iCardCnt);
        }
        else
        {
            lUser[iServerSeat].Cards.EvtUserCard_OpenUserCard(iCardCnt, bCard);
        }

        return true;
    }

    /// <summary>Shows for a while which half of the pot each player of hi-lo has declared for.</summary>
    public void EvtUser_Choice7GuInfo(byte[] bFlag, double seconds)
    {
        foreach (var (user, half) in Seats.Zip(bFlag))
        {
            user.Tag.Declare(half, seconds);
        }
    }

    /// <summary>Announces, once a hand, that all chips are in and the cards are shown; false when it was no news.</summary>
    public bool EvtUser_OnShowDown()
    {
        if (isAllinBattle || isRunitTwice)
        {
            return false;
        }

        isAllinBattle = true;
        OnAllinBattle();
        return true;
    }

    public void OnAllinBattle()
    {
        Announce(_objShowDown, 21);
        if (App.GameManager.FindBaseGameInfo(ServerID).isTounaFinalTable)
        {
            App.AudioManager.SetSound(27, ServerID);
        }

        Each(Seats.Where(user => user.IsAllinBattleEffect()), user => user.EvtUser_AllinBattle());
    }

    /// <summary>Announces that two boards will be dealt.</summary>
    public void OnRunitTwice()
    {
        isRunitTwice = true;
        Announce(_objRunitTwice, 21);
        Each(Seats, user => user.Names.SetRunitTwiceJokbo(true));
    }

    /// <summary>Announces a tournament's last table.</summary>
    public void OnFinal() => Announce(_objFinal, 24);

    private void Announce(Effect effect, int sound)
    {
        App.AudioManager.SetSound(sound, ServerID);
        effect.Play(Clip, end: effect.Clear);
    }

    private void Deal(byte[][] cards)
    {
        for (var i = 0; i < bMaxUser && i < cards.Length; i++)
        {
            lUser[i].Cards.EvtUserCard_SetNumber(cards[i]);
        }

        StartRoutine(CUserCard_Distribute(cards, 0));
    }

    // From the dealer's left, one card each, then the next one.
    private IEnumerator<Wait> CUserCard_Distribute(byte[][] cards, int first)
    {
        var most = cards.Length == 0 ? 0 : cards.Max(hand => hand.Length);
        for (var k = 0; k < most; k++)
        {
            for (var i = 1; i <= bMaxUser; i++)
            {
                var seat = (bDealer + i) % bMaxUser;
                if (seat < cards.Length && k < cards[seat].Length && EvtUserCard_Distribute(seat, cards[seat][k], first + k))
                {
                    yield return Wait.Seconds(DealStep);
                }
            }
        }

        for (var above = Object.Parent; above != null && !above.Send(nameof(BaseGame.OnPacketUnLock)); above = above.Parent)
        {
        }
    }
}
