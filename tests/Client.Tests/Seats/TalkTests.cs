/*
 * Drives the talk popup as a player would, with clicks, typed text and keys, and checks what the
 * client sends to the table. The constructor first collects outgoing messages in _said and adds
 * phrase 42, then opens the popup for seat 4. xUnit makes a new instance for each test, so no test
 * sees the messages of another.
 */
using Skivo.Client.Seats.Talk;
using Skivo.Client.Tests.Table;
using Skivo.Platform.Widgets;
using Skivo.Protocol.GameCommon;

namespace Skivo.Client.Tests.Seats;

public sealed class TalkTests : IDisposable
{
    private readonly TableStage _stage = new();
    private readonly List<MPBT_SysMsg> _said = [];
    private readonly CommunityPopup _talk;

    public TalkTests()
    {
        // The cast throws if anything but an MPBT_SysMsg goes out.
        _stage.App.NetworkManager.Sending += (_, message) => _said.Add((MPBT_SysMsg)message);
        _stage.App.AssignManager.getDic_BasicItem["Hello"] = new() { [42] = "Nice hand!" };
        _talk = _stage.App.Stage.Instantiate<CommunityPopup>("CommunityPopup");
        _talk.SetSeat(4);
        _stage.Screen.Run(0.5);
    }

    [Fact]
    public void A_line_a_face_and_a_phrase_go_to_the_table()
    {
        Write("[b]Hello[/b] [there]\n");
        // A line of blanks must send nothing: three messages are expected below, not four.
        Write("  ");
        _talk.SetActive(true);
        _stage.Screen.Run(1);
        _stage.Screen.Click("3");
        _stage.Screen.Click("42");
        Assert.Equal(["Hello [there]", "(sorry!)", "<42~>"], _said.Select(message => message.pMsg));
        Assert.All(_said, message => Assert.Equal((SysMsgBody.Type.eB_CHAT, (sbyte)4), (message.bType, message.cSeat)));
    }

    [Fact]
    public void Who_watches_says_nothing_and_nobody_says_more_than_a_message_holds()
    {
        Write(new string('x', 5000));
        Assert.InRange(_said.Single().pMsg.Length, 100, 200);
        _said.Clear();
        // With seat -1 the same two clicks that spoke for seat 4 must send nothing.
        _talk.SetSeat(-1);
        _talk.SetActive(true);
        _stage.Screen.Run(1);
        _stage.Screen.Click("3");
        _stage.Screen.Click("42");
        Assert.Empty(_said);
        Assert.DoesNotContain(_stage.App.Stage.Root.AllBelow<TextInput>(), input => input.IsOn);
    }

    [Fact]
    public void The_panel_opens_at_the_edge_of_a_window_that_has_grown()
    {
        var edge = LeftEdge();
        _talk.SetActive(false);
        _stage.Screen.Run(1);
        _stage.App.Stage.Resize(1680, 720);
        // The window grew while the popup was closed, so the panel's place has to follow the new
        // width when it opens.
        Assert.Equal(edge - 200, LeftEdge());
    }

    public void Dispose() => _stage.Dispose();

    private float LeftEdge()
    {
        _talk.SetActive(true);
        _stage.Screen.Run(1);
        return _talk.Object.FindAnywhere("_objPanel")!.Widget!.WorldCorners()[0].X;
    }

    private void Write(string text)
    {
        _stage.Screen.Click("_inputChat");
        _stage.Screen.Type(text);
        _stage.Screen.Press(Platform.Input.Key.Enter);
    }
}
