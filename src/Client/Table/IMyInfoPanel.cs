namespace Skivo.Client.Table;

/// <summary>The panel of a table that tells the player how he is doing.</summary>
public interface IMyInfoPanel
{
    bool IsOpen { get; }

    /// <summary>Shows it, with what he has won or lost at the table of that connection.</summary>
    void Open(long lIncomeMoney, int serverID);

    void Close();
}
