using Skivo.Platform.Scene;

namespace Skivo.Client.Table.Cards;

/// <summary>The card that the player carries with the pointer; there is one for a scene.</summary>
public sealed class CursorDragItem : AppComponent
{
    private IDraggedCard? _Card;

    /// <summary>What is being carried, 0 for nothing.</summary>
    public byte GetCardNum => _Card?.bCardNum ?? 0;

    private CardView Sprite => (CardView)Object.Widget!;

    /// <summary>The one of a scene, which is made when it is first asked for.</summary>
    public static CursorDragItem In(SceneObject scene) =>
        scene.GetBelow<CursorDragItem>(includeHidden: true) ?? scene.Stage.Instantiate<CursorDragItem>(nameof(CursorDragItem), scene);

    /// <summary>Picks a card up, or lets go of everything.</summary>
    public void Set(IDraggedCard? card)
    {
        _Card = card;
        Sprite.Alpha = card == null ? 0 : 1;
        if (card != null)
        {
            Sprite.Picture = card.strFrontFileName;
            Follow();
        }
    }

    /// <summary>Lets go: the card has found another place.</summary>
    public void Clear() => Set(null);

    /// <summary>Puts the card back to where it was taken from.</summary>
    public void ReturnCard()
    {
        if (_Card is { bCardNum: not 0 } card)
        {
            card.SetCard(card.bCardNum);
            Clear();
        }
    }

    protected override void Created() => Clear();

    protected override void Update(float seconds)
    {
        if (_Card != null)
        {
            Follow();
        }
    }

    private void Follow() => Object.WorldPosition = Stage.Input.Pointer;
}
