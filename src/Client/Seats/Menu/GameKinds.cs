using Skivo.Protocol.GameCommon;
using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.Client.Seats.Menu;

/// <summary>Finds the kind of a table's game.</summary>
public static class GameKinds
{
    /// <summary>The kind of a game number, or null for one that has no page of its own.</summary>
    public static GameKind? Of(byte bSINo) => bSINo switch
    {
        MD_CLIENTTYPE_HO or MD_CLIENTTYPE_FL_HO or MD_CLIENTTYPE_AN_HO => GameKind.Holdem,
        MD_CLIENTTYPE_OH or MD_CLIENTTYPE_AN_OH => GameKind.Omaha,
        MD_CLIENTTYPE_OFC or MD_CLIENTTYPE_PRO_OFC => GameKind.OFC,
        MD_CLIENTTYPE_MBJ => GameKind.BlackJack,
        MD_CLIENTTYPE_SHORTDECK => GameKind.SixPlus,
        VLDefine_T.MD_CLIENTTYPE_THO => GameKind.Tourna,
        _ => null,
    };
}
