using Skivo.Protocol.Lobby;

namespace Skivo.Client.Core.Lists;

/// <summary>Puts clubs in which the player has the higher grade first, then the older ones.</summary>
public sealed class CmdSortMS_ClubInfo : IComparer<MS_ClubInfo>
{
    public int Compare(MS_ClubInfo? left, MS_ClubInfo? right) =>
        Nullable.Compare(Place(left), Place(right));

    private static (byte Grade, int Number)? Place(MS_ClubInfo? club) => club == null ? null : (club.bMemberGrade, club.nID);
}
