using Skivo.Client.Core;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Seats.Menu;

/// <summary>What I have: chips, with those at tables, and gems. At a club's table it is what I have there.</summary>
public sealed class MenuMoney : EventBase
{
    [Node] private readonly Picture sprChip;
    [Node] private readonly Label _lblChips;
    [Node] private readonly Label _lblDiamond;

    /// <summary>The connection of the table.</summary>
    public int ServerID { get; set; }

    /// <summary>The menu opens. Money in a club is asked for: each of its tables tells only what it knew itself, and in any order.</summary>
    public void Open()
    {
        var club = App.GameManager.FindBaseGameInfo(ServerID);
        sprChip.Name = club.IsClub ? "chip_club" : "chip_5";
        if (club.IsClub && App.LobbyManager.IsClubUse)
        {
            App.NetworkManager.SendPacketToLobby(new LMCS_ClubAccountInfoReq { nClubID = club.ClubID });
        }

        Update_Money();
        Update_Diamond(App.DataHelper.Find<MS_DBLoginInfo4>()?.n64Diamond ?? 0);
    }

    public void Update_Money()
    {
        var money = Math.Max(0, App.GlobalData.GetTotalAccount(ServerID)) + Math.Max(0, App.GlobalData.GetPlayMoney(ServerID));

        // In a tournament too it is the account's money, which its chips are not.
        _lblChips.Text = App.GameManager.ToLabelMoney(money, Define.eMoneyType.MONEY_NONE, isDollor: !App.GameManager.FindBaseGameInfo(ServerID).IsClub);
    }

    public void Update_Diamond(long count) => _lblDiamond.Text = count.ToString("N0", System.Globalization.CultureInfo.InvariantCulture);

    public override void OnEventProcess(EParam type, string? text)
    {
        if (type == EParam.Evt_UpdateMoney)
        {
            Update_Money();
        }
    }
}
