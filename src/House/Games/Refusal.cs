using Skivo.Protocol.GameCommon;

namespace Skivo.House.Games;

internal static class Refusal
{
    /// <summary>The client shows the text of this code, and the connection stays open.</summary>
    public static MPBT_SysError Of(uint code) => new() { bType = SysErrorBody.Type.eSE_DISPLAY, dwCode = code };
}
