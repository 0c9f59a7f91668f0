namespace Skivo.Protocol.Frames;

/// <summary>What both ends of every connection start from. They are settings that client and servers share.</summary>
/// <param name="FrameKeyA">Four words.</param>
/// <param name="FrameKeyB">Four words; odd and large ones scramble best.</param>
/// <param name="PaddingSeed">Not 0.</param>
public sealed record FrameKeys(uint[] FrameKeyA, uint[] FrameKeyB, uint PaddingSeed);
