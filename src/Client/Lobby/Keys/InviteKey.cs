namespace Skivo.Client.Lobby.Keys;

/// <summary>The way to invite friends, where there is a social network to find them.</summary>
public sealed class InviteKey : PopupKey
{
    protected internal override bool IsOffered => App.SocialNetwork.IsOffered;
}
