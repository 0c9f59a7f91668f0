using Skivo.Client.Core.Records;
using Skivo.Platform.Drawing;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Lobby.Players;

/// <summary>
/// A player in a list: his picture, name and grade, and whether he is online. Derive from it, and give the class to a template that
/// completes "PlayerCard" or "PlayerLine".
/// </summary>
public abstract class PlayerRow : AppComponent
{
    [Node] private readonly Button _row;
    [Node] private readonly TextureView texMyProfile;
    [Node] private readonly Picture sprState;
    [Node] private readonly Label lblName;
    [Node] private readonly Picture _sprGrade;

    /// <summary>The player shown.</summary>
    public stAPI_BUDDY_INFO Player { get; private set; } = new();

    /// <summary>His picture, once it has come.</summary>
    protected Texture? Photo => texMyProfile.Texture;

    /// <summary>How much room his name has.</summary>
    protected float NameRoom
    {
        set => lblName.Width = value;
    }

    /// <summary>Shows a player. The row may have shown another one before.</summary>
    public virtual void SetUserInfo(stAPI_BUDDY_INFO player)
    {
        Object.StandFor(player.iUsn);
        if (player.iUsn != Player.iUsn)
        {
            texMyProfile.Texture = null;
            App.AvatarManager.WebDownLoadAvata(player, texMyProfile);
        }

        Player = player;
        var (isOnline, styles) = (player.IsOnline, Stage.Resources.Styles);
        _row.Style = styles.Get<ButtonStyle>(isOnline ? "row" : "row-flat");
        texMyProfile.IsGrey = !isOnline;
        sprState.Name = isOnline ? "friend_on" : "friend_off";
        lblName.Text = player.strNickName;
        lblName.Color = styles.Color(isOnline ? "cream" : "mist");
        _sprGrade.Name = "mark_lv_" + App.GameManager.getUserGrade(player.iLevel);
    }

    /// <summary>The player has been chosen.</summary>
    protected abstract void OnClickPlayer();
}
