/*
 * Turns a player's club requests into the lobby's replies. Hear chooses an answer by the message's
 * type, opens the ClubBook for the player and sends the replies while the book is still open. The
 * methods below it read and change clubs through the book and chips through ClubMoney; they take
 * no lock themselves and rely on the one that Hear holds. Lists of clubs and tables are cut into
 * flagged pieces by Manners.
 */
using System.Globalization;
using Skivo.House.Accounts;
using Skivo.House.Games;
using Skivo.House.Lobby;
using Skivo.House.Net;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Lobby;

namespace Skivo.House.Clubs;

/// <summary>Answers what players ask the lobby about clubs.</summary>
internal sealed class ClubDesk(ClubBook book, ClubMoney money, Manners manners)
{
    private const int ClubsInPiece = 6, TablesInPiece = 30;
    private const byte Applies = 1, Inactive = 2;

    /// <summary>Says that a table asks for a password, and no more.</summary>
    private const string Locked = "*";

    /// <summary>Where pictures are found; known once the web service runs.</summary>
    public string PictureAddress { get; set; } = "";

    /// <summary>Messages about anything else are passed over.</summary>
    public void Hear(Connection connection, Account player, ZN_PK_HEADER message)
    {
        // The switch only chooses a delegate, so nothing is read before the book is open, and
        // other messages don't open it. The arm with Applies must stay before the plain
        // LMCS_JoinClubReq, which takes any other bJoin as a wish to leave.
        Func<IEnumerable<ZN_PK_HEADER>>? answer = message switch
        {
            LMCS_JoinedClubListReq => () => Clubs(player),
            LMCS_ClubImageListReq => () => [Emblems()],
            LMCS_SearchClubReq request => () => [Card(book.Find(request.osSearchWord))],
            LMCS_JoinClubReq { bJoin: Applies } request => () => [new LMSC_JoinClubRes { bErrorCode = book.Apply(player, request.nClubID) }],
            LMCS_JoinClubReq request => () => [new LMSC_JoinClubRes { bErrorCode = book.Leave(player, request.nClubID) }],
            LMCS_ClubRejectConfirm request => () => ForgetRejection(player, request.nClubID),
            LMCS_CreateClubReq request => () => [new LMSC_CreateClubRes { bErrorCode = book.Found(player, request.osClubName, request.szClubImageURL, request.osNotice) }],
            LMCS_ClubAccountInfoReq request => () => [Account(player, request.nClubID)],
            LMCS_ClubRakeBackReq request => () => [RakeBack(player, request.nClubID)],
            LMCS_ClubTableListReq request => () => Tables(player, request.nClubID),
            LMCS_EnterClubTableReq request => () => [Way(player, request.n64ClubTableNo)],
            _ => null,
        };
        if (answer != null)
        {
            // Clubs and Tables build lazy queries that read the book while they are walked, so the
            // loop has to end before the book is closed.
            using var open = book.OpenFor(player);
            foreach (var piece in answer())
            {
                connection.Send(piece);
            }
        }
    }

    private static MS_ClubTableInfo Row(ClubTable own)
    {
        var (table, stakes) = (own.Table, own.Table.Stakes);
        // Buy-in limits go out in whole big blinds: 1,000 at a big blind of 20 gives 50, and a
        // remainder is dropped. Math.Sign makes 1 of the masked option, whichever bit it is.
        return new MS_ClubTableInfo
        {
            nClubID = table.Club, n64ClubTableNo = table.Number, szTableName = own.Name, bSINo = (byte)stakes.Kind, bOptionType = table.Options,
            bMaxSeat = (byte)table.Seats, bPlayingCount = (byte)table.Sitters.Count, szTablePW = own.IsPrivate ? Locked : "",
            n64SmallBlind = stakes.SmallBlind, n64BigBlind = stakes.BigBlind, n64Ante = stakes.Ante,
            wBuyInLimitMin = (ushort)(stakes.LeastBuyIn / stakes.BigBlind), wBuyInLimitMax = (ushort)(stakes.MostBuyIn / stakes.BigBlind),
            bAllinInsurance = 1, bRunItTwice = (byte)Math.Sign(table.Options & VLDefine.MD_GAME_TYPE2_RUN_IT_TWICE),
        };
    }

    private string AddressOf(string emblem) => InventedClubs.Emblems.Contains(emblem) ? $"{PictureAddress}/emblems/emblem_{emblem}.png" : emblem;

    /// <summary>
    /// All emblems go in a single message, hence both flags at once; the indexes count from 1.
    /// </summary>
    private LMSC_ClubImageListRes Emblems() => new()
    {
        bSendAll = Piece.First | Piece.Last,
        arrMS_ClubImageInfo = [.. InventedClubs.Emblems.Select((name, i) => new MS_ClubImageInfo { nImageIdx = i + 1, szImageUrl = AddressOf(name) })],
    };

    private IEnumerable<ZN_PK_HEADER> Clubs(Account player)
    {
        // Applicants and rejected players get a row too, but with the plain notice and a table
        // count of 0, as TablesFor gives them none. For a member, this may be what first opens the
        // club's tables; only those with somebody seated are counted.
        var clubs = book.Of(player).Select(club => new MS_ClubInfo
        {
            nID = club.Number, osClubName = club.Name, szImageUrl = AddressOf(club.Emblem), osClubNotice = club.NoticeFor(player),
            bMemberStatus = (byte)club.StandingOf(player), bMemberGrade = (byte)club.People[player].Grade, bClubStatus = club.IsActive ? (byte)1 : Inactive,
            nMemberCount = club.Members.Count(), nTableCount = book.TablesFor(player, club).Count(own => own.Table.Sitters.Count > 0),
            n64Account = money.Of(club.Number, player).Money,
        });
        return manners.Pieces(clubs, ClubsInPiece).Select(piece => new LMSC_JoinedClubListRes { arrMS_ClubInfo = piece.Items, bSendAll = piece.Flags });
    }

    /// <summary>
    /// Anybody may search, so this sends Words and not NoticeFor, which could tell the password.
    /// </summary>
    private LMSC_SearchClubRes Card(Club? club) => club == null ? new() { bErrorCode = LMSC_SearchClubRes.eCode.ER_CLUB_NOT_EXIST } : new()
    {
        nClubID = club.Number, osClubName = club.Name, szClubImageUrl = AddressOf(club.Emblem), osFounderNickName = club.Founder.Nickname,
        szCreationDate = club.Since.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture), nClubMemberCount = club.Members.Count(), osNotice = club.Words,
    };

    private ZN_PK_HEADER[] ForgetRejection(Account player, int number)
    {
        book.ForgetRejection(player, number);
        return [];
    }

    private LMSC_ClubAccountInfoRes Account(Account player, int number)
    {
        // An unknown club makes the left side null, which also differs from true, so it gets the
        // same error as a club that doesn't admit the player.
        if (book.Find(number)?.Admits(player) != true)
        {
            return new() { nClubID = number, bErrorCode = LMSC_ClubAccountInfoRes.Code.ER_NOT_EXIST };
        }

        var holding = money.Of(number, player);
        return new() { nClubID = number, n64ClubTotalAccount = holding.Money, n64ClubInplayMoney = holding.InPlay, n64ClubRakeBackMoney = holding.RakeBack };
    }

    private LMSC_ClubRakeBackRes RakeBack(Account player, int number)
    {
        if (book.Find(number)?.Admits(player) != true)
        {
            return new() { bErrorCode = LMSC_ClubRakeBackRes.Code.ER_NOT_EXIST };
        }

        // Collected before the balance is read, so that the reply shows the account as it stands
        // afterwards.
        money.CollectRakeBack(number, player);
        return new() { n64ClubAccount = money.Of(number, player).Money };
    }

    /// <summary>
    /// For an unknown club, or one that doesn't admit the player, there are no rows rather than an
    /// error code.
    /// </summary>
    private IEnumerable<ZN_PK_HEADER> Tables(Account player, int number) => manners.Pieces(book.TablesFor(player, book.Find(number)).Select(Row), TablesInPiece)
        .Select(piece => new LMSC_ClubTableListRes { nClubID = number, arrMS_CLUB_TABLE_INFO = piece.Items, bSendAll = piece.Flags });

    /// <summary>
    /// Looks only through tables that the player may sit at, so the number of another club's table
    /// ends in the error. The password isn't asked for here; ClubBook.RefusalAt compares it.
    /// </summary>
    private LMSC_EnterClubTableRes Way(Account player, long number) =>
        book.Of(player).SelectMany(club => book.TablesFor(player, club)).FirstOrDefault(own => own.Table.Number == number)?.Table is { } table
            ? new() { bGSNo = table.Server, wTableNo = table.Number, bSINo = (byte)table.Stakes.Kind }
            : new() { bErrorCode = LMSC_EnterClubTableRes.eCode.ER_NO_CLUB_TABLE_NO };
}
