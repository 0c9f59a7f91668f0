/*
 * Asks a SightTeller, over a pipe, what is on the stage and checks the JSON line it answers with.
 * The bench builds a screen from a template whose widgets are covered, disabled, transparent,
 * clipped or secret in turn. After a click and a question, the test runs frames until the answer
 * is complete, then compares names, texts, middles and states.
 */
using System.IO.Pipes;
using System.Text.Json;
using Skivo.Platform.Diagnostics;
using Skivo.Platform.Tests.Widgets;
using Skivo.Platform.Widgets;

namespace Skivo.Platform.Tests.Diagnostics;

public sealed class SightTests
{
    [Fact]
    public void Another_program_is_told_what_the_player_sees_and_can_click_but_no_password()
    {
        // The box lies over the covered button and takes its clicks. The clear label has no
        // opacity and the cut one sits 60 below the top of a panel 40 high that clips, so neither
        // may be reported.
        using var bench = new Bench("""
            <Button name="covered" size="100 44" plain="Covered"/>
            <Box size="120 60" touchable="true"/>
            <Button name="grey" at="top-left 10 10" size="100 44" plain="Grey" enabled="false"/>
            <Button name="key" at="top-left 200 10" size="100 44"><Label name="caption" plain="Join"/></Button>
            <Tab name="tab" at="top-right 10 10" size="100 44" plain="Chosen" on="true"/>
            <TextInput name="password" at="bottom 0 10" size="300 44" isPassword="true"/>
            <Label name="clear" at="left 10 0" plain="Clear" alpha="0"/>
            <Panel at="right 10 0" size="100 40" clips="true"><Label name="cut" at="top 0 60" plain="Cut off"/></Panel>
            """);
        bench.Get<TextInput>("password").Text = "open sesame";
        using var questions = new AnonymousPipeServerStream(PipeDirection.Out);
        using var heard = new StreamReader(new AnonymousPipeClientStream(PipeDirection.In, questions.ClientSafePipeHandle));
        using var answers = new StringWriter();
        _ = new SightTeller(bench.Stage, heard, answers);
        bench.Screen.Click("key");
        // An empty line is the question. It stays readable in the pipe after the writing end is
        // closed.
        questions.Write("\n"u8);
        questions.Dispose();
        // Frames have to keep running while the answer is awaited; the trailing line break shows
        // that it is whole.
        SpinWait.SpinUntil(() =>
        {
            bench.Screen.Run();
            return answers.ToString().EndsWith('\n');
        }, TimeSpan.FromSeconds(30));

        Assert.DoesNotContain("sesame", answers.ToString(), StringComparison.Ordinal);
        var sight = JsonSerializer.Deserialize<Sight>(answers.ToString())!;
        Assert.Equal((1, true, false), (sight.Presses, sight.HasHit, sight.IsPressing));
        // Positions are middles on a 1280 by 720 screen: the key begins at 200, 10 and measures
        // 100 by 44, giving 250, 32. The password field is listed, but with empty text.
        Assert.Equal(
            ["caption: Join 250,32 free", "covered: Covered 640,360", "grey: Grey 60,32", "key:  250,32 free", "password:  640,688 free", "tab: Chosen 1220,32 free on"],
            from widget in sight.Widgets
            where char.IsLower(widget.Name[0]) && widget.Name != "root"
            orderby widget.Name
            select $"{widget.Name}: {widget.Text} {widget.X},{widget.Y}{(widget.CanClick ? " free" : "")}{(widget.IsChecked ? " on" : "")}");
    }
}
