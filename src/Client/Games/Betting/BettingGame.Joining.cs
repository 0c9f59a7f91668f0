using System.Globalization;
using Skivo.Client.Core;
using Skivo.Client.Table;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.HoldemOmaha;
using static Skivo.Client.Core.stOPTION_DATA;

namespace Skivo.Client.Games.Betting;

/// <summary>The table's rules, and the hand that is in progress when the player joins.</summary>
public abstract partial class BettingGame
{
    private const int Pots = 3, BoardCards = 5;

    // Stacks at ante tables are filled up below this part of the buy-in.
    private const int AnteRebuyPercent = 80;

    /// <summary>The kind of game that can be run twice here, 0 for none.</summary>
    protected virtual int KindRunTwice => 0;

    /// <summary>The table's options come before everything else, and again when they change.</summary>
    protected virtual void OnResTableOption(TableOptionBody option)
    {
        App.GameManager.SetTableOption(_iServerId, option.bOptionType);
        TakeOption(option.bMaxPlayer, option.n64SBlind, option.n64BBlind);
        _goBetEventController.IsRunItTwicePossible =
            (option.bOptionType & VLDefine.MD_GAME_TYPE2_RUN_IT_TWICE) != 0 && KindRunTwice != 0 && Define.BITGAMEKIND((uint)KindRunTwice, _bGameKind);
        if (IsTournament)
        {
            App.SendPacketManager.Send_LMCS_TLViewChangeReq(_iTableNo, 1);
        }
        else if (_bGameKind is VLDefine.MD_CLIENTTYPE_AN_HO or VLDefine.MD_CLIENTTYPE_AN_OH)
        {
            App.ToastPopup.simpleToastMessage(string.Format(CultureInfo.InvariantCulture, App.StringPack.GetString("OFC_WARNING_MESSAGE"), AnteRebuyPercent));
        }
    }

    /// <summary>Lays the table out for its seats. Done again it uses what there is, and everybody is seated anew.</summary>
    protected void TakeOption(byte seats, long smallBlind, long bigBlind)
    {
        _goBetEventController.ServerID = Menu.ServerID = _iServerId;
        bMySeat = -1;
        lSBlind = smallBlind;
        lBBlind = bigBlind;
        _bMaxUser = (byte)Math.Min(seats, MaxSeats);
        History.setMoneyType(MoneyType);
        History.setDefaultGameInfo(_bGameKind, _bMaxUser, smallBlind, bigBlind);
        _goUserSlot.InitUserSlot(_bMaxUser, _iServerId);
        _goUserChip.InitChips(_bMaxUser, _iServerId);
        _goTableCard.InitTableCard(_iServerId);
        SetFelt();
    }

    /// <summary>Shows the table as it is now. Whatever it showed before is gone.</summary>
    protected void ShowTable(TableSnapshot table)
    {
        ClearTable();
        (_CardInfo.dwTableNo, _CardInfo.dwStageNo, _iTableState) = (table.TableNo, table.StageNo, table.TableState);
        _goBetEventController.EvtShowMuck_SetStageNo(table.StageNo);
        _goBetEventController.SetTableState(table.TableState);

        // Free seats stand where they belong at once; only taken ones would glide there.
        bMySeat = IsSeat(table.MySeat) ? table.MySeat : (sbyte)-1;
        TurnSeats();
        foreach (var seat in Seats)
        {
            SeatPlayer(seat, table);
            PutBet(seat, table.Bets[seat]);
        }

        if (IsSeated)
        {
            TurnSeats();
            TakeMySeat(table.Players[bMySeat]);
        }

        UpdateUIWaitList();
        _goUserChip.EvtDealerChip_SetPos(table.Dealer);
        _goUserSlot.bDealer = (byte)Math.Max((sbyte)0, table.Dealer);
        ShowBoards(table);
        ShowPots(table);
        ShowTurn(table);
        _goBetEventController.EvtrunitTwice_Disable(false);
        App.PopupManager.ClearLoading();
    }

    /// <summary>Takes hand, bets and players off the table.</summary>
    protected void ClearTable()
    {
        ClearHand();
        History.StartGame();
        _goUserSlot.ResetUserSlot();
        _goBetEventController.EvtBettingBtnClear();
        _goBetEventController.EvtToggleBtnClear();
        _goBetEventController.EvtBetData_Clear();
    }

    // The own seat stands in the middle in front; for a watcher that is the server's own order.
    private void TurnSeats()
    {
        var front = IsSeated ? bMySeat : App.GameManager.GetUserCenterIdx(_bMaxUser);
        _goUserSlot.EvtUser_ResetPos(front);
        _goUserChip.EvtChip_ResetPos(front);
    }

    private void SeatPlayer(byte seat, TableSnapshot table)
    {
        var player = table.Players[seat];
        if (player.dwSeatState == 0)
        {
            return;
        }

        _goUserSlot.EvtUser(seat, player);
        var cards = table.Cards[seat].bCard;
        _goUserSlot.EvtUserCard_Setting(seat, cards);
        NoteCards(seat, cards);
        if (seat == table.MySeat)
        {
            History.setMyCard(cards);
        }

        if ((player.dwSeatState & VLDefine.MD_ST_FOLDED_SEAT) != 0)
        {
            _goUserSlot.EvtUser_SetBet((sbyte)seat, VLDefine.MD_BTN_FOLD, isNews: false);
            History.setFoldUser(seat);
        }
        else if ((player.dwSeatState & VLDefine.MD_ST_SITPLAY) != 0 && player.n64Account == 0 && cards[0] != 0)
        {
            _goUserSlot.EvtUser_SetBet((sbyte)seat, VLDefine.MD_BTN_ALLIN_CALL, isNews: false);
        }
    }

    private void PutBet(byte seat, long bet)
    {
        if (bet > 0)
        {
            _goUserChip.EvtBetChip_AddBetting(seat, bet);
            _goBetEventController.EvtBetData_AddBet(seat, bet);
        }
    }

    // Cards that both boards share lie in the middle, the others in two rows.
    private void ShowBoards(TableSnapshot table)
    {
        if (table.Boards.Count == 0)
        {
            return;
        }

        var (first, second) = (table.Boards[0].bCard, table.Boards[^1].bCard);
        if (table.IsRunTwice)
        {
            _eRunItTwice = table.Boards[0].bCount == BoardCards ? ME_RunItTwice.SECOND_TIME : ME_RunItTwice.FIRST_TIME;
        }

        for (var i = 0; i < BoardCards; i++)
        {
            if (table.IsRunTwice && first[i] != second[i])
            {
                LayBoardCard(i, first[i], ME_RunItTwice.FIRST_TIME);
                LayBoardCard(i, second[i], ME_RunItTwice.SECOND_TIME);
            }
            else
            {
                LayBoardCard(i, first[i], ME_RunItTwice.NONE);
            }
        }
    }

    private void LayBoardCard(int index, byte card, ME_RunItTwice board)
    {
        if (card != 0)
        {
            _goTableCard.EvtTableCard_Setting(index, card, board);
            NoteBoardCard(index, card, board);
        }
    }

    private void ShowPots(TableSnapshot table)
    {
        if (table.IsRunTwice)
        {
            _goUserChip.EvtTotMoney_RunItTwice(true);
            _goUserSlot.OnRunitTwice();
        }

        SetPots(table.Pots);

        // Chips that are not in the pots yet are played for as well.
        _goUserChip.EvtTotMoney_SetMoney(table.Bets.Append(TotalOf(table.Pots)).Total());
    }

    private void ShowTurn(TableSnapshot table)
    {
        if (!IsSeat(table.Turn))
        {
            return;
        }

        if (table.IsTurnLocked)
        {
            _goUserSlot.EvtUser_Lock(table.Turn, table.Seconds);
            return;
        }

        StartTurn(table.Turn, Math.Max((byte)1, table.Seconds));
    }

    /// <summary>What changes for a player who has a seat from now on.</summary>
    private void TakeMySeat(MS_SeatData me)
    {
        _lIncomeMoney = me.n64IncomeAccount;
        App.GlobalData.TournaWinCnt = me.nWinTournament;
        App.GlobalData.WinRate = me.bRingWinningRate;
        _goBetEventController.EvtNextHand_ShowButton(true);
        Menu.EvtNextHand_ShowButton(true);
        _goBetEventController.EvtRunitTwice_ShowButton(true);
        _goBetEventController.EvtSitoutCheck_SetSitout(me.dwSeatState);
        Menu.EvtSitoutCheck_SetSitout(me.dwSeatState);
        _goUserSlot.EvtUser_UpdtateVoiceChat(false);

        var rebuysByItself = App.GameManager.GetOption(eGameOption.GAME_OPTION_AUTOREBUY) ? (byte)1 : (byte)0;
        if (Define.IS_PRACTICE_GAME(_iServerId))
        {
            App.SendPacketManager.Send_MPCS_AUTO_REBUY(_iServerId, rebuysByItself);
        }
        else
        {
            App.SendPacketManager.Send_MPCS_ClientOptionInfo(_bGameKind, _iServerId, rebuysByItself, (byte)(App.GameManager.GetOptionAutoRebuy() * 100));
        }
    }
}
