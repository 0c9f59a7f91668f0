namespace Skivo.Client.Core.Records;

/// <summary>A game server that waits for a free connection.</summary>
public sealed record GSInfo(string ip, int port, GSInfo.eType bType)
{
    public enum eType : byte
    {
        /// <summary>A ring table.</summary>
        eType_Velora = 0,

        /// <summary>A tournament table.</summary>
        eType_Velora_Tourna = 1,
        eType_Quarmel = 2,
    }
}
