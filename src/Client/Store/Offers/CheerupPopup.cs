namespace Skivo.Client.Store.Offers;

/// <summary>The offer for a player who has run out of chips at a table; the store opens it.</summary>
public sealed class CheerupPopup : BonusSalePopup;
