using SkiaSharp;

namespace Skivo.Client.Art;

/// <summary>The colours of a table: felt under the lamp, in the middle and at the rail, printed line, rail, trim and the room around.</summary>
internal sealed record Felt(SKColor Lamp, SKColor Middle, SKColor Edge, SKColor Line, SKColor Rail, SKColor RailDark, SKColor Trim, SKColor Room, SKColor RoomDark)
{
    /// <summary>The six moods by name.</summary>
    public static readonly IReadOnlyDictionary<string, Felt> Moods = new Dictionary<string, Felt>
    {
        ["normal"] = Of(0x2E8C70, 0x1B6650, 0x0D3F32, 0x8FD8BE, 0x4B3427, 0x1F140E, 0xC99A56, 0x14232A, 0x080D12),
        ["middle"] = Of(0x2F7DB0, 0x1C5683, 0x0D3152, 0x9BCBEE, 0x33404E, 0x131A22, 0xB8C6D4, 0x13212F, 0x070C13),
        ["vip"] = Of(0xA83E57, 0x77243B, 0x431121, 0xF0B3A6, 0x3B2430, 0x170D12, 0xE3B65B, 0x24141D, 0x0D080B),
        ["tournament"] = Of(0x6660BD, 0x433E8C, 0x242152, 0xC1BDF6, 0x34324B, 0x14131F, 0xB9B4F0, 0x191A30, 0x090A13),
        ["final"] = Of(0x474D5B, 0x2A2E38, 0x14161C, 0xE8BE68, 0x6B4D22, 0x241809, 0xF2CB78, 0x1F1A12, 0x0A0806),
        ["club"] = Of(0xB8703F, 0x874A26, 0x4C2611, 0xF3CDA4, 0x2F3C3C, 0x101717, 0x9CC7BE, 0x231A14, 0x0C0907),
    };

    private static Felt Of(uint lamp, uint middle, uint edge, uint line, uint rail, uint railDark, uint trim, uint room, uint roomDark) =>
        new(Rgb(lamp), Rgb(middle), Rgb(edge), Rgb(line), Rgb(rail), Rgb(railDark), Rgb(trim), Rgb(room), Rgb(roomDark));

    private static SKColor Rgb(uint value) => new(value | 0xFF000000);
}
