using Skivo.Client.Core;
using Skivo.Platform.Scene;
using Skivo.Platform.Sound;

namespace Skivo.Client.Shell;

/// <summary>Sound effects by index, and the music.</summary>
public sealed class AudioManager(App app) : AppService(app), IDisposable
{
    private const int ClickSound = 2;
    private const float fBGMVolume = 0.3f;

    private float fVolume = 1;
    private bool isPlay;

    /// <summary>Called with the index of each effect that is to be heard.</summary>
    internal event Action<int>? Sounding;

    /// <summary>What plays the sounds; without it the game is silent. Recordings get their sources here.</summary>
    public SoundPlayer? Player { get; private set; }

    /// <summary>What the sounds are heard from; to be set before <see cref="Start"/>.</summary>
    public IAudioDevice? Loudspeaker { get; set; }

    /// <summary>Makes the sounds, once the content with their recipes is there.</summary>
    public void Start()
    {
        if (Loudspeaker != null && Player == null)
        {
            Player = new SoundPlayer(Loudspeaker, App.Stage.Resources.Content, App.Log, App.Stage.Clock);
            Player.Music.Volume = fBGMVolume;
            _ = Player.Start();
            App.Stage.Input.Clicked += PlayClick;
        }
    }

    /// <summary>Plays an effect. That of a table is heard only while the table is on the screen; other screens have the id 0.</summary>
    public void SetSound(int index, int iServerId = 0)
    {
        if (iServerId == 0 || iServerId == App.GameManager.ActiveServerID)
        {
            Sounding?.Invoke(index);
            Player?.Play(index, fVolume);
        }
    }

    /// <summary>The loudness of later effects, 0 to 1.</summary>
    public void SetVolume(float volume) => fVolume = volume;

    /// <summary>Starts the music if the player wants any. Until it is stopped, further calls do nothing.</summary>
    public void StartBGM(bool isRandom, bool isLoop)
    {
        if (isPlay)
        {
            return;
        }

        isPlay = true;
        var wanted = App.GameManager.GetOption(stOPTION_DATA.eGameOption.GAME_OPTION_BGM);
        App.Log.Info($"[clientlog:sndOption]{wanted}");
        if (wanted)
        {
            Player?.Music.Start(isLoop);
            App.Log.Info("ClientLog:StartBGM");
        }
    }

    public void StopBGM()
    {
        isPlay = false;
        Player?.Music.Stop();
        App.Log.Info("ClientLog:StopBGM");
    }

    public void Dispose() => Player?.Dispose();

    // What is done at a table has sounds of its own.
    private void PlayClick(SceneObject control)
    {
        if (App.SceneManager._eOpenScene <= SceneManager.eScene.Lobby || control.GetAbove<PopupBase>() != null)
        {
            SetSound(ClickSound);
        }
    }
}
