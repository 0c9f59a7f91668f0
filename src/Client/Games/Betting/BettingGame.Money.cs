/*
 * Passes the server's money messages on to the buy-in box, the seats and the stored balances.
 * Changed balances are stored first and announced with Evt_UpdateMoney afterwards, so that whoever
 * listens reads the new amounts.
 */
using Skivo.Client.Core;
using Skivo.Client.Core.Lists;
using Skivo.Protocol.GameCommon;

namespace Skivo.Client.Games.Betting;

/// <summary>Chips come to the table, and the player's money changes.</summary>
public abstract partial class BettingGame
{
    private void OnBuyinInfo(MPSC_BuyinInfo message)
    {
        Log.Info($"OnBuyinInfo Seat:{message.cSeat} MySeat:{bMySeat}");
        if (IsMySeat(message.cSeat))
        {
            // The upper limit is what the player can pay: with a table maximum of 400 and an
            // account of 250, the box gets 250.
            _goBuyin.SetBuyinData(
                message.cSeat,
                lBBlind,
                message.n64Account,
                message.n64DefaultBuyinAccount,
                message.n64Min,
                Math.Min(message.n64Max, message.n64Account),
                Define.eMoneyType.MONEY_NONE,
                _iServerId);
        }
    }

    private void OnResAccountCashRes(MPSC_AccountCashRes message) => _goUserSlot.EvtUser_SetPanMoney(message.cSeat, message.n64Cash);

    private void OnResChangeAccount(MPSC_ChangeAccount message)
    {
        App.GlobalData.SetTotalAccount(message.account_info.nAccountSeqNo, message.account_info.n64TotalAccount, message.account_info.n64TotalPlayMoney);
        App.EventManager.OnEvtPut(EParam.Evt_UpdateMoney);
    }

    private void OnResChangeClubAccount(MPSC_ChangeClubAccount message)
    {
        // The message itself is not asked for the club; its number comes from this table's game
        // info, which a status message fills in.
        App.DataHelper.FindOrNewInstance<DmClubMoney>().SetData(App.GameManager.FindBaseGameInfo(_iServerId).ClubID, message);
        App.EventManager.OnEvtPut(EParam.Evt_UpdateMoney);
    }
}
