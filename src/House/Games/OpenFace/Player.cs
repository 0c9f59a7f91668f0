using Skivo.Cards;
using Skivo.House.Games.Dealing;
using Skivo.House.Rules;
using static Skivo.Cards.OpenFaceRows;
using static Skivo.Protocol.Ofc.VLDefineOFC;

namespace Skivo.House.Games.OpenFace;

/// <summary>One who plays the hand, with all the cards that he will get.</summary>
/// <param name="fantasyCards">How many he gets at once; 0 outside of fantasyland.</param>
internal sealed class Player(Place place, Deck deck, int fantasyCards)
{
    private const int LaterDeal = 3, King = 11;

    private readonly Queue<byte[]> _deals = new(fantasyCards > 0
        ? [deck.Draw(fantasyCards)]
        : [deck.Draw(OFC_MAX_HCARD), .. deck.Draw(OFC_MAX_CARD - OFC_MAX_HCARD).Chunk(LaterDeal)]);

    public Place Place => place;

    public int Seat => place.Seat;

    public bool IsInFantasyland => fantasyCards > 0;

    public Board Board { get; private set; } = Board.Empty;

    public List<byte> Discards { get; } = [];

    /// <summary>What he has to place now.</summary>
    public Request? Request { get; private set; }

    /// <summary>A board of fantasyland is his secret until the showdown.</summary>
    public bool IsHidden { get; set; } = fantasyCards > 0;

    public bool EarnsFantasyland => Board is { IsFull: true, IsFouled: false } && OpenFaceRows.EarnsFantasyland(Board[Bottom], Board[Top], IsInFantasyland);

    /// <summary>The cards of his fantasyland in the next hand, 0 for none.</summary>
    public int NextFantasyCards(bool isProgressive)
    {
        if (!EarnsFantasyland || IsInFantasyland || !isProgressive)
        {
            return EarnsFantasyland ? OFC_MAX_HCARDF : 0;
        }

        var top = HandEvaluator.Best(Board[Top]);
        return (top.Category, CardMask.RankOf(Board[Top][top.Positions[0]])) switch
        {
            (HandCategory.OnePair, < King) => OFC_MAX_HCARDF,
            (HandCategory.OnePair, King) => PRO_OFC_MAX_HCARDF_KK,
            _ => PRO_OFC_MAX_HCARDF,
        };
    }

    public Request Deal(uint id, DateTimeOffset begins) => Request = new Request(id, _deals.Dequeue(), begins);

    /// <summary>His placement is final: what is not on the board is put aside.</summary>
    public void Take(Board board)
    {
        Discards.AddRange(Request!.Cards.Except(board.Slots));
        (Board, Request) = (board, null);
    }
}
