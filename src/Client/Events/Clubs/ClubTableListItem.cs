/*
 * Draws one table of a club as a list row and hands a click on it to the ClubTableList above.
 * SetItem sets each part from the record, so the same row can be filled again when its mark comes
 * or goes.
 */
using System.Globalization;
using Skivo.Client.Lobby.Rooms;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Events.Clubs;

/// <summary>The row of a club's table.</summary>
public sealed class ClubTableListItem : AppComponent
{
    private const float TagGap = 8;
    /// <summary>
    /// Limits the dots, not the numbers: a table of 10 seats gets 9 dots, while its label still
    /// ends in "/ 10".
    /// </summary>
    private const int MostDots = 9;

    [Node] private readonly Button _row;
    [Node] private readonly Picture sprGameKind;
    [Node] private readonly Label lblTableName, lblOptionType, lblBlindValue, lblBuyInValue, lblPlayerCount;
    [Node] private readonly SceneObject goTablePrivate;
    [Node] private readonly Dots _seats;

    private MS_ClubTableInfo _info = new();

    public void SetItem(MS_ClubTableInfo info, bool isChosen)
    {
        _info = info;
        _row.Style = Stage.Resources.Styles.Get<ButtonStyle>(isChosen ? "row-chosen" : "row");
        sprGameKind.Name = TableText.PictureOf(info.bSINo);
        lblTableName.Text = info.szTableName;
        lblOptionType.Text = App.GameManager.GetGameString(info.bSINo);
        lblBlindValue.Text = $"{TableText.ClubChips(App, info.n64SmallBlind)} / {TableText.ClubChips(App, info.n64BigBlind)}";
        lblBuyInValue.Text = Pair(info.wBuyInLimitMin, info.wBuyInLimitMax);
        lblPlayerCount.Text = Pair(info.bPlayingCount, info.bMaxSeat);
        (_seats.Count, _seats.Filled, _seats.Alpha) = (Math.Min((int)info.bMaxSeat, MostDots), info.bPlayingCount, info.bPlayingCount >= info.bMaxSeat ? 0.55f : 1);

        goTablePrivate.SetActive(info.szTablePW.Length > 0);
        // The tag follows the right edge of the name, so the name's text has to be set first.
        goTablePrivate.X = lblTableName.Object.X + lblTableName.Bounds.Right + TagGap;
    }

    private static string Pair(int first, int second) => string.Create(CultureInfo.InvariantCulture, $"{first} / {second}");

    /// <summary>
    /// The row has to sit below a ClubTableList; that list ignores the click while another table is
    /// being entered.
    /// </summary>
    private void OnClick_Club() => Object.GetAbove<ClubTableList>()!.OnClick_ClubTable(_info);
}
