using System.Numerics;
using Skivo.Platform.Input;

namespace Skivo.Client.Web.Diagnostics;

/// <summary>The strip by which the window that it stands in is moved.</summary>
public sealed class WindowStrip : AppComponent, IDragTarget
{
    public void OnDrag(Vector2 distance) => Object.Parent!.Position += distance;
}
