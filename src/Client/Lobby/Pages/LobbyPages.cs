using System.Numerics;
using Skivo.Client.Lobby.Keys;
using Skivo.Platform.Motions;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;

namespace Skivo.Client.Lobby.Pages;

/// <summary>Which page of the lobby is on show, and the slide between the room page and any other.</summary>
public sealed class LobbyPages : AppComponent
{
    private const float SlideTime = 0.5f, TopBarWay = 110, BottomBarWay = 130;

    [Node]
    private SceneObject _mainView = null!, _otherPages = null!, _conTop = null!, _conBottom = null!;

    // Lies over everything during a slide and takes the presses.
    [Node]
    private SceneObject _cover = null!;

    // The page that is on show, comes or goes.
    private LobbyPage? _page;

    /// <summary>No other page is to be seen.</summary>
    public bool IsRoomPage => _page == null;

    /// <summary>A slide is under way.</summary>
    public bool IsPageChanging => _cover.ActiveSelf;

    /// <summary>Slides back to the room page; nothing happens during a slide.</summary>
    public void GoRoomPage()
    {
        if (IsPageChanging || _page is not { } page)
        {
            return;
        }

        page.IsOpen = false;
        ShowRoomPage(page, isShown: true);
        _mainView.GetBelow<RoomPage>()!.OnReturn(isAnew: page.From != PageSide.Below);
        Slide(page, 1, 0, () =>
        {
            _page = null;
            page.Object.SetActive(false);
            page.OnClosed();
        });
    }

    internal void Build()
    {
        foreach (var key in Object.AllBelow<PageKey>().Where(key => key.IsOffered).ToList())
        {
            key.Page = Stage.Instantiate<LobbyPage>(key.Opens, _otherPages);
            key.Page.From = key.From;
            key.Page.Object.SetActive(false);
            if (key.Page.ComesFirst && IsRoomPage)
            {
                Show(key.Page, slides: false);
            }
        }
    }

    internal void Open(LobbyPage page, bool slides)
    {
        if (IsRoomPage && page.CanOpen())
        {
            Show(page, slides);
            page.OnOpen();
        }
    }

    // A page that comes first hears of it after the scene's own start, which clears the loading indicator.
    protected override void Started() => _page?.OnOpen();

    private void Show(LobbyPage page, bool slides)
    {
        (_page, page.IsOpen) = (page, true);
        page.Object.SetActive(true);
        if (slides)
        {
            Slide(page, 0, 1, () => ShowRoomPage(page, isShown: false));
        }
        else
        {
            Put(page, 1);
            ShowRoomPage(page, isShown: false);
        }
    }

    private void Slide(LobbyPage page, float from, float to, Action end)
    {
        // The key that has begun the slide would take Enter again.
        Stage.Input.FocusOn(null);
        _cover.SetActive(true);
        Put(page, from);
        page.Object.BeginMoving();
        Object.ValueTo(from, to, SlideTime, part => Put(page, part)).By(Curve.ExpoOut).Then(() =>
        {
            _cover.SetActive(false);
            end();
        });
    }

    // The way is measured at each step: the window may get another shape meanwhile.
    private void Put(LobbyPage page, float part)
    {
        var way = Object.Widget!.Size * page.From switch { PageSide.Left => -Vector2.UnitX, PageSide.Right => Vector2.UnitX, _ => -Vector2.UnitY };
        page.Object.Shift = way * (1 - part);
        _mainView.Shift = -way * part;
        _conBottom.Shift = new Vector2(0, -BottomBarWay * part);
        _conTop.Shift = new Vector2(0, page.From == PageSide.Below ? 0 : TopBarWay * part);
    }

    private void ShowRoomPage(LobbyPage other, bool isShown)
    {
        _mainView.SetActive(isShown);
        _conBottom.SetActive(isShown);
        _conTop.SetActive(isShown || other.From == PageSide.Below);
    }
}
