/*
 * Fills one row of the table list and turns clicks on it into a choice. RoomList fills a row by
 * calling SetTableList and then MarkSelected, and this order matters: the second reads the table
 * and the recommendation that the first has stored. A click goes up to the RoomList, which marks
 * its rows anew through MarkSelected. The keys for joining and watching are set last in
 * SetTableList, from the same stored state.
 */
using System.Globalization;
using Skivo.Client.Core.Lists;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Protocol.GameCommon;

namespace Skivo.Client.Lobby.Rooms;

/// <summary>A row of the table list.</summary>
public sealed partial class SetTable : AppComponent, ITableRow
{
    // Lines that have another one under them stand so much higher.
    private const float LineUp = 9, PillGap = 8, KindRoom = 158;

    [Node]
    private Button _row = null!;

    [Node]
    private Picture sprGameKind = null!;

    [Node]
    private Label uiNo = null!, uiGameKind = null!, uiGameKindEtc = null!, uiBlind = null!, uiEtc = null!, uiBuyin = null!, uiSeat = null!;

    [Node]
    private Dots _seats = null!;

    [Node]
    private Pill _recommended = null!, objVVip = null!;

    [Node]
    private Button _btnWatch = null!, _btnJoin = null!;

    /// <summary>
    /// Null until SetTableList has run; the click handlers and MarkSelected rely on it.
    /// </summary>
    private GameTable _table = null!;
    private bool isRecommend;

    /// <summary>Shows a table.</summary>
    public void SetTableList(GameTable table, bool isRecom)
    {
        (_table, isRecommend) = (table, isRecom);
        uiNo.Text = table.iTableNo.ToString(CultureInfo.InvariantCulture);
        uiNo.Color = Color(IsVVip(table) ? "brass" : "row-number");
        uiBuyin.Text = TableText.Money(App, table.lDefaltBuyin);
        sprGameKind.Name = TableText.PictureOf(table.bSINo);
        sprGameKind.Color = Color(isRecom ? "ember-high" : IsVVip(table) ? "brass" : "row-kind");
        SetLine(uiBlind, TableText.StakesOf(App, table), uiEtc, TableText.AnteOf(App, table));
        SetKind();
        SetSeatCount(table.bSeatCount);
        UpdateJoinButton();
    }

    /// <summary>Shows whether the row's table is the chosen one.</summary>
    public void MarkSelected(int tableNo)
    {
        // A recommended table keeps its own look even if its buy-in is high. The name is put
        // together, such as "row-vip-chosen", so each kind needs a style with and without the
        // ending.
        var kind = isRecommend ? "row-marked" : IsVVip(_table) ? "row-vip" : "row";
        _row.Style = KeyStyle(tableNo == _table.iTableNo ? $"{kind}-chosen" : kind);
    }

    /// <summary>The row was clicked.</summary>
    public void OnClickTableInfo() => Object.GetAbove<RoomList>()!.Select(_table);

    /// <summary>
    /// Goes by the default buy-in, with a limit for each game: 2,000,000,000 is just enough for
    /// open-face but not for Hold'em. Games without a limit get long.MaxValue.
    /// </summary>
    private static bool IsVVip(GameTable table) => table.lDefaltBuyin >= table.bSINo switch
    {
        VLDefine.MD_CLIENTTYPE_HO or VLDefine.MD_CLIENTTYPE_OH or VLDefine.MD_CLIENTTYPE_SHORTDECK => 5_000_000_000,
        VLDefine.MD_CLIENTTYPE_OFC or VLDefine.MD_CLIENTTYPE_PRO_OFC => 2_000_000_000,
        VLDefine.MD_CLIENTTYPE_MBJ => 1_000_000_000,
        _ => long.MaxValue,
    };

    /// <summary>
    /// Both cases set the height and the visibility, so a row that is filled again keeps nothing
    /// from the table before.
    /// </summary>
    private static void SetLine(Label line, string text, Label under, string textUnder)
    {
        line.Text = text;
        under.Text = textUnder;
        under.Object.SetActive(textUnder.Length > 0);
        line.Object.Y = textUnder.Length > 0 ? LineUp : 0;
    }

    private void SetKind()
    {
        var isVVip = IsVVip(_table);
        _recommended.Object.SetActive(isRecommend);
        objVVip.Object.SetActive(isVVip && !isRecommend);
        // At most one pill is shown, and the recommendation goes before the high buy-in.
        var pill = isRecommend ? _recommended : isVVip ? objVVip : null;
        SetLine(uiGameKind, TableText.KindOf(App, _table), uiGameKindEtc, TableText.VariantOf(App, _table));

        // A long name gets smaller so that the pill beside it has its room.
        var room = KindRoom - (pill == null ? 0 : pill.Width + PillGap);
        // With a pill 50 wide the room is 158 - 58 = 100, so a name 125 wide is scaled to 0.8.
        // Shorter names are never enlarged.
        uiGameKind.Object.Scale = new(MathF.Min(1, room / uiGameKind.Width));
        if (pill != null)
        {
            // Needs the new text, height and scale of the name, so it comes last. In the example
            // above the pill starts 125 * 0.8 + 8 = 108 to the right of the name's position.
            pill.Object.Position = uiGameKind.Object.Position + new System.Numerics.Vector2((uiGameKind.Width * uiGameKind.Object.Scale.X) + PillGap, 0);
        }
    }

    private void SetSeatCount(byte count)
    {
        // A count above the number of seats is cut for display: 7 of 6 shows 6 taken and counts as
        // full.
        var (taken, isFull) = (Math.Min(count, _table.bMaxSeat), count >= _table.bMaxSeat);
        (_seats.Count, _seats.Filled, _seats.Alpha) = (_table.bMaxSeat, taken, isFull ? 0.55f : 1);
        uiSeat.Text = isFull && _table.bWaitCount > 0
            ? App.StringPack.Format("UI_FULL_WAITING", _table.bWaitCount)
            : App.StringPack.Format("UI_SEATS_TAKEN", taken, _table.bMaxSeat);
    }

    private SkiaSharp.SKColor Color(string name) => Stage.Resources.Styles.Color(name);

    private ButtonStyle KeyStyle(string name) => Stage.Resources.Styles.Get<ButtonStyle>(name);
}
