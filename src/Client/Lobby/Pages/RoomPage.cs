using System.Numerics;
using Skivo.Client.Lobby.Keys;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;

namespace Skivo.Client.Lobby.Pages;

/// <summary>The lobby's first page: a row of tabs, and what the chosen one shows.</summary>
public sealed class RoomPage : AppComponent
{
    [Node]
    private SceneObject _tabContents = null!;

    private TabKey[] gameKindTap = [];
    private LobbyTab _shown = null!;

    /// <summary>The place of the tabs' large keys, in the bottom bar.</summary>
    public SceneObject CenterButton { get; set; } = null!;

    /// <summary>Shows the tab of that kind from its beginning.</summary>
    public void OnTabGameKind(byte bTabKind)
    {
        Log.Info($"OnTabGameKind bTabKind:{bTabKind}");
        App.LobbyManager.AskForMissingTables();
        var before = _shown;
        Choose(bTabKind);
        if (before != _shown)
        {
            _shown.MainKey.Replace(before.MainKey);
        }

        _shown.OnChosen(App.LobbyManager.GameKind);
    }

    internal void Build()
    {
        gameKindTap = [.. Object.AllBelow<TabKey>()];
        foreach (var keys in gameKindTap.GroupBy(key => key.Opens))
        {
            var tab = Stage.Instantiate<LobbyTab>(keys.Key, _tabContents);
            tab.MainKey.Object.SetParent(CenterButton);
            tab.MainKey.Object.Position = Vector2.Zero;
            foreach (var key in keys)
            {
                key.Content = tab;
            }
        }

        Choose(App.LobbyManager.GameKind);
        PutMainKeys();
    }

    /// <summary>The page comes back from behind another one.</summary>
    internal void OnReturn(bool isAnew)
    {
        // A swap that was under way has ended where the bar was hidden.
        PutMainKeys();
        if (isAnew)
        {
            OnTabGameKind(App.LobbyManager.GameKind);
        }
        else
        {
            _shown.Redraw();
        }
    }

    private void Choose(byte kind)
    {
        var chosen = Array.Find(gameKindTap, key => key.Kind == kind) ?? gameKindTap[0];
        (App.LobbyManager.GameKind, _shown) = (chosen.Kind, chosen.Content);
        foreach (var key in gameKindTap)
        {
            key.Toggle.SetSilently(key == chosen);
            key.Content.Object.SetActive(key.Content == _shown);
        }
    }

    private void PutMainKeys()
    {
        foreach (var key in gameKindTap)
        {
            key.Content.MainKey.Put(isUp: key.Content == _shown);
        }
    }
}
