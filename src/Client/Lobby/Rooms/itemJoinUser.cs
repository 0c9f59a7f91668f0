using Skivo.Client.Core;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Lobby.Rooms;

/// <summary>A player with his picture, name and chips: a row beside the table list, or a seat in a table's details.</summary>
public sealed class itemJoinUser : AppComponent
{
    private (int Number, Define.eMoneyType Family) _user;

    [Node]
    private TextureView texUserPhoto = null!;

    [Node(Optional = true)]
    private Label? lblUserName = null, lblCurMoney = null;

    /// <summary>Shows a player.</summary>
    public void SetUserInfo(TablePlayer player)
    {
        lblUserName?.Text = player.Name;
        lblCurMoney?.Text = TableText.Money(App, player.Chips, player.Money);
        if (_user != (player.UserNo, player.Money))
        {
            _user = (player.UserNo, player.Money);
            texUserPhoto.Texture = null;
            App.AvatarManager.WebDownLoadAvata(player.UserNo, texUserPhoto, isReal: player.Money != Define.eMoneyType.MONEY_QM);
        }
    }
}
