using Skivo.Platform.Input;

namespace Skivo.Client.Table.Cards;

/// <summary>The back that lies on my last stud card: a press draws it away.</summary>
public sealed class CardCover : AppComponent, IPointerTarget
{
    void IPointerTarget.OnPress(bool pressed)
    {
        if (pressed)
        {
            Object.GetAbove<Card>()!.OnCurverDrag();
        }
    }
}
