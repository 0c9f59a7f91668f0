namespace Skivo.Client.Table;

/// <summary>The side panel from which one more table is opened. It lies over whichever table is shown.</summary>
public interface IAddTablePanel : ISidePanel
{
    /// <summary>Lists the tables of a game.</summary>
    void SetGameKind(byte bSINo);

    /// <summary>A table has opened or closed: the list leaves out those where the player is.</summary>
    void RefreshList();
}
