using Skivo.Protocol.Lobby;

namespace Skivo.Client.Core.Lists;

/// <summary>Puts the largest big blind first.</summary>
public sealed class CmdSortBlindInfo : IComparer<MS_MC_BLIND_INFO>
{
    public int Compare(MS_MC_BLIND_INFO? left, MS_MC_BLIND_INFO? right) => Nullable.Compare(right?.n64BigBlind, left?.n64BigBlind);
}
