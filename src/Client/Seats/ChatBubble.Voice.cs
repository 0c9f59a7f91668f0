using System.Globalization;
using System.Numerics;
using Skivo.Platform.Input;
using Skivo.Platform.Scene;
using Skivo.Platform.Services;
using Skivo.Platform.Sound;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Seats;

/// <summary>
/// A voice message: a click plays it, while the seconds run down. It can be heard once. It is fetched as soon as it is offered,
/// since the next message of the same player takes its place at the service.
/// </summary>
public sealed partial class ChatBubble : IPointerTarget
{
    private const float VoiceTime = 300, MarkRoom = 24;

    [Node(Optional = true)] private readonly Picture? mark;

    private SoundSource? goAudioSource;
    private WebRequest? _recording;
    private int _reciverUSN;
    private bool isVoiceChat;

    /// <summary>A voice message is being heard.</summary>
    public bool IsPlaying { get; private set; }

    /// <summary>Offers a voice message that has come at a table.</summary>
    public void SetVoiceChat(int user, int seconds, int serverId)
    {
        (_reciverUSN, isVoiceChat) = (user, true);
        _recording = App.WebClient.Get($"{App.WebApiManager.URL_VoiceDownLoad}{user}_{serverId}.wav", mostBytes: WavFile.LargestFile);
        Show(Seconds(seconds));
        _sprBack.Width += MarkRoom;
        Object.Widget!.Size = _sprBack.Size;
        _lblString.Object.X = MarkRoom / 2;
        mark?.Object.Position = new Vector2(-_lblString.Width / 2, _lblString.Object.Y);
        Object.Destroy(VoiceTime);
    }

    void IPointerTarget.OnClick()
    {
        if (isVoiceChat && !IsPlaying)
        {
            IsPlaying = true;
            mark?.Name = "popup_v_sound_s";
            StartRoutine(LoadAudio());
        }
    }

    protected override void Destroyed()
    {
        goAudioSource?.Dispose();
        _recording?.Dispose();
    }

    private static string Seconds(float seconds) => string.Create(CultureInfo.InvariantCulture, $"{MathF.Ceiling(seconds):0}\"");

    private IEnumerator<Wait> LoadAudio()
    {
        var request = _recording!;
        yield return Wait.For(request);

        // It comes from another player: what is no recording is passed over.
        if (request.Error != null || WavFile.Read(request.Bytes) is not { } clip)
        {
            Log.Warning($"No voice message of {_reciverUSN}: {request.Error ?? "this is no recording"}");
            IsPlaying = false;
            isVoiceChat = false;
            yield break;
        }

        goAudioSource = App.AudioManager.Player?.CreateSource();
        goAudioSource?.Play(clip);
        for (var left = clip.Seconds; left > 0; left -= Stage.Delta)
        {
            _lblString.Text = Seconds(left);
            yield return Wait.Frame;
        }

        yield return Wait.Seconds(0.5);
        Object.DestroyNow();
    }
}
