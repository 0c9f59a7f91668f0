namespace Skivo.Client.Table.Cards;

/// <summary>A card that can be picked up and carried with the pointer.</summary>
public interface IDraggedCard
{
    /// <summary>The card byte, 0 for none.</summary>
    byte bCardNum { get; }

    /// <summary>The picture of its face.</summary>
    string strFrontFileName { get; }

    /// <summary>Shows a card again where this one lies.</summary>
    void SetCard(byte card);
}
