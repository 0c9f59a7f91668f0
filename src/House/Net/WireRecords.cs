using System.Net;
using Skivo.House.Accounts;
using Skivo.Protocol.Lobby;

namespace Skivo.House.Net;

/// <summary>The house's own things as records of the wire.</summary>
internal static class WireRecords
{
    /// <summary>Which site the house is; clients learn it from the login.</summary>
    public const byte Site = 166, QuarmelSite = 205;

    public const string Country = "KR";

    public static byte[] Address { get; } = IPAddress.Loopback.GetAddressBytes();

    /// <param name="unit">How much of the account is one chip of the receiving family.</param>
    public static T Fill<T>(T record, Account player, long unit = 1) where T : MS_AccountInfo
    {
        var balance = player.Balance;
        record.nAccountSeqNo = balance.Sequence;
        record.n64TotalAccount = balance.Chips / unit;
        record.n64TotalPlayMoney = balance.InPlay / unit;
        record.n64RakeBack = balance.RakeBack / unit;
        record.n64VL = balance.Points;
        record.bUserLevel = (byte)balance.Level;
        record.wTicketCount = (ushort)player.Tickets.Count;
        return record;
    }

    public static T FillLogin<T>(T record, Account player, string token, long unit = 1) where T : MS_DBLoginInfo
    {
        Fill(record, player, unit);
        record.szLoginToken = token;
        record.nUserNo = unit == 1 ? player.Number : player.QuarmelNumber;
        record.osNickName = player.Nickname;
        record.bSiteKey = unit == 1 ? Site : QuarmelSite;
        record.szEmail = player.Email;
        record.bEmailAuthorized = player.IsEmailConfirmed ? (byte)1 : (byte)0;
        record.szCountry = Country;
        return record;
    }

    public static MS_Wait_UserInfo Waiting(Account player) =>
        new() { nUserNo = player.Number, osNickName = player.Nickname, szCountry = Country };
}
