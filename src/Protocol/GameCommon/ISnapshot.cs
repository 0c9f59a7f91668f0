namespace Skivo.Protocol.GameCommon;

/// <summary>A message that tells a whole table as it stands, whatever its game.</summary>
public interface ISnapshot;
