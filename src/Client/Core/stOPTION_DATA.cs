using Skivo.Platform.Services;

namespace Skivo.Client.Core;

/// <summary>The player's options, kept on the device.</summary>
public sealed class stOPTION_DATA
{
    private const eGameOption Default = eGameOption.GAME_OPTION_SOUND | eGameOption.GAME_OPTION_VIBRATION | eGameOption.GAME_OPTION_SHOWRANKHAND
        | eGameOption.GAME_OPTION_AUTOSWITCH | eGameOption.GAME_OPTION_RUNITWICE | eGameOption.GAME_OPTION_PUSHNOTIFICATION
        | eGameOption.GAME_OPTION_BGM | eGameOption.GAME_OPTION_VOICECHAT;

    private const string OptionKey = "Option", AutoRebuyKey = "OptionAutoRebuy";

    private eGameOption _kept = Default;

    public eGameOption iOption { get; set; } = Default;

    /// <summary>The share of the buy-in that is bought again by itself.</summary>
    public float fAutoRebuy { get; set; } = 1;

    public void Load(Preferences preferences)
    {
        iOption = _kept = (eGameOption)preferences.GetInt(OptionKey, (int)Default);
        fAutoRebuy = preferences.HasKey(OptionKey) ? preferences.GetFloat(AutoRebuyKey) : 1;
    }

    public void Save(Preferences preferences) => Keep(preferences, iOption);

    /// <summary>Keeps other options than those in force. Only what has changed is written: another client may have changed the rest.</summary>
    public void Keep(Preferences preferences, eGameOption options)
    {
        preferences.SetBits(OptionKey, (int)(options ^ _kept), (int)options, (int)Default);
        preferences.SetFloat(AutoRebuyKey, fAutoRebuy);
        _kept = options;
    }

    [Flags]
    public enum eGameOption
    {
        None = 0,
        GAME_OPTION_AUTOREBUY = 1,
        GAME_OPTION_SOUND = 2,
        GAME_OPTION_VIBRATION = 4,
        GAME_OPTION_SHOWRANKHAND = 8,
        GAME_OPTION_4COLORDECK = 16,
        GAME_OPTION_AUTOSWITCH = 32,
        GAME_OPTION_RUNITWICE = 64,
        GAME_OPTION_PUSHNOTIFICATION = 128,
        GAME_OPTION_BGM = 256,
        GAME_OPTION_PUBLICPROFILE = 512,
        GAME_OPTION_VOICECHAT = 1024,
    }
}
