using Skivo.Client.Shell;
using Skivo.Platform.Scene;
using Skivo.Platform.Services;

namespace Skivo.Client.Web.Diagnostics;

/// <summary>Writes what the window shows once the login screen stands still, and ends the program.</summary>
internal sealed class LoginShot(App app, string path) : Component
{
    private const float StillTime = 0.5f, Longest = 60;

    private float _still;
    private float _time;

    /// <summary>Whether there was a login screen before time ran out.</summary>
    public bool IsLogin { get; private set; }

    protected override void Started() => StartRoutine(Take());

    protected override void Update(float seconds)
    {
        var isThere = app.SceneManager is { goOpenScene: not null, _eOpenScene: SceneManager.eScene.Login } && app.PopupManager.LoadingCount == 0;
        _still = isThere && Stage.RestTime() > 0 ? _still + seconds : 0;
        _time += seconds;
    }

    private IEnumerator<Wait> Take()
    {
        yield return Wait.Until(() => _still > StillTime || _time > Longest);
        IsLogin = _still > StillTime;
        var save = ScreenPicture.SaveAsync(Stage, Path.GetFullPath(path));
        yield return Wait.For(save);
        app.AssignManager.OnExitProgram();
    }
}
