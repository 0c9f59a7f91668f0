using Skivo.Client.Core;

namespace Skivo.Client.Lobby.Keys;

/// <summary>The way to the starter pack, while the player can have it.</summary>
public sealed class StarterPackKey : PopupKey
{
    protected internal override bool IsOffered => App.LobbyManager.IsCurrnetSaleFlag(Define.eGameSale_StartPack);
}
