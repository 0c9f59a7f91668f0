using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Core.Lists;

/// <summary>The player's money by club.</summary>
public sealed class DmClubMoney : TDicTable<int, ClubMoneyDefine>
{
    /// <summary>Takes the chips that the list shows, for the clubs of which nothing more exact is known.</summary>
    public void UpdateClubMoney(ClubInfoList clubs) => clubs.listClubInfo.ForEach(club => dic.TryAdd(club.nID, new ClubMoneyDefine(club.n64Account)));

    public override void SetData(int key, object? message)
    {
        switch (message)
        {
            case MPSC_ChangeClubAccount change:
                dic[key] = new ClubMoneyDefine(change);
                break;
            case LMSC_ClubAccountInfoRes answer:
                dic[key] = new ClubMoneyDefine(answer);
                break;
        }
    }
}
