/*
 * Pins the server event messages under the first id words 0x0002 and 0x0004, and adds a test for
 * the one number that a size row cannot describe. An Unread row may share its id with a Received
 * one, as MPCS_ACCOUNT_WITHDRAW does with MPSC_ChangeClubAccount.
 */
namespace Skivo.Protocol.Tests.Layouts;

public sealed class ServerEventsLayouts : LayoutTable
{
    protected override Row[] Rows =>
    [
        Received<MPBT_SysError>(0x0002, 0x0021, 9, Family.Both),
        Unread<MPBT_SYS_ERROR>(0x0002, 0x0021, 9),
        Received<MPBT_SysMsg>(0x0002, 0x0022, 8, Family.Both),
        Unread<MPBT_MSG>(0x0002, 0x0022, 8),
        Received<MPSC_ChatBlock>(0x0002, 0x0023, 5, Family.Both),
        Unread<MPSC_CHAT_BLOCK>(0x0002, 0x0023, 5),
        Received<MPSC_ChangeAccount>(0x0002, 0x0024, 39, Family.Velora),
        Received<MPSC_CHANGE_ACCOUNT>(0x0002, 0x0024, 16, Family.Quarmel),
        Received<MPSC_ChangeClubAccount>(0x0002, 0x0025, 16, Family.Both),
        Unread<MPCS_ACCOUNT_WITHDRAW>(0x0002, 0x0025, 8),
        Received<MPSC_VL_CHANGE_ACCOUNT>(0x0002, 0x0026, 21, Family.Quarmel),
        Unread<MPSC_NOTICE_JACKPOT>(0x0002, 0x0032, 52),
        Received<MPCS_VoiceNoticeReq>(0x0002, 0x0064, 4, Family.Both),
        Received<MPSC_VoiceNoticeInfo>(0x0002, 0x0065, 9, Family.Both),
        Unread<MPCS_PresentSendReq>(0x0004, 0x4004, 6),
        Received<MPSC_PresentSendRes>(0x0004, 0x4005, 6, Family.Both),
        Sent<MPCS_VL_MONEYCHANGE>(0x0004, 0x4008, 8, Family.Quarmel),
        Record<MPSC_CHANGE_ACCOUNT_OLD>(39),
    ];

    /// <summary>
    /// 258 is 0x0102, so a wrong byte order shows; -1 fails unless the sign is extended when five
    /// bytes become a long; 0x7f_ffff_ffff is the largest positive value that fits in 40 signed
    /// bits.
    /// </summary>
    [Theory]
    [InlineData(258)]
    [InlineData(-1)]
    [InlineData(0x7f_ffff_ffff)]
    public void A_jackpots_number_takes_five_bytes_with_the_lowest_one_last(long number)
    {
        var writer = new PacketWriter();
        var read = new MPSC_NOTICE_JACKPOT();

        Assert.True(new MPSC_NOTICE_JACKPOT { n64Seq = number }.WritePacket(writer));

        // The cast keeps the lowest eight bits, 2 for 258 and 255 for -1, which belong in the
        // fifth body byte.
        Assert.Equal((byte)number, writer.Written[ZN_PK_HEADER.header_length + 4]);
        Assert.True(read.ReadPacket(writer.Written, out _));
        Assert.Equal(number, read.n64Seq);
    }
}
