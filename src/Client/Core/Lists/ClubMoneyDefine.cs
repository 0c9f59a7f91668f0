using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Core.Lists;

/// <summary>The player's money in a club.</summary>
public sealed record ClubMoneyDefine(long n64ClubTotalAccount = 0, long n64ClubInplayMoney = 0, long n64ClubRakeBackMoney = 0)
{
    /// <summary>Takes what a table tells; it says nothing about the rake-back.</summary>
    public ClubMoneyDefine(MPSC_ChangeClubAccount message)
        : this(message.n64TotalClubAccount, message.n64TotalClubPlayMoney)
    {
    }

    public ClubMoneyDefine(LMSC_ClubAccountInfoRes message)
        : this(message.n64ClubTotalAccount, message.n64ClubInplayMoney, message.n64ClubRakeBackMoney)
    {
    }
}
