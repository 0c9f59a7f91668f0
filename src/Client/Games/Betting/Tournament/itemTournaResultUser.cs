/*
 * Shows one player's name and has the avatar manager load the picture for iUsn into the row's own
 * texture view.
 */
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Games.Betting.Tournament;

/// <summary>A player in the finish window.</summary>
public sealed class itemTournaResultUser : AppComponent
{
    [Node] private readonly TextureView _texAvatar;
    [Node] private readonly Label _lblName;

    public void SetItem(int iUsn, string strName)
    {
        _lblName.Text = strName;
        App.AvatarManager.WebDownLoadAvata(iUsn, _texAvatar, isReal: true);
    }
}
