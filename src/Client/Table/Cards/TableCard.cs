using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Table.Cards;

/// <summary>The board: five shared cards, and five more below them when a hand is run twice.</summary>
public sealed class TableCard : AppComponent
{
    private const int Row = 5;
    private const float _fCardMoveTime = 0.2f, FlopStep = 0.1f;

    [Node] private readonly Box[] _trCardPos = [];
    [Node] private readonly SceneObject[] _trRunitTwiceTopCardPos = [];
    [Node] private readonly SceneObject[] _trRunitTwiceBottomCardPos = [];
    [Node] private readonly SceneObject _trStart;

    /// <summary>What a card is made from.</summary>
    public Template? Card { get; set; }

    /// <summary>0 to 4 the first board, 5 to 9 the second.</summary>
    public List<Card> lTableCard { get; } = [];

    public int ServerID { get; private set; }

    /// <summary>Gives the board to a table.</summary>
    public void InitTableCard(int serverId)
    {
        ServerID = serverId;
        lTableCard.ForEach(card => card.SetServerID(serverId));
        CardFaces.Prepare(App, _trCardPos[0].Width);
    }

    /// <summary>Lays a known card on the board at once.</summary>
    public void EvtTableCard_Setting(int index, byte card, ME_RunItTwice board) => CardOf(index, board).SettingCard(PlaceOf(index, board), card);

    /// <summary>Deals the first three cards.</summary>
    public void EvtTableCard_Flop(byte[] cards, ME_RunItTwice board)
    {
        for (var i = 0; i < 3; i++)
        {
            CardOf(i, board).SetFrontCard(cards[i]);
        }

        StartRoutine(OnCFlopCardAnimation(board));
    }

    public void EvtTableCard_Turn(byte card, ME_RunItTwice board) => Deal(3, card, board);

    public void EvtTableCard_River(byte card, ME_RunItTwice board) => Deal(4, card, board);

    /// <summary>Greys all cards, before the winning ones are lit.</summary>
    public void EvtTableCard_SetDarkAll() => lTableCard.ForEach(card => card.SetDark());

    public void EvtTableCard_SetDark(int index) => lTableCard[index].SetDark();

    /// <summary>Lights a card as a part of a hand. A card that both boards share lies on the first one.</summary>
    public void EvtTableCard_SetLight(int index)
    {
        var card = Find(index);
        (card is { bCardNum: 0 } && index >= Row ? lTableCard[index - Row] : card)?.SetEdge();
    }

    public void EvtTableCard_ResetEdge()
    {
        foreach (var card in lTableCard.Where(card => card.IsShown))
        {
            card.SetEdgeReset();
            card.SetPosZero();
        }
    }

    /// <summary>Takes all cards off the table.</summary>
    public void EvtTalbeCard_Clear()
    {
        StopRoutine(nameof(OnCFlopCardAnimation));
        lTableCard.ForEach(card => card.Collect(_trStart));
    }

    /// <summary>Draws the faces anew after the deck's colours have changed.</summary>
    public void EvtTableCard_Change4ColorDeck() => lTableCard.ForEach(card => card.EventOption4ColorDeck());

    protected override void Created()
    {
        for (var i = 0; i < 2 * Row; i++)
        {
            var card = Card!.Instantiate(_trStart, $"Card(Table)_{i}").Get<Card>()!;
            card.SetCardType(Cards.Card.CARD_TYPE.eCardType_Table_0 + i);
            card.SetParentPosZero(_trStart);
            card.InitCard();
            lTableCard.Add(card);
        }
    }

    private Card CardOf(int index, ME_RunItTwice board) => lTableCard[board == ME_RunItTwice.SECOND_TIME ? index + Row : index];

    private SceneObject PlaceOf(int index, ME_RunItTwice board) => board switch
    {
        ME_RunItTwice.FIRST_TIME => _trRunitTwiceTopCardPos[index],
        ME_RunItTwice.SECOND_TIME => _trRunitTwiceBottomCardPos[index],
        _ => _trCardPos[index].Object,
    };

    private Card? Find(int index)
    {
        if (index >= 0 && index < lTableCard.Count)
        {
            return lTableCard[index];
        }

        Log.Warning($"TableCard: there is no card {index}");
        return null;
    }

    private void Deal(int index, byte value, ME_RunItTwice board)
    {
        var card = CardOf(index, board);
        card.SetFrontCard(value);
        card.SetParent(PlaceOf(index, board));
        card.SetToMoveTurn(_fCardMoveTime);
    }

    private IEnumerator<Wait> OnCFlopCardAnimation(ME_RunItTwice board)
    {
        for (var i = 0; i < 3; i++)
        {
            var card = CardOf(i, board);
            card.SetParent(PlaceOf(i, board));
            card.SetToMoveTurn(_fCardMoveTime);
            yield return Wait.Seconds(FlopStep);
        }
    }
}
