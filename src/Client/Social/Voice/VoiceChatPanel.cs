/*
 * Shows a voice recording in progress and decides nothing itself: callers pass in the ring's part,
 * the loudness and the seconds. Each of its states is a set of widget values, and Reset puts them
 * all back to the idle ones.
 */
using System.Globalization;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Social.Voice;

/// <summary>What the player sees while he speaks: a ring that fills before the recording begins, his loudness, the seconds, and what to do.</summary>
public sealed class VoiceChatPanel : Component
{
    [Node] private readonly Picture sprLoadFill;
    [Node] private readonly Picture sprMicVisualize;
    [Node] private readonly Label lblState;
    [Node] private readonly Label lblSystem;
    [Node] private readonly Label lblTimeCount;

    /// <summary>Shows that nothing is recorded.</summary>
    public void Reset()
    {
        lblState.Key = "STRING_VOICE_RECORD_STATE_NO_VOICE";
        Reset_SystemMsg();
        Update_LoadFill(0);
        Update_Recording(0, 0);
    }

    /// <summary>
    /// Only the top is capped: a part of 1.2 still shows as a full ring.
    /// </summary>
    public void Update_LoadFill(float part) => sprLoadFill.Fill = Math.Min(1, part);

    public void ShowRecording()
    {
        lblState.Key = "STRING_VOICE_RECORD_STATE_RECORDING";
        Update_LoadFill(1);
    }

    public void Update_Recording(double seconds, float level)
    {
        // N0 rounds to whole seconds, so 2.6 is shown as 3".
        lblTimeCount.Text = string.Create(CultureInfo.InvariantCulture, $"{seconds:N0}\"");
        sprMicVisualize.Fill = level;
    }

    public void Reset_SystemMsg() => Instruct("STRING_VOICE_RECORD_SYSTEM_TOUCH_START", "white");

    public void Recording_SystemMsg() => Instruct("STRING_VOICE_RECORD_SYSTEM_SLIDEUP_CANCLE", "white");

    public void Alert_SystemMsg() => Instruct("STRING_VOICE_RECORD_SYSTEM_RELEASE_CANCLE", "error");

    /// <summary>
    /// Text and colour change together, so that the colour of the alert doesn't stay on the next
    /// instruction.
    /// </summary>
    private void Instruct(string key, string color) => (lblSystem.Key, lblSystem.Color) = (key, Stage.Resources.Styles.Color(color));
}
