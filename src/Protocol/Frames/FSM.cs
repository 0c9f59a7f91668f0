/*
 * Supplies the key words that ZNSendBuffer and ZNRecvBuffer XOR into frames and take padding
 * lengths from. InitZNFsm loads states and constants; SetState then replaces only the states, so
 * it must come second. The receiver peeks with GetState and steps only once a whole frame is held.
 */
using System.Runtime.InteropServices;

namespace Skivo.Protocol.Frames;

/// <summary>Four independent streams of words. Both ends must draw every word in the same order.</summary>
public sealed class FSM
{
    public const int ZNFsm_0 = 0, ZNFsm_1 = 1, ZNFsm_2 = 2, ZNFsm_3 = 3;

    private readonly uint[] _state = new uint[4], _adder = new uint[4], _multiplier = new uint[4];

    public void InitZNFsm(ReadOnlySpan<uint> first, ReadOnlySpan<uint> second)
    {
        for (var i = 0; i < 4; i++)
        {
            _state[i] = first[i] ^ second[i];
            _adder[i] = first[i];
            _multiplier[i] = second[i];
        }
    }

    public void SetState(uint s1, uint s2, uint s3) => (_state[0], _state[1], _state[2], _state[3]) = (s1, s2, s3, (s1 & s2) | s3);

    public void UpdateState(int stream) => _state[stream] = Next(stream, _state[stream]);

    public uint GetState(int stream) => _state[stream];

    public uint GetUpdateState(int stream)
    {
        var state = _state[stream];
        UpdateState(stream);
        return state;
    }

    public uint UpdateUintState(int stream, uint value) => GetUpdateState(stream) ^ value;

    /// <summary>Scrambles the bytes in place; doing it again from the same state undoes it.</summary>
    public void UpdateState(int stream, Span<byte> bytes)
    {
        var state = _state[stream];
        foreach (ref var word in MemoryMarshal.Cast<byte, uint>(bytes))
        {
            word ^= state;
            state = Next(stream, state);
        }

        // The cast leaves out the last 1 to 3 bytes. They use up one whole word, low byte first: 6
        // bytes advance the stream twice, so both ends must split data at the same places.
        var rest = bytes[(bytes.Length & ~3)..];
        for (var i = 0; i < rest.Length; i++)
        {
            rest[i] ^= (byte)(state >> (8 * i));
        }

        _state[stream] = rest.IsEmpty ? state : Next(stream, state);
    }

    private uint Next(int stream, uint state)
    {
        // Adder 5, multiplier 3 and state 1 give 3 * (5 - 2) = 9.
        var next = _multiplier[stream] * (_adder[stream] + ~state);
        return next ^ (next >> 16);
    }
}
