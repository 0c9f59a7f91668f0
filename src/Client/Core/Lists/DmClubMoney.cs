using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Core.Lists;

/// <summary>The player's money by club.</summary>
public sealed class DmClubMoney : TDicTable<int, ClubMoneyDefine>
{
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
