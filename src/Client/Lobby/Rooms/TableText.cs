using Skivo.Client.Core;
using Skivo.Client.Core.Lists;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Lobby.Rooms;

/// <summary>A table in words: its game, its stakes and what is special about it.</summary>
internal static class TableText
{
    private const int BlindsInAnte = 10;

    /// <summary>The game.</summary>
    public static string KindOf(App app, GameTable table) => app.StringPack.GetString(table.bSINo switch
    {
        VLDefine.MD_CLIENTTYPE_OH => "STRING_KIND_OMAHA",
        VLDefine.MD_CLIENTTYPE_OFC or VLDefine.MD_CLIENTTYPE_PRO_OFC => "STRING_KIND_OFC",
        VLDefine.MD_CLIENTTYPE_FL_HO => "STRING_KIND_FL_HOLDEM_S",
        VLDefine.MD_CLIENTTYPE_AN_HO => "STRING_KIND_ANTE_HOLDEM_S",
        VLDefine.MD_CLIENTTYPE_AN_OH => "STRING_KIND_ANTE_OMAHA_S",
        VLDefine.MD_CLIENTTYPE_MBJ => "STRING_KIND_BLACKJACK",
        VLDefine.MD_CLIENTTYPE_SHORTDECK => "STRING_KIND_SIXPLUS_S",
        _ => "STRING_KIND_HOLDEM_S",
    });

    /// <summary>What the game's name leaves out; often nothing.</summary>
    public static string VariantOf(App app, GameTable table) =>
        table.bSINo == VLDefine.MD_CLIENTTYPE_PRO_OFC ? app.StringPack.GetString("STRING_KIND_PRO_OFC")
        : (table.bOptionType & VLDefine.MD_GAME_TYPE2_HIGHSPEED) != 0 ? app.StringPack.GetString("UI_TURBO")
        : "";

    /// <summary>Both blinds, the worth of a point, or the smallest and the largest bet.</summary>
    public static string StakesOf(App app, GameTable table) =>
        Stakes(table.bSINo, table.SBlindMoney, table.bSINo == VLDefine.MD_CLIENTTYPE_MBJ ? table.lTableMoney : table.BBlindMoney, amount => Money(app, amount));

    /// <summary>The same of a club's table.</summary>
    public static string StakesOf(App app, MS_ClubTableInfo table) =>
        Stakes(table.bSINo, table.n64SmallBlind, table.n64BigBlind, amount => ClubChips(app, amount));

    /// <summary>The ante; nothing in games without one.</summary>
    public static string AnteOf(App app, GameTable table) => table.bSINo is VLDefine.MD_CLIENTTYPE_AN_HO or VLDefine.MD_CLIENTTYPE_AN_OH
        ? app.StringPack.Format("STRING_GAME_ANTE", Money(app, BlindsInAnte * table.BBlindMoney))
        : "";

    /// <summary>The picture of the game.</summary>
    public static string PictureOf(int kind) => kind switch
    {
        VLDefine.MD_CLIENTTYPE_OH or VLDefine.MD_CLIENTTYPE_AN_OH => "kind_omaha",
        VLDefine.MD_CLIENTTYPE_OFC or VLDefine.MD_CLIENTTYPE_PRO_OFC => "kind_ofc",
        VLDefine.MD_CLIENTTYPE_MBJ => "kind_blackjack",
        VLDefine.MD_CLIENTTYPE_SHORTDECK => "kind_sixplus",
        _ => "kind_holdem",
    };

    /// <summary>What a key says that does it.</summary>
    public static string KeyOf(TableAccess access) => access switch
    {
        TableAccess.Wait => "UI_WAIT",
        TableAccess.Watch => "UI_WATCH",
        _ => "UI_JOIN",
    };

    /// <summary>An amount as the lobby writes it.</summary>
    public static string Money(App app, long amount, Define.eMoneyType kind = Define.eMoneyType.MONEY_NONE) =>
        app.GameManager.ToLabelMoney(amount, kind);

    /// <summary>Chips of a club, which are no dollars: its tables write them in the same way.</summary>
    public static string ClubChips(App app, long amount) => app.GameManager.ToLabelMoney(amount, Define.eMoneyType.MONEY_NONE, isDollor: false);

    private static string Stakes(int kind, long small, long big, Func<long, string> written) => kind switch
    {
        VLDefine.MD_CLIENTTYPE_OFC or VLDefine.MD_CLIENTTYPE_PRO_OFC => written(small),
        VLDefine.MD_CLIENTTYPE_FL_HO => $"{written(2 * small)} / {written(2 * big)}",
        VLDefine.MD_CLIENTTYPE_MBJ when big == 0 => written(small),
        _ => $"{written(small)} / {written(big)}",
    };
}
