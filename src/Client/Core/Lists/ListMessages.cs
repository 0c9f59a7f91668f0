/*
 * Sorts each lobby message to the list it concerns and changes that list inside DataHelper, where
 * the table lists also find their options. Apply asks five handlers in turn until one claims the
 * message by its type. Long lists come in pieces and mostly go through TakePiece, while small
 * changes look up one row and edit it in place with IfKnown. Options have to arrive before the
 * tables that use them, because both table lists drop a record whose option they can't find.
 */
using Skivo.Protocol;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Core.Lists;

/// <summary>
/// Lets the lists follow the lobbies' messages. Every screen that hears the lobbies calls it first and then draws anew what it shows;
/// a list's last piece carries <see cref="Piece.Last"/>.
/// </summary>
public static class ListMessages
{
    /// <summary>Brings a message into the list that it is about; false when it is about none. Changes of what is unknown do nothing.</summary>
    public static bool Apply(App app, ZN_PK_HEADER message) =>
        VeloraTables(app.DataHelper, app, message) || QuarmelTables(app.DataHelper, app, message) || Tournaments(app.DataHelper, message)
        || Sports(app.DataHelper, app, message) || Clubs(app.DataHelper, app, message);

    /// <summary>
    /// True means that the message's type belongs here, not that anything changed: a change to an
    /// unknown table still ends the search in Apply.
    /// </summary>
    private static bool VeloraTables(DataHelper data, App app, ZN_PK_HEADER message)
    {
        switch (message)
        {
            case LMSC_GSList list:
                Ensure(data, () => new GameServerList()).AddRange(list.gslist);
                return true;
            case LMSC_AddGs added:
                data.Find<GameServerList>()?.Add(added.gs_info);
                return true;
            case LMSC_DelGs gone:
                data.Find<GameServerList>()?.Remove(gone.bGSNo);
                return true;
            case LMSC_TableOptionList list:
                Ensure(data, () => new TableOptions()).AddRange(list.table_option);
                return true;
            case LMSC_TableOptionAdd added:
                Ensure(data, () => new TableOptions()).Add(added.table_option);
                return true;
            case LMSC_TableOptionChange change:
                IfKnown(data.Find<TableOptions>()?.Find(change.wTableOptionNo), option => option.bUseType = change.bUseType);
                return true;
            case LMSC_TableList list:
                TakePiece(data, list.bSendAll, () => new GameTableList(app, list.tables), tables => tables.AddRange(list.tables));
                // Pieces before the last leave the flag as it is, and with |= the first piece of a
                // later list doesn't clear it again.
                app.LobbyManager.isVLTableListRes |= list.bSendAll.HasFlag(Piece.Last);
                return true;
            case LMSC_AddTable added:
                // The row takes its stakes from the option, so that is looked up before the row is
                // built. This constructor sets neither server nor players: bGSNo is given here,
                // and both counts start at 0.
                IfKnown(data.Find<TableOptions>()?.Find(added.table_info_h.wTableOptionNo), option =>
                    data.Find<GameTableList>()?.Add(new GameTable(added.table_info_h, option) { bGSNo = added.bGSNo }));
                return true;
            case LMSC_DelTable gone:
                data.Find<GameTableList>()?.Remove(gone.wTableNo);
                return true;
            case LMSC_MiddleTableInfo change:
                Change(change.wTableNo, row => (row.bSeatCount, row.bWaitCount) = (change.table_info_m.bSeatCount, change.table_info_m.bWaitCount));
                return true;
            case LMSC_AddWaitInfo joined:
                // The sum is an int and is held within a byte: 255 and one more gives 256, which
                // stays 255. Likewise below, 0 less one gives -1, which stays 0.
                Change(joined.wTableNo, row => row.bWaitCount = byte.CreateSaturating(row.bWaitCount + 1));
                return true;
            case LMSC_DelWaitInfo left:
                Change(left.wTableNo, row => row.bWaitCount = byte.CreateSaturating(row.bWaitCount - 1));
                return true;
            case LMSC_RoomListRes room:
                Change(room.wTableNo, row => row.bWaitCount = (byte)room.waitInfo.Length);
                return true;
            default:
                return false;
        }

        void Change(int tableNo, Action<GameTable> change) => IfKnown(data.Find<GameTableList>()?.Find(tableNo), change);
    }

    private static bool QuarmelTables(DataHelper data, App app, ZN_PK_HEADER message)
    {
        var tables = data.Find<QMGameTableList>();
        switch (message)
        {
            case LMSC_BLINDOPTION_INFO list:
                // Both ways convert the blinds by writing into the message's own records, so a
                // message must be applied only once. The first piece also leaves out blinds below
                // 100 after conversion; the following ones don't.
                TakePiece(data, list.bSendAll, () => new QMTableOptions(app, list.arrBlindInfo), options => options.AddRange(list.arrBlindInfo));
                return true;
            case LMSC_BLINDOPTION_CHANGE change:
                // Only game kinds 1 and 2 are taken. Table rows copied their amounts when they
                // were built, so rows already listed keep the old blinds.
                data.Find<QMTableOptions>()?.AddRange(change.arrBlindInfo.Where(option => option.bGameType is 1 or 2));
                return true;
            case LMSC_BLINDOPTION_DEL gone:
                Each(gone.arrOptionNo, number => data.Find<QMTableOptions>()?.Remove(number));
                return true;
            case LMSC_GSLIST_INFO list:
                // An empty answer is passed over even when it is marked as first, so the servers
                // already known stay.
                if (list.arrGSInfo.Length > 0)
                {
                    TakePiece(data, list.bSendAll, () => new QMGSInfoList(list.arrGSInfo), servers => servers.AddRange(list.arrGSInfo));
                }

                return true;
            case LMSC_GSLIST_CHANGE change:
                data.Find<QMGSInfoList>()?.AddRange(change.arrGSInfo);
                return true;
            case LMSC_GSLIST_DEL gone:
                Each(gone.arrGSNo, number => data.Find<QMGSInfoList>()?.Remove(number));
                return true;
            case LMSC_TABLELIST_INFO list:
                app.Log.Info($"--------------LMSC_TABLELIST_INFO bCount:{list.arrTableInfo.Length} bSendAll:{(byte)list.bSendAll}");
                if (list.arrTableInfo.Length > 0)
                {
                    TakePiece(data, list.bSendAll, () => new QMGameTableList(app, list.arrTableInfo), rows => rows.AddRange(list.arrTableInfo));
                    app.LobbyManager.isQMTableListRes |= list.bSendAll.HasFlag(Piece.Last);
                }

                return true;
            case LMSC_TABLELIST_CHANGE change:
                Each(change.arrTableInfo, record => tables?.Change(record));
                return true;
            case LMSC_TABLELIST_DEL gone:
                // Rows are keyed by the server's number plus the offset: with 4000, table 12 is
                // row 4012. Without it the row wouldn't be found.
                Each(gone.arrTableNo, number => tables?.Remove(number + Define.CHAGE_QM_ROOM_NUM));
                return true;
            case LMSC_TABLE_ENTERED change:
                Each(change.arrTableEntered, entered => Seat(tables?.Find(entered.wTableNo + Define.CHAGE_QM_ROOM_NUM), entered.bEnteredCount));
                return true;
            case LMSC_TABLEDETAIL_RES details:
                Seat(tables?.Find(details.wTableNo + Define.CHAGE_QM_ROOM_NUM), details.bCount);
                return true;
            default:
                return false;
        }
    }

    private static bool Tournaments(DataHelper data, ZN_PK_HEADER message)
    {
        switch (message)
        {
            case LMSC_T_ListRes4 list:
                // A first piece throws the old list away, so tournaments missing from the new one
                // disappear. Another piece adds to the list or, unlike in TakePiece, starts one
                // when none is there.
                if (list.bSendAll.HasFlag(Piece.First))
                {
                    data.Remove<TournamentList>();
                }

                Ensure(data, () => new TournamentList()).AddRange(list.entries);
                return true;
            case LMSC_TLChangeState change:
                IfKnown(data.Find<TournamentList>()?.Find(change.nTournamentNo), tournament => tournament.info.bCurrentState = change.bCurrentState);
                return true;
            case LMSC_TListChangePlayer change:
                IfKnown(data.Find<TournamentList>()?.Find(change.nTournamentNo), tournament => tournament.info.wTotalEntrantCnt = change.wTotalEntrantCnt);
                return true;
            default:
                return false;
        }
    }

    private static bool Sports(DataHelper data, App app, ZN_PK_HEADER message)
    {
        var events = data.Find<SportsMatchList>();
        switch (message)
        {
            case LMSC_SportsEventUrl addresses:
                data.Overwrite(new SportsEventUrl(addresses.msSportsEventUrl));
                return true;
            case LMSC_SportsEventListRes list:
                // Every event is given the stage's present time before it enters the list, as a
                // single added event is below. Later pieces don't replace events already known,
                // which keep their earlier data.
                Each(list.msEventList, entry => entry.msEventInfo.CompareClocks(app.Stage.Clock.GetUtcNow()));
                TakePiece(data, list.bSendAll, () => new SportsMatchList(app, list.msEventList), known => known.AddRange(list.msEventList));
                return true;
            case LMSC_SportsEventListAdd added:
                added.msEventList.msEventInfo.CompareClocks(app.Stage.Clock.GetUtcNow());
                events?.Add(added.msEventList);
                return true;
            case LMSC_SportsEventListDel gone:
                events?.Del(gone.nEventNo);
                return true;
            case LMSC_SportsMatchInfo change:
                // Even eES_ViewEnd leaves the event in the list here; AddRange tests for that
                // state only on arrival.
                IfKnown(events?.Find(change.nEventNo), entry => (entry.msMatchInfo, entry.msEventInfo.bEventState) = (change.msMatchInfo, change.bEventState));
                return true;
            case LMSC_SportsOddsUpdate change:
                SetOdds(change.nEventNo, change.wOdds);
                return true;
            case LMSC_SportsPurchaseInfo change:
                SetOdds(change.nEventNo, change.wOdds);
                return true;
            // Other results don't match this pattern and reach default, so the odds stay and Apply
            // returns false for them.
            case LMSC_SportsPurchaseRes { nResult: LMSC_SportsPurchaseRes.Accepted or LMSC_SportsPurchaseRes.OddsChanged } answer:
                SetOdds(answer.nEventNo, answer.wOdds);
                return true;
            case LMSC_SportsEventState change:
                IfKnown(events?.Find(change.nEventNo), entry => entry.msEventInfo.bEventState = change.bEventState);
                return true;
            case LMSC_SportsStakeList stakes:
                // The first stakes of an event stand; SportsStakeList ignores a second set for the
                // same number.
                Ensure(data, () => new SportsStakeList()).Add(stakes.nEventNo, stakes.n64Stake);
                return true;
            default:
                return false;
        }

        void SetOdds(int eventNo, ushort[] odds) => IfKnown(events?.Find(eventNo), entry => entry.msEventInfo.wOdds = odds);
    }

    private static bool Clubs(DataHelper data, App app, ZN_PK_HEADER message)
    {
        switch (message)
        {
            case LMSC_JoinedClubListRes list:
                TakePiece(data, list.bSendAll, () => new ClubInfoList(list.arrMS_ClubInfo), clubs => clubs.AddRange(list.arrMS_ClubInfo));
                // The money waits for the last piece, when the list is complete. UpdateClubMoney
                // only fills gaps, so an amount from LMSC_ClubAccountInfoRes isn't overwritten by
                // the list's chips.
                if (list.bSendAll.HasFlag(Piece.Last))
                {
                    // Ensure runs before IfKnown tests the clubs, so DmClubMoney is made even
                    // without a club list.
                    IfKnown(data.Find<ClubInfoList>(), Ensure(data, () => new DmClubMoney()).UpdateClubMoney);
                }

                return true;
            case LMSC_ClubTableListRes list:
                // Pieces for a club other than the current one are dropped, since a single
                // ClubTableInfoList serves whichever club is current.
                if (list.nClubID == app.GameManager.ClubState.iCurrentClubID)
                {
                    TakePiece(data, list.bSendAll, () => new ClubTableInfoList(list.arrMS_CLUB_TABLE_INFO), tables => tables.AddRange(list.arrMS_CLUB_TABLE_INFO));
                }

                return true;
            case LMSC_ClubImageListRes list:
                TakePiece(data, list.bSendAll, () => new TListTable<MS_ClubImageInfo>(list.arrMS_ClubImageInfo), images => images.AddRange(list.arrMS_ClubImageInfo));
                return true;
            case LMSC_ClubAccountInfoRes answer:
                // Any other code leaves the known money alone; a good answer replaces it, also
                // where it came from the club list.
                if (answer.bErrorCode == LMSC_ClubAccountInfoRes.Code.ER_NO)
                {
                    data.FindOrNewInstance<DmClubMoney>().SetData(answer.nClubID, answer);
                }

                return true;
            default:
                return false;
        }
    }

    /// <summary>
    /// Runs at most one of the two actions: a first piece starts a new list, and a later one
    /// extends the list that is there. A later piece without a list is dropped, as its beginning is
    /// missing.
    /// </summary>
    private static void TakePiece<T>(DataHelper data, Piece piece, Func<T> start, Action<T> goOn)
        where T : class
    {
        if (piece.HasFlag(Piece.First))
        {
            data.Overwrite(start());
        }
        else if (data.Find<T>() is { } list)
        {
            goOn(list);
        }
    }

    /// <summary>
    /// Makes an object on every call, hands it to data and returns what data then holds, so callers
    /// must fill the returned object and not the one made.
    /// </summary>
    private static T Ensure<T>(DataHelper data, Func<T> make)
        where T : class
    {
        data.Add(make());
        return data.Find<T>()!;
    }

    private static void Each<T>(IEnumerable<T> items, Action<T> action)
    {
        foreach (var item in items)
        {
            action(item);
        }
    }

    private static void Seat(GameTable? row, byte players) => IfKnown(row, known => known.bSeatCount = players);

    private static void IfKnown<T>(T? known, Action<T> action)
        where T : class
    {
        if (known != null)
        {
            action(known);
        }
    }
}
