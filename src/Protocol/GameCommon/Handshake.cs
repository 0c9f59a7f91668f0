namespace Skivo.Protocol.GameCommon;

// The socket framework's own messages, the same on every connection.

[Message(0xff00, 0x0000, Family.Both)]
public sealed partial class ZND_AlivePing : ZN_PK_HEADER;

[Message(0xff00, 0x0001, Family.Both, ServerOnly = true)]
public sealed partial class MPCS_SecretNumReq : ZN_PK_HEADER;

[Message(0xff00, 0x0002, Family.Both)]
public sealed partial class MPSC_SecretNumRes : ZN_PK_HEADER
{
    /// <summary>The numbers from which both directions of the connection are keyed.</summary>
    [Length(8), Secret] public uint[] dwSecretNum;
}

[Message(0xff00, 0x0003, Family.Both, ServerOnly = true)]
public sealed partial class MPCS_SecretCLRPT : ZN_PK_HEADER;
