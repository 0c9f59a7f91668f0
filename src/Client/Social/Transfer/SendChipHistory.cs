/*
 * Asks for the transfers whenever the page becomes active, provided there is a login record. Read
 * turns each entry of the answer into a record or null, and a single null keeps the whole answer
 * from the list. SetList therefore gets complete lists only, and a failure leaves the rows as they
 * are.
 */
using System.Globalization;
using System.Numerics;
using Skivo.Client.Core.Records;
using Skivo.Client.Shell.Kit;
using Skivo.Client.Web;
using Skivo.Platform.Services;
using Skivo.Platform.Templates;
using Skivo.Protocol.Lobby;
using static Skivo.Client.Web.WebApiManager.eWebReqAddressType;

namespace Skivo.Client.Social.Transfer;

/// <summary>The player's transfers, asked for each time the page is shown. Until an answer is there, the last one stays.</summary>
public sealed class SendChipHistory : AppComponent
{
    [Node] private readonly WellList _list;

    public void SetList(IReadOnlyList<SendChipHistoryData> transfers) =>
        _list.Show<SendChipHistoryItem, SendChipHistoryData>(transfers, (row, transfer) => row.SetChipInfo(transfer));

    protected override void BecameActive()
    {
        if (App.DataHelper.Find<MS_DBLoginInfo4>() is { } me)
        {
            App.WebApiManager.Ask(this, eWebReqAddressType_SendChipHistory, $"usn={me.nUserNo}&logintoken={me.szLoginToken}")
                .Then(CBApiSendChipHistory, App.PopupManager.TellFailure);
        }
    }

    /// <summary>Null when a number of the transfer is missing or is none.</summary>
    private static SendChipHistoryData? Read(Json transfer)
    {
        // FromUnixTimeSeconds throws outside these bounds, so the seconds are compared before they
        // are converted; one bad date then gives null instead of an exception.
        var (first, last) = (DateTimeOffset.MinValue.ToUnixTimeSeconds(), DateTimeOffset.MaxValue.ToUnixTimeSeconds());
        return Number("transfer_seq", out uint number) && Number("transfer_chip_cnt", out long amount)
            && Number("transfer_dts", out long seconds) && seconds >= first && seconds <= last
            ? new SendChipHistoryData
            {
                _seq = number, _amount = amount, _date = DateTimeOffset.FromUnixTimeSeconds(seconds), _strdate = transfer["transfer_date"].Text,
                _sendusn = transfer["sender_usn"].Int, _sendname = transfer["sender_screen_name"].Text,
                _recvusn = transfer["receiver_usn"].Int, _recvname = transfer["receiver_screen_name"].Text,
            }
            : null;

        // The type of the out variable sets the range: "-5" is read as an amount, but fails for
        // transfer_seq, which is a uint. Nothing but digits and a leading sign is accepted, so
        // "1,000" and "1.5" fail too.
        bool Number<T>(string key, out T number)
            where T : struct, IBinaryInteger<T> => T.TryParse(transfer[key].Text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out number);
    }

    // A list with a gap would be a wrong account of the player's money.
    private void CBApiSendChipHistory(Json answer)
    {
        // ToList reads the entries once, so the test for null and the list shown use the same
        // records.
        var transfers = answer["CHIP_TRANSFER_LIST"].Select(Read).ToList();
        if (transfers.Contains(null))
        {
            App.PopupManager.TellFailure(WebFailure.Unreadable);
        }
        else
        {
            SetList(transfers!);
        }
    }
}
