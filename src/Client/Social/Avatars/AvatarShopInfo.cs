using Skivo.Platform.Services;

namespace Skivo.Client.Social.Avatars;

/// <summary>An entry of the avatar shop.</summary>
/// <param name="avatarType">1 is owned, 2 on sale; below 0 it is the place for the social network's picture.</param>
/// <param name="avatarSeq">Its number at the service.</param>
/// <param name="avatarURL">Its picture; the network's has none until it is connected.</param>
/// <param name="amountType">1 is free, 2 costs chips, 3 gems.</param>
/// <param name="amount">The price.</param>
public sealed record AvatarShopInfo(int avatarType, int avatarSeq, string avatarURL, int amountType, long amount)
{
    public bool IsUnconnected => avatarType < 0 && avatarURL.Length == 0;

    public bool IsOwned => avatarType == 1 || (avatarType < 0 && !IsUnconnected);

    public bool IsFree => amountType == 1;

    /// <summary>What is on offer in the service's answer: nothing for gems.</summary>
    public static IEnumerable<AvatarShopInfo> ReadList(Json answer) => answer["AvatarList"]
        .Select(entry => new AvatarShopInfo(entry["AvatarType"].Int, entry["AvatarSeq"].Int, entry["AvatarImage"].Text, entry["AmountType"].Int, entry["Amount"].Long))
        .Where(avatar => avatar is { avatarSeq: not 0, amountType: not 3 });
}
