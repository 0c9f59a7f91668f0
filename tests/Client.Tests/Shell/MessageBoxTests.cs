/*
 * Checks message boxes and the pick list: how boxes are named and stacked, which callback an
 * answer reaches, and that it reaches it once. Boxes are told apart by object names that count up
 * from 300, and the inherited Popups lists those names from the lowest to the topmost. Answers are
 * collected by the callbacks in a string or list, so their order is checked as well.
 */
using Skivo.Client.Shell;
using Skivo.Platform.Input;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Tests.Shell;

public sealed class MessageBoxTests : ShellTest
{
    [Fact]
    public void Boxes_lie_over_each_other_and_count_until_all_are_answered()
    {
        for (var i = 0; i < 3; i++)
        {
            App.PopupManager.CreatePopup_Ok($"Box {i}");
        }

        Assert.Equal(["Popup_300", "Popup_301", "Popup_302"], Popups);
        for (var i = 0; i < 3; i++)
        {
            // The topmost box is taken by name, since all three have a _btnOk.
            Screen.Click(Screen.Find(Popups.Last()).FindAnywhere("_btnOk")!);
        }

        App.PopupManager.CreatePopup_Ok("Anew");
        // Once the last box was answered by its button, the numbers begin at 300 again.
        Assert.Equal(["Popup_300"], Popups);

        App.Stage.Input.CloseTop();
        Screen.Run(1);
        App.PopupManager.CreatePopup_Ok("The back key does not begin anew");
        // Popup_300 was closed by the back key, and this does not reset the count, so the next box
        // is 301.
        Assert.Equal(["Popup_301"], Popups);
    }

    [Theory]
    [InlineData("_btnOk", "yes")]
    [InlineData("_btnCancel", "no")]
    [InlineData("back", "no")]
    [InlineData("enter", "yes")]
    public void A_question_gets_one_answer(string way, string expected)
    {
        List<string> answers = [];
        App.PopupManager.CreatePopup_OkCancel("Leave?", () => answers.Add("yes"), () => answers.Add("no"));
        Screen.Run(0.5);
        // Each way is tried twice in a row; the second try must bring no second answer.
        for (var i = 0; i < 2; i++)
        {
            switch (way)
            {
                case "back":
                    App.Stage.Input.CloseTop();
                    break;
                case "enter":
                    Screen.Press(Key.Enter);
                    break;
                default:
                    // The button may be gone after the first try, so it is looked up without
                    // demanding that it exists.
                    if (App.Stage.Root.FindAnywhere(way) is { } key)
                    {
                        Screen.Click(key);
                    }

                    break;
            }
        }

        Screen.Run(1);
        Assert.Equal([expected], answers);
        Assert.Empty(Popups);
    }

    [Fact]
    public void Enter_answers_the_box_that_lies_on_top()
    {
        var answers = "";
        App.PopupManager.CreatePopup_Ok("below", () => answers += "below ");
        App.PopupManager.CreatePopup_Ok("above", () => answers += "above ");
        Screen.Run(0.5);
        Screen.Press(Key.Enter);
        Assert.Equal("above ", answers);
        Screen.Run(0.5);
        Screen.Press(Key.Enter);
        Assert.Equal("above below ", answers);
    }

    [Fact]
    public void An_offer_with_a_mark_comes_once()
    {
        App.PopupManager.CreatePopup_Ok("Buy chips?", mark: "storepop");
        // The mark becomes part of the name, and a second box with the same mark is not made. It
        // takes no number either: the next box is 301.
        App.PopupManager.CreatePopup_Ok("Buy chips?", mark: "storepop");
        App.PopupManager.CreatePopup_Ok("Other");
        Assert.Equal(["Popup_300_storepop", "Popup_301"], Popups);
    }

    [Fact]
    public void A_pick_list_tells_which_row_was_picked_also_of_equal_ones()
    {
        var target = App.Stage.Root.AddChild("target").Add<Picker>();
        // i / 2 * 100 in whole numbers gives each text twice: 0, 0, 100, 100, 200 and so on. Rows
        // 2 and 3 both read "100", and the last of them is clicked, so 3 must come back.
        App.PopupManager.CreatePopup_ScrollList(target.Object, [.. Enumerable.Range(0, 20).Select(i => $"{i / 2 * 100}")]);
        Screen.Click(App.Stage.Root.AllBelow<Label>().Last(row => row.Text == "100").Object.Parent!);
        Assert.Equal(3, target.Picked);
        Assert.Null(App.Stage.Root.GetBelow<PopupScrollList>());

        App.PopupManager.CreatePopup_ScrollList(target.Object, ["one"]);
        Assert.True(App.Stage.Input.CloseTop());
        Assert.Null(App.Stage.Root.GetBelow<PopupScrollList>());
    }

    private sealed class Picker : Platform.Scene.Component
    {
        /// <summary>
        /// Begins at -1 so that "nothing picked" differs from row 0.
        /// </summary>
        public int Picked { get; private set; } = -1;

        /// <summary>
        /// The list is handed only the scene object and finds this method by its name, so name and
        /// parameter have to stay as they are.
        /// </summary>
        public void EvtPopupScroll_SelectItem(byte index) => Picked = index;
    }
}
