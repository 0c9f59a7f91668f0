/*
 * Shows one transfer from the player's own side. Direction and other player are worked out from
 * _data at each use, so text, icon, colour and the receiver for the key agree.
 */
using System.Globalization;
using Skivo.Client.Core.Records;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Social.Transfer;

/// <summary>A past transfer: what has come stands out. Its key sends chips to the same player.</summary>
public sealed class SendChipHistoryItem : AppComponent
{
    [Node] private readonly Label _lblDate, _lblType, _lblNickName, _lblAmount;
    [Node] private readonly Picture _sprType;

    private SendChipHistoryData _data = new();

    /// <summary>
    /// For player 7, a transfer from 7 to 9 is sent and Other is 9. With any other sender it counts
    /// as received, and Other is that sender.
    /// </summary>
    private bool IsSent => _data._sendusn == App.GlobalData.g_iMyUserNo;

    private (int UserNo, string Nickname) Other => IsSent ? (_data._recvusn, _data._recvname) : (_data._sendusn, _data._sendname);

    public void SetChipInfo(SendChipHistoryData data)
    {
        // Must come first, since IsSent and Other read it below.
        _data = data;
        Object.StandFor(data);
        // The invariant culture keeps "/" and ":" as written; others may put their own separators
        // there. The zone can change the day: 15:30 UTC is 00:30 on the next day at UTC+9.
        _lblDate.Text = TimeZoneInfo.ConvertTime(data._date, Stage.Clock.LocalTimeZone).ToString("yyyy/MM/dd HH:mm", CultureInfo.InvariantCulture);
        _lblType.Text = App.StringPack.GetString(IsSent ? "LOBBY_SENDCHIP_SENDER" : "LOBBY_SENDCHIP_RECEIVER");
        _sprType.Name = IsSent ? "icon_out" : "icon_in";
        _lblNickName.Text = Other.Nickname;
        _lblAmount.Text = App.GameManager.ToLabelMoney(data._amount);
        _lblType.Color = _sprType.Color = _lblAmount.Color = Stage.Resources.Styles.Color(IsSent ? "cream" : "brass-text");
    }

    private void OnClickSendChip() => App.LobbyManager.SetSendChipInfo(Other.UserNo, Other.Nickname);
}
