/*
 * Checks which of several things on the screen a key press reaches. The first test listens to the
 * messages the client sends and proves that typing in the chat, or a key clicked earlier, gives no
 * answer in the hand. The second opens several boxes at once and closes them with Escape, from the
 * top one down to the table itself.
 */
using Skivo.Client.Seats;
using Skivo.Client.Shell;
using Skivo.Platform.Input;
using Skivo.Protocol.GameCommon;

namespace Skivo.Client.Tests.Holdem;

/// <summary>A key goes to what the player means by it.</summary>
public sealed class KeyboardTests : HoldemTest
{
    [Fact]
    public async Task Neither_the_chat_nor_a_key_that_was_clicked_plays_the_hand()
    {
        var answers = new List<uint>();
        // Collects the button flags of each answer on its way to the house; other messages add
        // nothing.
        App.NetworkManager.Sending += (_, message) => answers.AddRange(message is SelectAnswer answer ? [answer.dwBtnFlags] : []);
        await GoAsync(OpenTable(6, [2]));
        await SitDownAsync(0);
        await SeeAsync("_objRaise");
        await FillAsync("_inputChat", "hi");
        foreach (var key in new[] { Key.Enter, Key.C, Key.F, Key.Escape })
        {
            await PressAsync(key);
        }

        Assert.Empty(answers);
        Assert.Null(App.Stage.Root.GetBelow<SetPopUp>());

        await PressAsync(Key.R);
        await ClickAsync("_goEmoticonButton");
        await PressAsync(Key.Escape);
        await RunAsync(0.5);
        // The emoticon key was clicked last, yet Enter must confirm the raise begun with R.
        // Exactly one answer may therefore be sent.
        await PressAsync(Key.Enter);
        Assert.Equal([VLDefine.MD_BTN_RAISE], answers);
    }

    [Fact]
    public async Task Escape_closes_one_thing_at_a_time_from_the_top()
    {
        App.GlobalDefine._isConsoleLog = true;
        await GoAsync(OpenTable(6, [2]));
        Slot.lSit[0].OnSitButtonClick();
        await SeeAsync("Sit down");

        // Opened in another order than they lie in.
        await PressAsync(Key.Comma);
        App.PopupManager.CreatePopup_Ok("News");
        Game.OnClickGameRules();
        Slot.Boxes[2].Object.Get<SeatTouch>()!.OnClickUserArea_Press();
        // Listed from top to bottom, which is the order of closing. After two presses, open[2..]
        // expects the curtain, the collider and the buy-in box to be left. The sixth press finds
        // nothing open and leaves the table.
        string[] open = ["ConsoleLog", "News", "sprCurtain", "collider", "Sit down"];
        for (var closed = 0; closed <= open.Length; closed++)
        {
            await RunAsync(1);
            Assert.Equal(open[closed..], open.Where(name => name == "ConsoleLog" ? App.Stage.Root.Find(name)!.IsActive : Find(name) != null));
            Assert.Single(App.GameManager.ListTargetGameInfo);
            await PressAsync(Key.Escape);
        }

        await UntilAsync(() => App.GameManager.ListTargetGameInfo.Count == 0, "the lobby");
    }
}
