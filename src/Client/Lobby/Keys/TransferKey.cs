namespace Skivo.Client.Lobby.Keys;

/// <summary>The way to send chips to another player, where the service allows it.</summary>
public sealed class TransferKey : PopupKey
{
    protected internal override bool IsOffered => App.GameManager.isTransfer;
}
