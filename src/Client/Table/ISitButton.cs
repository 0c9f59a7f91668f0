namespace Skivo.Client.Table;

/// <summary>The key of one seat, which asks the server for it in the way of the table's game.</summary>
public interface ISitButton
{
    /// <summary>The server's seat that it stands for.</summary>
    byte cSeat { get; }

    /// <summary>Whether the seat is offered.</summary>
    bool IsFree { get; }

    void OnSitButtonClick();
}
