using Skivo.Client.Core.Lists;
using Skivo.Platform.Drawing;
using Skivo.Platform.Services;
using Skivo.Platform.Widgets;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Events.Clubs;

/// <summary>The picture of a club.</summary>
/// <param name="Address">Where everybody finds it; empty for a picture that has not been uploaded.</param>
/// <param name="Own">The picture itself, if the player has taken it from his disk.</param>
public sealed record ClubEmblem(string Address, Texture? Own = null)
{
    private static readonly string[] Endings = [".png", ".jpg", ".bmp"];

    // Another player has chosen the address: it must not lead to a file of this machine.
    private bool IsLoaded => Uri.TryCreate(Address, UriKind.Absolute, out var address) && WebClient.IsOfTheWeb(address)
        && Array.Exists(Endings, ending => Address.Contains(ending, StringComparison.Ordinal));

    /// <summary>Those that the service offers; none until their list has come.</summary>
    public static List<ClubEmblem> Stock(App app) => [.. (app.DataHelper.Find<TListTable<MS_ClubImageInfo>>()?.listT ?? []).Select(image => new ClubEmblem(image.szImageUrl))];

    /// <summary>Shows it in place of what the view has shown or waited for.</summary>
    public void LoadEmblem(App app, TextureView view)
    {
        view.Texture = Own;
        app.TextureManager.WebDownLoadTexture(Own == null && IsLoaded ? Address : null, view);
    }
}
