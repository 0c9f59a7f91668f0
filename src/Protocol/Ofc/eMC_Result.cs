namespace Skivo.Protocol.Ofc;

/// <summary>What the server says to a moved card.</summary>
public enum eMC_Result : byte
{
    eMC_NOERR = 0,
    eMC_IDXERR = 1,
    eMC_CARDERR = 2,
    eMC_ACTIONIDERR = 3,
    eMC_SEATERR = 4,
}
