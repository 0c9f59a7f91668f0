/*
 * Holds one shop avatar, its values fixed once built; the callback can be attached or replaced
 * later and is handed an avatar.
 */
namespace Skivo.Client.Core.Records;

/// <summary>An avatar that can be bought.</summary>
public sealed record AvatarShopInfo
{
    public int avatarType { get; init; }

    public int avatarSeq { get; init; }

    public string avatarURL { get; init; } = "";

    public int amountType { get; init; }

    public double amount { get; init; }

    public OnChangeDelegate? onChangeDelegate { get; set; }

    public delegate void OnChangeDelegate(AvatarShopInfo avatar);
}
