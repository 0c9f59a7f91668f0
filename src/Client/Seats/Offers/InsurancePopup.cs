/*
 * Shows the cards, chances and amounts of an insurance offer and counts down the time to take it.
 * SetPayAndGuarantee fills the popup and restarts the countdown. Buying, skipping, going back and
 * running out of time all go through Answer, which sends the matching code to the table's server
 * and hides the popup. The caller's callback runs only on buying.
 */
using System.Globalization;
using Skivo.Client.Core;
using Skivo.Platform.Input;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Seats.Offers;

/// <summary>Offers to insure an all-in that I lead before the board is complete.</summary>
public sealed class InsurancePopup : OfferPopup, IBackTarget
{
    private const byte Skip = 0, Buy = 1, NoAnswer = 2;

    [Node] private readonly Picture[] _arrMyCard = [];
    [Node] private readonly Picture[] _arrEnemyCard = [];
    [Node] private readonly Label _lblPay;
    [Node] private readonly Label _lblGuarantee;
    [Node] private readonly Label _lblTime;
    [Node] private readonly Label _lblWinPer;
    [Node] private readonly Label _lblLosePer;
    [Node] private readonly Label _lblTiePer;

    private Action? _cbOnClickInsurance;

    /// <summary>Opens the offer: chances from 0 to 1, unless they are unknown, the price, and what is paid if I lose.</summary>
    public void SetPayAndGuarantee(
        int iServerID, float? fWin, float? fLose, float? fTie, long lPay, long lGuarantee, byte bSecond, byte[] myCards, byte[] enemyCards, Action cbOnClickInsurance)
    {
        Object.SetActive(true);
        (ServerID, _cbOnClickInsurance) = (iServerID, cbOnClickInsurance);
        _lblWinPer.Text = Percent(fWin);
        _lblLosePer.Text = Percent(fLose);
        _lblTiePer.Text = Percent(fTie);
        _lblPay.Text = Money(lPay);
        _lblGuarantee.Text = Money(lGuarantee);
        ShowCards(_arrMyCard, myCards);
        ShowCards(_arrEnemyCard, enemyCards);
        // A countdown left from an earlier offer would otherwise run out during this one and
        // answer it too early.
        StopRoutine(nameof(IETickTime));
        StartRoutine(IETickTime(bSecond));
    }

    public void OnClickInsurance()
    {
        Answer(Buy);
        _cbOnClickInsurance?.Invoke();
    }

    public void OnClickSkip() => Answer(Skip);

    void IBackTarget.OnBack() => OnClickSkip();

    /// <summary>
    /// A chance of 0.4567 becomes 45.67%, with a point in every language; an unknown one is a dash,
    /// so that it can't be taken for 0.00%.
    /// </summary>
    private static string Percent(float? chance) => chance is { } part ? string.Create(CultureInfo.InvariantCulture, $"{part * 100:F2}%") : "–";

    private IEnumerator<Wait> IETickTime(int seconds)
    {
        // Zero stays for a second too: from 3 the label reads 3, 2, 1, 0, and the answer goes out
        // after about four seconds.
        for (; seconds >= 0; seconds--)
        {
            _lblTime.Text = seconds.ToString(CultureInfo.InvariantCulture);
            yield return Wait.Seconds(1);
        }

        Answer(NoAnswer);
    }

    private void Answer(byte answer)
    {
        App.SendPacketManager.Send_MPCS_AllinInsuranceRes(ServerID, answer);
        Object.SetActive(false);
    }

    private void ShowCards(Picture[] places, byte[] cards)
    {
        for (var i = 0; i < places.Length; i++)
        {
            // A place beyond the end of the array counts as 0, no card, and is hidden; cards
            // beyond the last place are not shown.
            var card = i < cards.Length ? cards[i] : 0;
            places[i].Object.SetActive(card != 0);
            places[i].Name = App.GameManager.GetCardFileName(card, b4ColorDeck: false);
        }
    }

    private string Money(long amount)
    {
        var text = App.GameManager.ToLabelMoney(amount, Define.eMoneyType.MONEY_NONE, ServerID);
        return App.GameManager.FindBaseGameInfo(ServerID).IsClub ? $"{text} {App.StringPack.GetString("STRING_POPUP_DAILYBONUS_CHIPS")}" : text;
    }
}
