/*
 * Checks lobby messages against packets written out in hex, where sizes and offsets alone would
 * not show the order of the parts. Packet puts a header before the body, VLFactory turns the bytes
 * into a message, and Written serialises that message again, so the byte comparison covers reading
 * and writing at once. The chip test covers reading alone, and the clock test calls its record
 * directly.
 */
namespace Skivo.Protocol.Tests;

/// <summary>Lobby messages whose parts stand in an unusual order, given as bytes.</summary>
public sealed class LobbyMessageTests
{
    [Fact]
    public void Blind_levels_stand_behind_the_tournament_and_are_kept_in_the_record()
    {
        // Numbers are little-endian: 2a000000 is tournament 42, and 64000000 and c8000000 are the
        // blinds 100 and 200. The 02 before the tournament agrees with the two levels behind it.
        var packet = Packet("0650 2370", "0700 03 02 2a000000 64000000 c8000000");

        var message = Assert.IsType<LMSC_TLBlindOption>(VLFactory.CreatePacket(packet).Message);

        Assert.Equal(42, message.nTournamentNo);
        Assert.Equal([100u, 200u], message.t_blind_info.dwBigBlind);
        Assert.Equal(packet, Written(message));
    }

    [Fact]
    public void Each_listed_tournament_is_followed_by_place_and_name()
    {
        // Every entry is a record of 29 bytes, then a two-byte place and the name in UTF-16. The
        // name has no terminator; the 02 after ffffffff in the first record fits its two
        // characters, and the second has 00 there and no name.
        var packet = Packet(
            "0650 0670",
            "00 0200 11",
            "01000000 00000000 01 00000000 00000000 ffffffff 00 02 0000 04 00 01 01", "0300", "4100 4200",
            "02000000 00000000 01 00000000 00000000 01000000 00 00 0000 04 00 08 01", "0000");

        var message = Assert.IsType<LMSC_T_ListRes4>(VLFactory.CreatePacket(packet).Message);

        Assert.Equal(Piece.First | Piece.Last, message.bSendAll);
        // The guarantee travels in thousands, so ffffffff becomes 4,294,967,295 × 1000, which
        // needs a long.
        Assert.Equal([(1, 4_294_967_295_000), (2, 1000)], message.infos.Select(info => (info.nTournamentNo, info.lGuarantee)));
        Assert.Equal([(ushort)3, (ushort)0], message.wBustOutRanking);
        Assert.Equal(["AB", ""], message.szTouraNames);
        Assert.Equal(packet, Written(message));
    }

    [Fact]
    public void A_negative_count_of_changed_chips_means_none()
    {
        // The count ffffffff reads as -1 and no entries follow, so taking it as unsigned would run
        // past the end of the packet.
        var message = Assert.IsType<LMSC_TLChangeChips>(VLFactory.CreatePacket(Packet("0650 4370", "2a000000 ffffffff")).Message);

        Assert.Empty(message.listMSChips);
    }

    [Fact]
    public void A_match_counts_down_by_the_servers_clock()
    {
        var info = new MS_SportsEventInfo { tDBTime = 1_700_000_060 };

        // The server is 60 seconds ahead of the local time passed in, and the gap comes out
        // positive, as server time minus local time.
        info.CompareClocks(DateTimeOffset.FromUnixTimeSeconds(1_700_000_000));

        Assert.Equal(TimeSpan.FromMinutes(1).Ticks, info.lDBGapTime);
    }

    private static byte[] Packet(string id, params string[] body)
    {
        // The header is ten bytes: two for the length, four for the id and four zeros.
        var bytes = Convert.FromHexString(("0000" + id + "00000000" + string.Concat(body)).Replace(" ", ""));
        // The length includes the header and is set in its low byte alone, so a test packet has to
        // stay under 256 bytes.
        bytes[0] = (byte)bytes.Length;
        return bytes;
    }

    private static byte[] Written(ZN_PK_HEADER message)
    {
        var writer = new PacketWriter();
        // The writer's refusal becomes the failure text, which tells why a message could not be
        // written.
        Assert.True(message.WritePacket(writer), writer.Refusal);
        return writer.Written.ToArray();
    }
}
