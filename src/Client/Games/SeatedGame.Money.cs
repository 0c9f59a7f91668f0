using Skivo.Client.Core;
using Skivo.Client.Core.Lists;
using Skivo.Protocol.GameCommon;

namespace Skivo.Client.Games;

/// <summary>Chips come to the table, and the player's money changes.</summary>
public abstract partial class SeatedGame
{
    /// <summary>What the player has and could bring here, in the table's own unit.</summary>
    protected long Account => (long)(App.GlobalData.GetTotalAccount(_iServerId) / (Define.IS_PRACTICE_GAME(_iServerId) ? App.GameManager.QM_Money_Gap : 1));

    // The player has a seat, but nothing yet to play with.
    private bool LacksChips => IsSeated && Players.Boxes[bMySeat] is { lUserMoney: 0, IsPlaying: false };

    protected override bool HasGivenSeatBack => LacksChips && _goBuyin.IsDeclined;

    /// <summary>By how much the buy-in's slider steps.</summary>
    protected abstract long BuyinStep(long least);

    /// <summary>Asks the player how many chips he brings; false when he has too few and has given the seat back.</summary>
    protected bool AskBuyin(long account, long usual, long least, long most, Define.eMoneyType money)
    {
        var isAsked = _goBuyin.SetBuyinData(bMySeat, BuyinStep(least), account, usual, least, Math.Min(most, account), money, _iServerId);
        if (isAsked && _isToldBroke)
        {
            // He has chips enough after all.
            ForgetNews();
            App.PopupManager.WithdrawMissingChips();
        }

        _isToldBroke = false;
        return isAsked;
    }

    /// <summary>Tells a player who has come without a seat below which part of the buy-in the table fills stacks up.</summary>
    protected void WarningMessage(int percent) => _rebuyWarning.Show(percent);

    // Other tables may have taken chips since the question was asked.
    protected override void RefuseChips()
    {
        if (!LacksChips || !_goBuyin.IsAnswered)
        {
            return;
        }

        if (_goBuyin.AskAgain(Account))
        {
            Scene?.AddAutoQuickList(_iServerId);
            CreatePopup_Ok(App.StringPack.GetString("UI_BUY_IN_REFUSED"));
        }
        else
        {
            TellMissingChips("STRING_SYS_ENOUGH_MONEY_FOR_SITDOWN");
        }
    }

    protected override void RefuseSeat(string key)
    {
        if (LacksChips)
        {
            _goBuyin.OnClose();
        }

        base.RefuseSeat(key);
    }

    /// <summary>Adds the player's gain to what he has won here, and notes whom he played with.</summary>
    protected void NoteResult(long[] gains)
    {
        if (!IsSeated)
        {
            return;
        }

        _lIncomeMoney += gains[bMySeat];
        foreach (var seat in Seats.Where(seat => seat != bMySeat))
        {
            CollectRecentlyUser(Players.getUserNo(seat));
        }
    }

    protected void OnResResultUserInfo(ResultUsersBody message) => Players.EvtUser_ResultUserInfo(message);

    private void OnBuyinInfo(MPSC_BuyinInfo message)
    {
        Log.Info($"OnBuyinInfo Seat:{message.cSeat} MySeat:{bMySeat}");
        if (IsMySeat(message.cSeat))
        {
            AskBuyin(message.n64Account, message.n64DefaultBuyinAccount, message.n64Min, message.n64Max, Define.eMoneyType.MONEY_NONE);
        }
    }

    private void OnResAccountCashRes(MPSC_AccountCashRes message) => Players.EvtUser_SetPanMoney(message.cSeat, message.n64Cash);

    private void OnResChangeAccount(MPSC_ChangeAccount message)
    {
        App.GlobalData.SetTotalAccount(message.account_info.nAccountSeqNo, message.account_info.n64TotalAccount, message.account_info.n64TotalPlayMoney);
        App.EventManager.OnEvtPut(EParam.Evt_UpdateMoney);
    }

    private void OnResChangeClubAccount(MPSC_ChangeClubAccount message)
    {
        App.DataHelper.FindOrNewInstance<DmClubMoney>().SetData(App.GameManager.FindBaseGameInfo(_iServerId).ClubID, message);
        App.EventManager.OnEvtPut(EParam.Evt_UpdateMoney);
    }
}
