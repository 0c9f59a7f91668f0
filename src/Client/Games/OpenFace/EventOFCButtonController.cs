using System.Numerics;
using Skivo.Client.Table;
using Skivo.Client.Table.Cards;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Protocol.Ofc;

namespace Skivo.Client.Games.OpenFace;

/// <summary>
/// The player's side of a placement: his keys and the cards that he has put aside. It is the only sender of his moves and of
/// his board, and all that it shows follows from his seat in <see cref="UpdateButtonCheck"/>.
/// </summary>
public sealed class EventOFCButtonController : AppComponent
{
    private const int KeySound = 2;

    // Beside a short hand the keys stay at one place.
    private const float HandKeysX = -172, HandKeysGap = 28;

    [Node] private readonly SceneObject _objBar, _goThrowAway, _objThrowAwayGround, _trHandKeys;
    [Node] private readonly Button _btnUnder, _btnAutoMove, _btnConfirm, _btnSort;
    [Node] private readonly Label _lblMissing;
    [Node] private readonly CardView[] _arrThrowAwayCard;
    [Node] private readonly OFCFantasyAids _aids;
    private byte[] _listThrowAwayCard = [];
    private uint _dwActionID;
    private bool _isFantasyLand, _isSortBySuit;

    /// <summary>The board has been sent, and no card has been moved since.</summary>
    public bool IsConfirmed { get; private set; }

    private BaseGame Table => field ??= Object.GetAbove<BaseGame>()!;

    private UserManager Users => field ??= Table.Object.GetBelow<UserManager>()!;

    /// <summary>The player's seat while it has cards of a deal.</summary>
    private OFCUser? Placing => Users.Mine is { Board.Dealt.Count: > 0 } mine ? mine : null;

    /// <summary>The player has new cards: what his answers have to repeat, and in which form they go out.</summary>
    public void SetActionID(uint id, bool isFantasyLand)
    {
        (_dwActionID, _isFantasyLand, IsConfirmed) = (id, isFantasyLand, false);
        OfferSort(bySuit: false);
    }

    /// <summary>Shows the keys for the player's cards as they lie now, and in fantasyland takes the others into the dark.</summary>
    public void UpdateButtonCheck()
    {
        var mine = Placing;
        var isOpen = mine is { Board.IsOpen: true, CanPlay: true };
        var missing = mine?.Board.Missing ?? 0;
        _goThrowAway.SetActive(Users.Mine != null);
        _objThrowAwayGround.SetActive(!isOpen);
        _objBar.SetActive(isOpen);
        _btnAutoMove.Object.SetActive(missing > 0);
        _btnConfirm.Object.SetActive(missing == 0);
        _lblMissing.Object.Parent!.SetActive(missing > 0);
        _lblMissing.Text = App.StringPack.Format("UI_CARDS_TO_PLACE", missing);
        _btnUnder.Width = missing > 0 ? _btnAutoMove.Width : _btnAutoMove.Object.X + (_btnAutoMove.Width / 2) - _btnUnder.Object.X;

        _trHandKeys.SetActive(isOpen);
        _btnSort.Object.SetActive(mine?.Board.Dealt.Count >= VLDefineOFC.OFC_MAX_HCARD);
        if (mine?.CardArea.HandStart is { } start)
        {
            _trHandKeys.Position = new Vector2(Math.Min(HandKeysX, start.X - HandKeysGap), start.Y);
        }

        var isFantasy = _isFantasyLand && mine != null;
        _aids.EvtAutoPick_ButtonActive(isFantasy && isOpen && !IsConfirmed ? mine!.CardArea : null);
        Users.EvtEnermyUser_SetFantasyLandEffect(isFantasy);
        foreach (var user in Users.Users)
        {
            user.CardArea.ShowHandCard(!isFantasy || user == mine);
        }
    }

    /// <summary>The hand is over for the player, or he is new to it.</summary>
    public void ResetGame()
    {
        EvtCard_ThrowCard([]);
        UpdateButtonCheck();
    }

    /// <summary>Moves cards of the player's deal, and tells the server.</summary>
    public void Change(Action<OFCBoard> change)
    {
        Placing?.CardArea.Rearrange(change);
        EvtCard_MovePos();
    }

    /// <summary>Cards of the player's deal have been moved: the server gets the positions of all.</summary>
    public void EvtCard_MovePos()
    {
        if (Placing?.Board.GetHCardPosList() is not { } positions)
        {
            return;
        }

        if (_isFantasyLand)
        {
            App.SendPacketManager.Send_OFC_FantasyMoveCardReq(Table.ServerID, Table.SINo, _dwActionID, positions);
        }
        else
        {
            var record = new ZGS_OFCHCardPos { bCount = (byte)positions.Length };
            positions.CopyTo(record.bPos, 0);
            App.SendPacketManager.Send_OFC_MoveCardReq(Table.ServerID, _dwActionID, record);
        }

        IsConfirmed = false;
        UpdateButtonCheck();
    }

    /// <summary>All cards of the deal go back into the hand.</summary>
    public void OnUnder()
    {
        Click();
        Change(board => board.ReturnHandCard(..));
    }

    /// <summary>The cards that are missing go onto the first free slots.</summary>
    public void OnAutoMove()
    {
        Click();
        Change(board => board.AutoHandCard());
    }

    /// <summary>Sends the board, without gaps in its rows. The keys stay until the server has taken it.</summary>
    public void OnConfirm()
    {
        if (Placing is not { } mine)
        {
            return;
        }

        Click();
        mine.CardArea.Rearrange(board => board.ResetPosBoardCard());
        var (slots, seconds) = (mine.Board.GetBCardList(), (ushort)mine.UserArea.GetTime());
        var record = new ZGS_OFCBCard { bCount = (byte)slots.Count(card => card != 0), bCard = slots };
        if (_isFantasyLand)
        {
            App.SendPacketManager.Send_MPCS_OFC_FantasyMakingHandRes(Table.ServerID, _dwActionID, seconds, record);
        }
        else
        {
            App.SendPacketManager.Send_MPCS_OFC_MakingHandRes(Table.ServerID, _dwActionID, seconds, record);
        }

        IsConfirmed = true;
        UpdateButtonCheck();
    }

    /// <summary>Sorts the hand by ranks and by suits in turn. The server is not concerned.</summary>
    public void OnClickSort()
    {
        Placing?.CardArea.Rearrange(board => board.Sort(_isSortBySuit));
        OfferSort(!_isSortBySuit);
        UpdateButtonCheck();
    }

    /// <summary>One more card has been put aside; 0 for none.</summary>
    public void AddThrowCard(byte card) => EvtCard_ThrowCard([.. _listThrowAwayCard, card]);

    /// <summary>All cards that the player has put aside in this hand.</summary>
    public void EvtCard_ThrowCard(byte[] cards)
    {
        _listThrowAwayCard = [.. cards.Where(card => card != 0)];
        foreach (var (index, view) in _arrThrowAwayCard.Index())
        {
            view.Object.SetActive(index < _listThrowAwayCard.Length);
            view.Picture = App.GameManager.GetCardFileName(_listThrowAwayCard.ElementAtOrDefault(index), b4ColorDeck: false);
        }
    }

    private void Click() => App.AudioManager.SetSound(KeySound, Table.ServerID);

    private void OfferSort(bool bySuit)
    {
        _isSortBySuit = bySuit;
        _btnSort.Icon = bySuit ? "suit_spade" : "icon_sort";
        _btnSort.Object.Get<Tooltip>()!.Tip = bySuit ? "UI_SORT_BY_SUIT" : "UI_SORT_BY_RANK";
    }
}
