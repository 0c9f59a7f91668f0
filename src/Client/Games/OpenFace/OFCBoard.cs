using Skivo.Cards;
using static Skivo.Cards.CardDefine;
using static Skivo.Cards.OpenFaceRows;

namespace Skivo.Client.Games.OpenFace;

/// <summary>
/// A seat's thirteen slots and the cards of its latest deal. Cards lie at places: 0 to 12 are the slots from the bottom left,
/// and from <see cref="Hand"/> on the hand has one for each dealt card. Whether a board is any good is the server's to say.
/// </summary>
public sealed class OFCBoard
{
    /// <summary>The leftmost place of the hand.</summary>
    public const int Hand = SlotCount;

    // The cards of earlier deals, which stay where they are.
    private readonly byte[] _settled = new byte[SlotCount];
    private byte[] _listHCardNum = [];
    private int[] _places = [];

    /// <summary>The player may move the dealt cards.</summary>
    public bool IsOpen { get; set; }

    /// <summary>The latest deal, in the order in which it came.</summary>
    public IReadOnlyList<byte> Dealt => _listHCardNum;

    /// <summary>Where each of the dealt cards lies.</summary>
    public IReadOnlyList<int> Places => _places;

    /// <summary>The dealt cards that are not on the board, from the left.</summary>
    public IEnumerable<byte> InHand => HandPlaces.Select(CardAt).Where(IsFace);

    /// <summary>How many of the dealt cards still have to go onto the board.</summary>
    public int Missing => Math.Max(0, ToPlace(_listHCardNum.Count(IsFace)) - _places.Count(place => place < Hand));

    private IEnumerable<int> HandPlaces => Enumerable.Range(Hand, _places.Length);

    public static bool IsFace(byte card) => card is >= CX_CARD_STARTNO and <= CX_CARD_SET;

    /// <summary>Whether a slot can show it: a face, a back or nothing.</summary>
    public static bool IsKnown(byte card) => card is <= CX_CARD_SET or CX_CARD_BLANK;

    public byte CardAt(int place) => Array.IndexOf(_places, place) is >= 0 and var dealt ? _listHCardNum[dealt] : _settled.ElementAtOrDefault(place);

    /// <summary>What lies there can't be taken, and nothing can be put there. Once enough are placed, that holds for the cards left over.</summary>
    public bool IsLock(int place) => !IsOpen || CardAt(place) == CX_CARD_BLANK || (place < Hand ? _settled[place] != 0 : CardAt(place) != 0 && Missing == 0);

    /// <summary>For each dealt face its slot, counted from 1, or 0 for the hand.</summary>
    public byte[] GetHCardPosList() => [.. _places.Where((_, dealt) => IsFace(_listHCardNum[dealt])).Select(place => (byte)(place < Hand ? place + 1 : 0))];

    /// <summary>All thirteen slots, 0 for an empty one.</summary>
    public byte[] GetBCardList() => [.. Enumerable.Range(0, SlotCount).Select(CardAt)];

    public IEnumerable<int> FreeSlots(Range slots) => SlotsIn(slots).Where(slot => CardAt(slot) == 0);

    public bool HasDealtCards(Range slots) => SlotsIn(slots).Any(_places.Contains);

    /// <summary>The board as the server has it; the deal is over.</summary>
    public void SetBCard(ReadOnlySpan<byte> slots)
    {
        Array.Clear(_settled);
        slots.CopyTo(_settled);
        SetHandListReg([]);
    }

    /// <summary>New cards in the hand. A face that comes twice is held once.</summary>
    public void SetHandListReg(byte[] cards)
    {
        _listHCardNum = [.. cards.Where((card, i) => !IsFace(card) || Array.IndexOf(cards, card) == i)];
        _places = [.. Enumerable.Range(Hand, _listHCardNum.Length)];
        IsOpen = false;
    }

    /// <summary>Whether the player may carry the card at one place to another.</summary>
    public bool CanMove(int from, int to) => from != to && CardAt(from) != 0 && !IsLock(from) && !IsLock(to);

    /// <summary>Moves a dealt card; one that lies there already takes its place.</summary>
    public void Move(int from, int to)
    {
        for (var i = 0; i < _places.Length; i++)
        {
            _places[i] = _places[i] == from ? to : _places[i] == to ? from : _places[i];
        }
    }

    /// <summary>Takes the dealt cards on these slots back into the hand.</summary>
    public void ReturnHandCard(Range slots)
    {
        foreach (var slot in _places.Intersect(SlotsIn(slots)).ToArray())
        {
            Move(slot, HandPlaces.Except(_places).First());
        }
    }

    /// <summary>Fills the free ones of these slots with cards of the hand, from the left, as far as cards are missing.</summary>
    public void Place(IEnumerable<byte> cards, Range slots)
    {
        foreach (var (place, slot) in HandPlaces.Where(place => cards.Contains(CardAt(place))).Zip(FreeSlots(slots)).Take(Missing).ToArray())
        {
            Move(place, slot);
        }
    }

    /// <summary>Fills the board from the bottom up.</summary>
    public void AutoHandCard() => Place(InHand, ..);

    /// <summary>Packs each row to the left.</summary>
    public void ResetPosBoardCard()
    {
        for (var row = 0; row < RowCount; row++)
        {
            var slots = SlotsIn(SlotsOf(row));
            foreach (var (from, to) in slots.Where(slot => CardAt(slot) != 0).Zip(slots).ToArray())
            {
                (_settled[from], _settled[to]) = (_settled[to], _settled[from]);
                Move(from, to);
            }
        }
    }

    /// <summary>Orders the hand from the ace down and from spades to clubs, by ranks first or by suits first.</summary>
    public void Sort(bool bySuit)
    {
        int[] held = [.. Enumerable.Range(0, _places.Length).Where(dealt => _places[dealt] >= Hand)];
        var order = held.OrderByDescending(dealt => bySuit ? CX_CARD_SUIT(_listHCardNum[dealt]) : 0)
            .ThenByDescending(dealt => CardMask.RankOf(_listHCardNum[dealt])).ThenByDescending(dealt => _listHCardNum[dealt]);
        foreach (var (dealt, place) in order.Zip(HandPlaces))
        {
            _places[dealt] = place;
        }
    }

    /// <summary>Puts the dealt cards where the server has them. Positions that can't all be true change nothing.</summary>
    /// <param name="positions">As <see cref="GetHCardPosList"/> has them; cards beyond them stay.</param>
    public void ResetHCard(byte[] positions)
    {
        int[] slots = [.. _places.Select((place, dealt) => dealt < positions.Length ? positions[dealt] - 1 : place < Hand ? place : -1)];
        int[] taken = [.. slots.Where(slot => slot >= 0)];
        if (positions.Length > _places.Length || taken.Distinct().Count() < taken.Length || taken.Any(slot => slot >= SlotCount || _settled[slot] != 0))
        {
            return;
        }

        // All leave their places before any comes back into the hand, so that no two meet.
        _places = [.. slots.Zip(_places, (slot, place) => slot >= 0 || place < Hand ? slot : place)];
        for (int dealt; (dealt = Array.IndexOf(_places, -1)) >= 0;)
        {
            _places[dealt] = HandPlaces.Except(_places).MinBy(place => Math.Abs(place - Hand - dealt));
        }
    }

    /// <summary>The first dealt card that a confirmed board does not have; 0 when it has all.</summary>
    public byte FindThrowCard(byte[] slots) => _listHCardNum.Where(IsFace).Except(slots).FirstOrDefault();

    private static int[] SlotsIn(Range slots)
    {
        var (first, count) = slots.GetOffsetAndLength(SlotCount);
        return [.. Enumerable.Range(first, count)];
    }
}
