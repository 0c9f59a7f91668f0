using Skivo.Platform.Scene;
using static Skivo.Client.Core.stOPTION_DATA;

namespace Skivo.Client.Core;

/// <summary>The player's options.</summary>
public sealed partial class GameManager
{
    private readonly stOPTION_DATA _Option = new();

    /// <summary>Told whether voice messages are on, whenever options are loaded or saved.</summary>
    public Action<bool>? voiceChatOption { get; set; }

    public void LoadOption()
    {
        _Option.Load(App.Preferences);
        TellVoiceChat();
        App.AudioManager.SetVolume(GetOption(eGameOption.GAME_OPTION_SOUND) ? 1 : 0);
    }

    /// <summary>Whether all of these options are on.</summary>
    public bool GetOption(eGameOption options) => (_Option.iOption & options) == options;

    /// <summary>Replaces all options and tells the open screen; <see cref="SaveOption"/> keeps them.</summary>
    public void SetOption(eGameOption options)
    {
        var scene = App.SceneManager.goOpenScene.Alive();
        App.Log.Info("SetOption : location = " + scene?.Name);
        _Option.iOption = options;
        scene?.Send("UpdateOption");
    }

    public void SaveOption()
    {
        _Option.Save(App.Preferences);
        TellVoiceChat();
    }

    /// <summary>Writes down options that take effect only later: should the program be killed before, the next start has them.</summary>
    public void KeepOption(eGameOption options) => _Option.Keep(App.Preferences, options);

    /// <summary>The share of the buy-in that is bought again: always all of it, whatever is kept.</summary>
    public float GetOptionAutoRebuy() => 1;

    public void SetOptionAutoRebuy(float share) => _Option.fAutoRebuy = share;

    private void TellVoiceChat() => voiceChatOption?.Invoke(GetOption(eGameOption.GAME_OPTION_VOICECHAT));
}
