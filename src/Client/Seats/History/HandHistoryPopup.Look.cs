/*
 * Fills the popup from a HandRecord. SetRecodeHistory runs when a hand ends while the popup is
 * open, and when the popup opens after one has ended; news of the next hand goes into another
 * record. It shows pot, cards and boards, fits the list into the room left, then has
 * SetHandUserList build the rows anew. ShowGame sets the heading separately, when the table's
 * options arrive.
 */
using Skivo.Client.Core;
using Skivo.Platform.Lists;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Seats.History;

/// <summary>How a hand is shown: pot, cards and boards, and a row for each player.</summary>
public sealed partial class HandHistoryPopup
{
    [Node] private readonly Label _lblGameKind;
    [Node] private readonly Label _lblPot;
    [Node] private readonly SceneObject _objPremium;
    [Node] private readonly Label _lblPremium;
    [Node] private readonly Label _lblBoard;
    [Node] private readonly Picture[] _arrlblPCard = [];
    [Node] private readonly Picture[] _arrlblBCard = [];
    [Node] private readonly Picture[] _arrlblBCardTwice = [];
    [Node] private readonly SceneObject _secondBoard;
    [Node] private readonly ScrollView scrollview;
    [Node] private readonly Grid _grid;

    /// <summary>
    /// Just the last two digits of kind are looked up, so 203 counts as 3. The blinds become text
    /// here, so a later setMoneyType does not change them.
    /// </summary>
    private void ShowGame(int kind, long smallBlind, long bigBlind) =>
        _lblGameKind.Text = $"{App.GameManager.ToStringGameKind(kind % 100)} {Money(smallBlind)} / {Money(bigBlind)}";

    private void SetRecodeHistory(HandRecord hand)
    {
        _lblPot.Text = Money(hand.TotalPot);
        _objPremium.SetActive(hand.Premium > 0);
        _lblPremium.Text = Money(hand.Premium);
        ShowCards(_arrlblPCard, hand.MyCards);
        ShowCards(_arrlblBCard, hand.Board);
        _lblBoard.Object.SetActive(hand.Board[0] != 0);
        ShowCards(_arrlblBCardTwice, hand.SecondBoard);
        _secondBoard.SetActive(hand.IsRunTwice);

        // The list takes the room that the second board leaves.
        var (top, bottom) = (_secondBoard.Y + (_secondBoard.Widget!.Height / 2), scrollview.Object.Y - (scrollview.Height / 2));
        // With the second board at Y 100, 60 high, and the list ending at -200, top is 130 and the
        // list 330 high; run twice, top drops to 62 and the height to 262. The bottom edge stays
        // put, so repeated calls don't shift the list.
        top -= hand.IsRunTwice ? _secondBoard.Widget.Height + 8 : 0;
        scrollview.Height = top - bottom;
        scrollview.Object.Y = (top + bottom) / 2;
        SetHandUserList(hand);
    }

    private void ShowCards(Picture[] places, byte[] cards)
    {
        for (var i = 0; i < places.Length; i++)
        {
            // 0 stands for no card. The cards must be at least as many as the places, or the index
            // runs out of range.
            places[i].Object.SetActive(cards[i] != 0);
            places[i].Name = App.GameManager.GetCardFileName(cards[i], App.GameManager.GetOption(stOPTION_DATA.eGameOption.GAME_OPTION_4COLORDECK));
        }
    }

    // Who has won most stands first.
    private void SetHandUserList(HandRecord hand)
    {
        _grid.Object.DestroyChildren();
        // A seat without a name gets no row. In a hand run twice lCollect is the first board's
        // share; equal shares are ordered by the first own card, where 0, no card, comes last.
        foreach (var player in hand.Players.Where(player => player.strName.Length > 0).OrderByDescending(player => player.lCollect).ThenByDescending(player => player.bArrPCard[0]))
        {
            var row = Stage.Instantiate<itemHandHistory>(nameof(itemHandHistory), _grid.Object);
            row.SetItemInfo(player, hand.Premium > 0);
            row.SetResult(isSecond: false, HandName(player, player.dwHand), Result(player, player.lCollect, player.isPayout));
            row.SetRunitTwiceEnable(hand.IsRunTwice);
            row.SetResult(isSecond: true, HandName(player, player.dwHandTwice), Result(player, player.lCollectTwice, isPayout: false));
        }

        _grid.Cell = _grid.Cell with { Y = hand.IsRunTwice ? itemHandHistory.HeightOfTwo + 4 : itemHandHistory.HeightOfOne + 4 };
        scrollview.Reset();
        _grid.Arrange();
    }

    // Cards that nobody has seen have no name.
    private string HandName(HandHistoryUserInfo player, uint hand) =>
        player.isFold || player.bArrPCard[0] is 0 or 128 ? "" : App.GameManager.GetStringJokbo(hand, 0);

    /// <summary>
    /// The order of the cases matters: a fold hides the amount, 0 or less is a loss even with
    /// isPayout set, and what remains is a payout or a win.
    /// </summary>
    private (string Text, string Color) Result(HandHistoryUserInfo player, long amount, bool isPayout) => (player.isFold, amount) switch
    {
        (true, _) => (App.StringPack.GetString("STRING_STATIC_FOLD"), "haze"),
        (_, <= 0) => (App.StringPack.GetString("STRING_POPUP_ORDERLIST_RESULT_LOSE"), "berry-high"),
        _ when isPayout => (App.StringPack.Format("HANDHISTORY_ITEM_PAYOUT", Money(amount)), "brass-high"),
        _ => (Money(amount), "brass-high"),
    };

    private string Money(long amount) => App.GameManager.ToLabelMoney(amount, _moneyType, App.GameManager.ActiveServerID);
}
