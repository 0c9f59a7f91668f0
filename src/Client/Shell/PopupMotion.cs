/*
 * Moves a popup's container into view and out again, by scale, fade or slide according to its
 * action type. PopupManager calls Open once the popup is listed and Close once it is unlisted, and
 * skips both for Popup_ActionType.None, which would otherwise slide as DownMoveAction does. Close
 * hands back its tween, because the popup may be destroyed only after that has ended.
 */
using System.Numerics;
using Skivo.Platform.Motions;
using Skivo.Platform.Widgets;
using static Skivo.Client.Shell.PopupManager;

namespace Skivo.Client.Shell;

/// <summary>How popups come and go.</summary>
internal static class PopupMotion
{
    private const float OpenTime = 0.5f, CloseTime = 0.5f, ShrinkTime = 0.3f, SmallestScale = 0.1f;

    /// <summary>Brings a popup in.</summary>
    public static void Open(Widget container, Popup_ActionType action)
    {
        var popup = container.Object;
        switch (action)
        {
            case Popup_ActionType.ScaleAction:
                popup.Scale = new Vector2(SmallestScale);
                popup.ScaleTo(1, OpenTime).By(Curve.BackOut);
                break;
            case Popup_ActionType.FadeInAction:
                container.Alpha = 0;
                popup.FadeTo(1, OpenTime).By(Curve.SineOut);
                break;
            default:
                var home = popup.Position;
                // With RightMoveAction, a home at X 0 and a width of 400, the popup starts at -400
                // and slides to 0. Home has to be read before this line changes the position.
                popup.Position += WayOut(container, action);
                popup.MoveTo(home, OpenTime)
                    .By(action is Popup_ActionType.UpMoveAction or Popup_ActionType.DownMoveAction ? Curve.ExpoOut : Curve.SineOut);
                break;
        }
    }

    /// <summary>Takes a popup away.</summary>
    public static Tween Close(Widget container, Popup_ActionType action)
    {
        var popup = container.Object;
        // An opening that still runs would pull against the leaving motion. A slide out then
        // starts from wherever the popup was stopped.
        popup.StopTweens();
        return action switch
        {
            Popup_ActionType.ScaleAction => popup.ScaleTo(0, ShrinkTime).By(Curve.BackIn),
            Popup_ActionType.FadeInAction => popup.FadeTo(0, CloseTime).By(Curve.SineOut),
            _ => popup.MoveTo(popup.Position + WayOut(container, action), CloseTime).By(Curve.ExpoIn),
        };
    }

    private static Vector2 WayOut(Widget container, Popup_ActionType action) => action switch
    {
        Popup_ActionType.RightMoveAction => new Vector2(-container.Width, 0),
        Popup_ActionType.LeftMoveAction => new Vector2(container.Width, 0),
        Popup_ActionType.UpMoveAction => new Vector2(0, -container.Height),
        _ => new Vector2(0, container.Height),
    };
}
