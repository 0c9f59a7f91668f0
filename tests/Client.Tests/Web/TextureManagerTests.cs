/*
 * Tests how pictures reach widgets, by address through TextureManager and by player number through
 * AvatarManager. Widgets get their texture some time after the call, so the tests wait for it,
 * then count the requests in House.Log to tell a download from a cached picture. Several cases
 * reuse or destroy a widget while its picture is still on the way.
 */
using System.Numerics;
using Skivo.House.Web;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Tests.Web;

public sealed class TextureManagerTests : WebClientTest
{
    [Fact]
    public async Task One_address_is_downloaded_once_and_then_shown_at_once()
    {
        var (first, second, third) = (View(), View(), View());
        Show("a", first);
        Show("a", second);
        await UntilAsync(() => second.Texture != null);
        Assert.Same(first.Texture, second.Texture);
        Show("a", third);
        // No time has passed since Show, so the picture must have been set inside the call, from
        // the cache.
        Assert.Same(first.Texture, third.Texture);
        Assert.Single(House.Log.Requests);

        // This call goes past the cache: a second request is made and the widget gets a new
        // texture object.
        App.TextureManager.WebDownLoadTextureNonCache(Address("a"), third);
        await UntilAsync(() => third.Texture != first.Texture);
        Assert.Equal(2, House.Log.Requests.Count);
    }

    [Fact]
    public async Task A_widget_that_is_used_again_never_gets_its_old_picture()
    {
        var (row, other) = (View(), View());
        // Loads b beforehand, so that it can be shown at once when the row changes to it.
        Show("b", other);
        await UntilAsync(() => other.Texture != null);

        House.Script.On("/a.png", Fault.Slow(TimeSpan.FromSeconds(1)));
        Show("a", row);
        // Stops halfway through the slow download of a. The row then changes to b, and the two
        // seconds that follow let a arrive too late.
        await RunAsync(0.5);
        Show("b", row);
        await RunAsync(2);
        Assert.Same(other.Texture, row.Texture);
    }

    [Fact]
    public async Task A_picture_that_fails_leaves_the_widget_and_the_next_one_comes()
    {
        House.Script.On("/a.png", Fault.Broken);
        House.Script.On("/b.png", Fault.Silent);
        var views = new[] { View(), View(), View(), View() };
        Show("a", views[0]);
        Show("b", views[1]);
        Show("c", views[2]);
        Show("d", views[3]);
        // The widget for c is gone before its download, so c is not requested: the three requests
        // are a, b and d.
        views[2].Object.DestroyNow();
        // The wide limit leaves room for b, which gets no answer, to be given up first.
        await UntilAsync(() => views[3].Texture != null, 300);
        Assert.Null(views[0].Texture ?? views[1].Texture);
        Assert.Equal(3, House.Log.Requests.Count);
        Assert.Equal(2, Lines.Count(line => line.Text.StartsWith("Error TextureWebLoad::IEDownLoad Msg:")));
    }

    [Fact]
    public async Task Players_are_asked_for_once_and_their_pictures_shown()
    {
        Accounts.Create(new("player", "secret", "Player1"), out var player);
        var (seat, row, nobody) = (View(), View(), View());
        App.AvatarManager.WebDownLoadAvata(player!.Number, seat, true);
        App.AvatarManager.WebDownLoadAvata(player.Number, row, true);
        App.AvatarManager.WebDownLoadAvata(999_999, nobody, true);
        await UntilAsync(() => seat.Texture != null && row.Texture != null);
        // Another second, so that a late picture for the unknown number would be noticed.
        await RunAsync(1);
        Assert.Null(nobody.Texture);
        // One question for the player, although two widgets wanted him, and one for the unknown
        // number.
        Assert.Equal(2, House.Log.Requests.Count(request => request.Path.Contains("/Avatar/")));
    }

    [Fact]
    public async Task A_widget_that_shows_the_next_player_never_gets_the_last_ones_picture()
    {
        Accounts.Create(new("player", "secret", "Player1"), out var player);
        House.Script.On("/avatars/", Fault.Slow(TimeSpan.FromSeconds(1)));
        var row = View();
        App.AvatarManager.WebDownLoadAvata(player!.Number, row, true);
        // Waits until the picture itself is requested, so the change of player falls into the
        // download and not into the question before it.
        await UntilAsync(() => House.Log.Requests.Any(request => request.Path.Contains("/avatars/")));
        App.AvatarManager.WebDownLoadAvata(999_999, row, true);
        // Longer than the slow answer takes. The new number has no account, so a texture here
        // could come from the last player alone.
        await RunAsync(3);
        Assert.Null(row.Texture);
    }

    private void Show(string name, TextureView view) => App.TextureManager.WebDownLoadTexture(Address(name), view);

    private string Address(string name) => $"{House.Address}/pictures/avatars/{name}.png";

    private TextureView View()
    {
        var view = App.Stage.Root.AddChild("view").Add<TextureView>();
        view.Size = new Vector2(64);
        return view;
    }
}
