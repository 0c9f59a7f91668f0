using Skivo.Protocol;
using Skivo.Protocol.GameCommon;

namespace Skivo.House.Games;

internal static class Refusal
{
    /// <summary>The client shows the text of this code, and the connection stays open.</summary>
    public static MPBT_SysError Of(uint code) => new() { bType = SysErrorBody.Type.eSE_DISPLAY, dwCode = code };

    /// <summary>Of a request to join: the client shows the text and leaves by itself.</summary>
    public static MPBT_SysError Of(uint code, ZN_PK_HEADER request) =>
        new() { bType = SysErrorBody.Type.eSE_DISPLAY, dwCode = code, wHWord = request.HWord, wLWord = request.LWord };
}
