/*
 * Fills and opens the window for a paid finish. Show picks one of two faces by the rank: first
 * place gets the cup and its winning cards, other places the medal and the names of those who won
 * the last hand. The half that is not wanted is given an empty list, which clears what an earlier
 * call left there. The window is entered in the scene's quick list under ServerID, and confirming
 * or going back closes it and takes it out again.
 */
using System.Numerics;
using Skivo.Client.Seats.Offers;
using Skivo.Client.Shell.Kit;
using Skivo.Platform.Drawing;
using Skivo.Platform.Input;
using Skivo.Platform.Lists;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using static Skivo.Client.Core.stOPTION_DATA;

namespace Skivo.Client.Games.Betting.Tournament;

/// <summary>The finish in a paid place: the prize, and the winner's cards or who has knocked the player out.</summary>
public sealed class TournaResult : OfferPopup, IBackTarget
{
    [Node] private readonly PopupFrame _frame;
    [Node] private readonly Picture _confetti, _trophy;
    [Node] private readonly Label _lblRank, _lblMeony, _lblExp, lblOutUser;
    [Node] private readonly Grid _obj1stResult, _grdUser;
    [Node] private readonly Picture[] _arrSprCard;

    /// <summary>The template of a player who has won the last hand.</summary>
    public Template _refUserItem { get; set; } = null!;

    /// <summary>Opens the window over the table of that connection; the prize is an amount or a ticket's name.</summary>
    public void Show(int serverId, int iRank, string prize, LastHand hand)
    {
        ServerID = serverId;
        Object.SetActive(true);
        var isWinner = iRank == 1;
        _frame.Light = Stage.Resources.Styles.Get<BoxStyle>(isWinner ? "head-wine" : "head-violet");
        (_confetti.Name, _trophy.Name) = isWinner ? ("confetti_dense", "prize_cup") : ("confetti", "prize_medal");
        _lblRank.Text = App.GameManager.GetOrdinalSuffix(iRank);
        // Takes the ordinal from the label above, which must be set first.
        _lblExp.Text = App.StringPack.Format("STRING_STATIC_CONGRATULATIONS1", _lblRank.Text);
        _lblMeony.Text = prize;
        lblOutUser.Key = isWinner ? "STRING_STATIC_WINNING_HAND" : "STRING_TOURNAMENT_KNOCKOUT_TEMP";
        SetVictoryCard(isWinner ? hand.Cards : []);
        SetLoseUserList(isWinner ? [] : hand.Winners);
        Scene?.AddAutoQuickList(ServerID, canWait: true);
    }

    public void OnClickConfirm()
    {
        Object.SetActive(false);
        Scene?.DelAutoQuickList(ServerID);
    }

    void IBackTarget.OnBack() => OnClickConfirm();

    // What is too wide for the well is drawn smaller.
    private static void Arrange(Grid row, int count)
    {
        // Scales by the share of the row that fits, never above 1. In a well 300 wide with cells
        // of 60, seven entries need 420 and shrink to about 0.71, while four need 240 and keep
        // their size. An empty row divides by 1 instead of 0.
        row.Arrange();
        row.Object.Scale = new Vector2(Math.Min(1, row.Object.Widget!.Width / Math.Max(1, count * row.Cell.X)));
    }

    private void SetVictoryCard(byte[] cards)
    {
        var hasFourColors = App.GameManager.GetOption(eGameOption.GAME_OPTION_4COLORDECK);
        for (var i = 0; i < _arrSprCard.Length; i++)
        {
            // Pictures beyond the end of the array get 0, just like a card that is not known, and
            // both are hidden. An empty array hides the whole row.
            var card = cards.ElementAtOrDefault(i);
            _arrSprCard[i].Object.SetActive(card != 0);
            _arrSprCard[i].Name = card == 0 ? "" : App.GameManager.GetCardFileName(card, hasFourColors);
        }

        Arrange(_obj1stResult, cards.Count(card => card != 0));
    }

    private void SetLoseUserList(IReadOnlyList<sTournaResultUser> winners)
    {
        // The children are copied to an array first, because destroying a row changes the
        // collection that is being walked.
        Array.ForEach([.. _grdUser.Object.Children], row => row.DestroyNow());
        foreach (var winner in winners)
        {
            _refUserItem.Instantiate(_grdUser.Object).Get<itemTournaResultUser>()!.SetItem(winner.usn, winner.szNickName);
        }

        Arrange(_grdUser, winners.Count);
    }
}
