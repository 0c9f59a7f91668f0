/*
 * Answers a player's questions about clubs: which there are, their emblems, his money in one, its
 * tables, and the way to a table. Clubs and their tables are read from _clubs and balances from
 * _clubMoney. Lists that can grow are cut by Pieces, which yields one piece even for an empty
 * list, so the client gets an answer in any case.
 */
using Skivo.House.Accounts;
using Skivo.House.Games;
using Skivo.House.Net;
using Skivo.Protocol.Lobby;

namespace Skivo.House.Lobby;

/// <summary>The clubs: every player is a member of all of them.</summary>
internal sealed partial class VeloraLobby
{
    private const int ClubsInPiece = 6, ClubTablesInPiece = 30;

    private readonly Club[] _clubs;
    private readonly ClubMoney _clubMoney;

    /// <summary>Where pictures are found; known once the web service runs.</summary>
    public string PictureAddress { get; set; } = "";

    /// <summary>
    /// PictureAddress is read at each call, so it must be set before clients ask for clubs or
    /// emblems.
    /// </summary>
    private string Emblem(string name) => $"{PictureAddress}/emblems/emblem_{name}.png";

    private void SendClubs(Connection connection, Account player)
    {
        // Runs only while Pieces cuts the list below, so balances and table counts are those of
        // that moment.
        var clubs = _clubs.Select(club => new MS_ClubInfo
        {
            nID = club.Number, osClubName = club.Name, szImageUrl = Emblem(club.Emblem), osClubNotice = club.Notice,
            bMemberStatus = 1, bMemberGrade = 4, nMemberCount = club.Members, nTableCount = club.Tables.Count, n64Account = _clubMoney.Of(club.Number, player).Money,
        });
        // Seven clubs would go out as six, flagged First, and one, flagged Last.
        foreach (var (items, flags) in Pieces.Of(clubs, ClubsInPiece))
        {
            connection.Send(new LMSC_JoinedClubListRes { arrMS_ClubInfo = items, bSendAll = flags });
        }
    }

    /// <summary>
    /// Image numbers start at 1: anchor is 1, crown is 2. They follow the order of Club.Emblems, so
    /// a new emblem belongs at its end.
    /// </summary>
    private void SendClubImages(Connection connection) => connection.Send(new LMSC_ClubImageListRes
    {
        bSendAll = Piece.First | Piece.Last,
        arrMS_ClubImageInfo = [.. Club.Emblems.Select((name, i) => new MS_ClubImageInfo { nImageIdx = i + 1, szImageUrl = Emblem(name) })],
    });

    private void SendClubMoney(Connection connection, Account player, int number)
    {
        var isKnown = _clubs.Any(club => club.Number == number);
        // An unknown club is never looked up in the accounts; it is answered with zeros and
        // ER_NOT_EXIST.
        var (money, inPlay) = isKnown ? _clubMoney.Of(number, player) : (0, 0);
        connection.Send(new LMSC_ClubAccountInfoRes
        {
            nClubID = number, n64ClubTotalAccount = money, n64ClubInplayMoney = inPlay,
            bErrorCode = isKnown ? LMSC_ClubAccountInfoRes.Code.ER_NO : LMSC_ClubAccountInfoRes.Code.ER_NOT_EXIST,
        });
    }

    private void SendClubTables(Connection connection, int number)
    {
        // An unknown club yields no tables rather than an error, so the client receives one empty
        // piece that is both first and last.
        var tables = _clubs.Where(club => club.Number == number).SelectMany(club => club.Tables).Select(table => new MS_ClubTableInfo
        {
            nClubID = number, n64ClubTableNo = table.Number, szTableName = $"Table {table.Number}", bSINo = (byte)table.Stakes.Kind,
            bOptionType = table.Options, bMaxSeat = (byte)table.Seats, n64SmallBlind = table.Stakes.SmallBlind, n64BigBlind = table.Stakes.BigBlind,
            wBuyInLimitMin = 40, wBuyInLimitMax = 200, bAllinInsurance = 1, bRunItTwice = 1, bPlayingCount = (byte)table.Sitters.Count,
        });
        foreach (var (items, flags) in Pieces.Of(tables, ClubTablesInPiece))
        {
            connection.Send(new LMSC_ClubTableListRes { nClubID = number, arrMS_CLUB_TABLE_INFO = items, bSendAll = flags });
        }
    }

    private void EnterClubTable(Connection connection, long number)
    {
        // The request names no club, so all of them are searched and the first table with the
        // number is taken. Numbers must therefore be unique across clubs.
        var table = _clubs.SelectMany(club => club.Tables).FirstOrDefault(table => table.Number == number);
        connection.Send(table is null
            ? new LMSC_EnterClubTableRes { bErrorCode = LMSC_EnterClubTableRes.eCode.ER_NO_CLUB_TABLE_NO }
            : new LMSC_EnterClubTableRes { bGSNo = table.Server, wTableNo = table.Number, bSINo = (byte)table.Stakes.Kind });
    }
}
