using Skivo.Client.Web.Tracking;
using Skivo.Protocol.GameCommon;

namespace Skivo.Client.Lobby.Rooms;

/// <summary>What is counted when a player follows a recommendation, by game; null where nothing is.</summary>
internal static class TableEvents
{
    /// <summary>Joining the recommended table.</summary>
    public static string? OfRecommended(byte kind) => kind switch
    {
        VLDefine.MD_CLIENTTYPE_HO or VLDefine.MD_CLIENTTYPE_QM_HO => TrackingID.GAME_HOLDEM_SUIT_SIT,
        VLDefine.MD_CLIENTTYPE_OH => TrackingID.GAME_OMAHA_SUIT_SIT,
        VLDefine.MD_CLIENTTYPE_OFC => TrackingID.GAME_OFC_SUIT_SIT,
        VLDefine.MD_CLIENTTYPE_PRO_OFC => TrackingID.GAME_POFC_SUIT_SIT,
        VLDefine.MD_CLIENTTYPE_MBJ => TrackingID.GAME_BLACKJACK_SUIT_SIT,
        VLDefine.MD_CLIENTTYPE_SHORTDECK => TrackingID.GAME_SIXPLUS_SUIT_SIT,
        _ => null,
    };

    /// <summary>Play-now.</summary>
    public static string? OfPlayNow(byte kind) => kind switch
    {
        VLDefine.MD_CLIENTTYPE_HO or VLDefine.MD_CLIENTTYPE_QM_HO => TrackingID.GAME_HOLDEM_PLAYNOW,
        VLDefine.MD_CLIENTTYPE_OH => TrackingID.GAME_OMAHA_PLAYNOW,
        VLDefine.MD_CLIENTTYPE_OFC => TrackingID.GAME_OFC_PLAYNOW,
        VLDefine.MD_CLIENTTYPE_AN_HO => TrackingID.GAME_ANTEHOLDEM_SIT,
        VLDefine.MD_CLIENTTYPE_PRO_OFC => TrackingID.GAME_POFC_PLAYNOW,
        VLDefine.MD_CLIENTTYPE_MBJ => TrackingID.GAME_BLACKJACK_PLAYNOW,
        VLDefine.MD_CLIENTTYPE_SHORTDECK => TrackingID.GAME_SIXPLUS_PLAYNOW,
        _ => null,
    };
}
