using Skivo.Client.Shell;
using Skivo.Platform.Sound;

namespace Skivo.Client.Social.Voice;

/// <summary>Listens to the microphone for one message. Meanwhile the game is nearly silent, so that it isn't recorded too.</summary>
internal sealed class VoiceRecorder(App app)
{
    private const float Hushed = -30, MeterGain = 5000;
    private const int MeterBin = 32;

    private Microphone? _microphone;

    /// <summary>How loud the player speaks now, from 0 to 1.</summary>
    public float Level
    {
        get
        {
            Span<float> bins = stackalloc float[MeterBin + 1];
            _microphone?.GetSpectrum(bins);
            return Math.Clamp(bins[MeterBin] * MeterGain, 0, 1);
        }
    }

    public void RecordStart()
    {
        if (app.AudioManager.Loudspeaker is not { Microphones: [var first, ..] } device)
        {
            app.ToastPopup.simpleToastMessage(app.StringPack.GetString("UI_NO_MICROPHONE"), ToastKind.Wrong);
            return;
        }

        app.AudioManager.Player?.MasterVolume = Hushed;
        _microphone = new Microphone(device, app.Log);
        app.Watch(_microphone.Start(first));
    }

    /// <summary>Frees the microphone and brings the sound back. Returns what was heard, or null if that is nothing.</summary>
    public SoundClip? RecordEnd()
    {
        if (_microphone is not { } microphone)
        {
            return null;
        }

        _microphone = null;
        microphone.End();
        app.AudioManager.Player?.MasterVolume = 0;
        return microphone.Take() is { Frames: > 0 } clip ? clip : null;
    }
}
