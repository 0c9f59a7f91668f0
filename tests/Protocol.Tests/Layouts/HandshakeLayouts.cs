/*
 * Lists the keep-alive and secret exchange messages that both families share; the 32 bytes of
 * MPSC_SecretNumRes hold eight four-byte words.
 */
namespace Skivo.Protocol.Tests.Layouts;

public sealed class HandshakeLayouts : LayoutTable
{
    protected override Row[] Rows =>
    [
        Received<ZND_AlivePing>(0xff00, 0x0000, 0, Family.Both),
        Sent<MPCS_SecretNumReq>(0xff00, 0x0001, 0, Family.Both),
        Received<MPSC_SecretNumRes>(0xff00, 0x0002, 32, Family.Both),
        Sent<MPCS_SecretCLRPT>(0xff00, 0x0003, 0, Family.Both),
    ];
}
