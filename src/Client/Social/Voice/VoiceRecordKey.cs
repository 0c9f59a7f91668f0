using System.Numerics;
using Skivo.Platform.Input;
using Skivo.Platform.Scene;

namespace Skivo.Client.Social.Voice;

/// <summary>Tells the controller what the pointer does to the microphone key.</summary>
public sealed class VoiceRecordKey : Component, IPointerTarget, IDragTarget
{
    private VoiceChatController Controller => Object.GetAbove<VoiceChatController>()!;

    void IPointerTarget.OnHover(bool over) => Controller.OnDragOver(over);

    void IPointerTarget.OnPress(bool pressed)
    {
        if (pressed)
        {
            Controller.OnPress();
        }
        else
        {
            Controller.OnRelease();
        }
    }

    // Who slides off the key wants to cancel, not to swipe to another table.
    void IDragTarget.OnDrag(Vector2 distance)
    {
    }
}
