using Skivo.Protocol.Lobby;

namespace Skivo.Client.Core.Lists;

/// <summary>A tournament as the lobby lists it.</summary>
/// <param name="info">What the server tells about it.</param>
/// <param name="strName">Its name.</param>
/// <param name="bustOutRank">The place at which the player finished; 0 when he didn't.</param>
public sealed record TournamentInfo(MS_T_TourInfo3 info, string strName, ushort bustOutRank)
{
    /// <summary>Whether there is nothing left to play for the player, who may be out before the others.</summary>
    public bool IsOver => (info.bCurrentState & VLDefineMC.MD_CTS_END) != 0 || info.bParticipated > 1;

    /// <summary>While he plays, his table keeps this at the place that he holds.</summary>
    public ushort bustOutRank { get; set; } = bustOutRank;
}
