/*
 * Shows the gallery's sheet of widgets, compares its picture with a stored one, and checks what
 * keeps asking for drawing. Show installs the texts first and then instantiates the template; the
 * caller disposes of the screen.
 */
using System.Numerics;
using Skivo.Platform.Headless;
using Skivo.Platform.Widgets;

namespace Skivo.Platform.Tests.Widgets;

public sealed class SheetTests
{
    [Fact]
    public void The_widget_sheet_looks_as_it_should()
    {
        using var screen = Show();
        screen.Click("focused");
        var corners = screen.Stage.Root.GetBelow<ValueList>()!.WorldCorners();
        // Hovers over the list, 40 % of the way between opposite corners.
        screen.Stage.Input.MovePointer(Vector2.Lerp(corners[0], corners[2], 0.4f));
        screen.Run(0.2);
        using var picture = screen.Draw();
        var problem = PictureComparison.Differs(picture, Path.Combine(RealContent.Root, "tests/Platform.Tests/Widgets/widgets.png"));
        Assert.True(problem == null, problem);
    }

    [Fact]
    public void Only_what_turns_asks_for_drawing()
    {
        using var screen = Show();
        screen.Run(1);
        screen.Draw().Dispose();
        // The spinner causes this so soon after a draw, as hiding it below ends it.
        Assert.True(screen.Stage.NeedsDraw);

        screen.Stage.Root.GetBelow<Spinner>()!.Object.SetActive(false);
        // Uses up the drawing that hiding the spinner asks for.
        screen.Draw().Dispose();
        screen.Run(2);
        Assert.False(screen.Stage.NeedsDraw);
    }

    private static HeadlessScreen Show()
    {
        var resources = RealContent.LoadWithGallery();
        resources.Texts.Install(new Dictionary<string, string> { ["UI_NICKNAME"] = "Nickname" }, "en");
        var screen = new HeadlessScreen(resources);
        screen.Stage.Instantiate("widgets");
        return screen;
    }
}
