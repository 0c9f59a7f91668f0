/*
 * Checks the text field through the same input a player gives: composed text, typed text, keys and
 * pointer. The constructor puts one selected field on a headless screen, and most tests then send
 * input to the stage and compare the result with Shown, which writes text, caret, selection and
 * composition as one string. Time matters in several tests, as blinking, repeated clicks and late
 * input depend on how long the screen has run between two steps. Handlers added to the field
 * record what it reports to the outside.
 */
using System.Numerics;
using Skivo.Platform.Drawing;
using Skivo.Platform.Headless;
using Skivo.Platform.Input;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Platform.Tests.Text;

public sealed class TextInputTests : IDisposable
{
    private readonly HeadlessScreen _screen = new(new Resources());
    /// <summary>
    /// Texts reported by Change, in order, so a report too many or too few shows as well as a wrong
    /// text.
    /// </summary>
    private readonly List<string> _edits = [];
    private readonly TextInput _field;

    public TextInputTests()
    {
        _field = AddField("field");
        _field.Change.Add(new Handler(text => _edits.Add((string)text!)));
        // Keys and composed text go to the field that is selected, so tests that type need this
        // first.
        _field.IsSelected = true;
    }

    // What input methods send, most of it recorded: "~text:start:length" is being composed, with its caret or the part that is
    // being converted, "+text" is final, anything else is a key that was not taken.
    [Theory]
    [InlineData("~ㅎ:0:1 ~하:0:1 ~한:0:1 ~ +한 ~ㄱ:0:1 ~그:0:1 ~글:0:1 ~ +글 Enter", "한글|")]
    [InlineData("~하:0:1 ~한:0:1 ~ㄱ:0:0 +한 ~구:0:0 ~국:0:0", "한(국|)")]
    [InlineData("~ㅎ:-1:-1 Backspace Left Enter", "(ㅎ|)")]
    [InlineData("+가 +나 Left ~ㄷ:0:1 ~다:0:1 ~ +다 Left +라", "가라|다나")]
    [InlineData("~年:1:0 ~你:1:0 ~你和:2:0 ~你哈:2:0 ~你好:2:0 ~ +你好 ~为:1:0 ~我:1:0 ~", "你好|")]
    [InlineData("~かんｊ:3:0 ~かんじ:3:0 ~感じ:0:2 ~漢字:0:2 ~ +漢字 ~わたしのなまえ:7:0 ~私の名前:0:2", "漢字(私の|名前)")]
    [InlineData("~私の名前:0:2 ~私の名前:2:2", "(私の名前|)")]
    [InlineData("~𠮷野家:2:0", "(𠮷野|家)")]
    [InlineData("+ab Shift+Left ~ㅎ:0:1 ~ +하", "a하|")]
    public void Composed_text_replays_as_it_was_typed(string events, string expected)
    {
        foreach (var step in events.Split(' '))
        {
            if (step[0] == '~')
            {
                // A bare "~" gives one empty part and sends an empty composition, which is how an
                // input method ends one. The start counts whole characters: in "𠮷野家:2:0" the caret
                // comes after 野, although 𠮷 takes two chars in the string.
                var parts = step[1..].Split(':');
                _screen.Stage.Input.Compose(parts[0], parts.Length > 1 ? int.Parse(parts[1]) : 0, parts.Length > 1 ? int.Parse(parts[2]) : 0);
            }
            else if (step[0] == '+')
            {
                _screen.Type(step[1..]);
            }
            else
            {
                // The last part is the key itself, so "Shift+Left" gives Left. Steps with a
                // leading "+" have been handled above and do not get here.
                _screen.Press(Enum.Parse<Key>(step.Split('+')[^1]), step.StartsWith("Shift"));
            }
        }

        // Two cases are easy to break: keys pressed during a composition leave it alone, and a
        // final "한" that arrives when the next syllable has already begun goes in front of that
        // syllable, giving "한(국|)".
        Assert.Equal(expected, Shown);
    }

    [Fact]
    public void Leaving_the_field_keeps_the_syllable_that_was_being_composed()
    {
        var left = new List<string>();
        _field.Deselect.Add(new Handler(text => left.Add((string)text!)));
        _screen.Type("안");
        _screen.Stage.Input.Compose("녕", 0, 0);
        // What is being composed is not yet part of the text and has not been reported.
        Assert.Equal("안", _field.Text);

        _field.IsSelected = false;
        // Leaving makes the syllable part of the text, which is a second change, and this happens
        // before Deselect hands over the text.
        Assert.Equal(["안", "안녕"], _edits);
        Assert.Equal(["안녕"], left);
    }

    [Theory]
    [InlineData(0.02, "")]
    [InlineData(0.7, "안")]
    public void What_an_input_method_hands_over_late_does_not_reach_the_next_field(double later, string expected)
    {
        var next = AddField("next");
        // The order is that of an input method that answers late: a composition begins in the
        // first field, the selection moves on and makes "안" final there, and then the method ends
        // the composition and sends the same "안" again.
        _screen.Stage.Input.Compose("안", 0, 1);
        next.IsSelected = true;
        _screen.Stage.Input.Compose("", 0, 0);
        _screen.Run(later);
        _screen.Type("안");
        // After 0.02 seconds the repeated text is dropped, as the first field already has it.
        // After 0.7 seconds it counts as typed by hand and goes into the next field.
        Assert.Equal(("안", expected), (_field.Text, next.Text));

        // A composition begun in the next field must arrive in both cases, so dropping may not
        // outlast the text it was meant for.
        _screen.Stage.Input.Compose("녕", 0, 1);
        _screen.Stage.Input.Compose("", 0, 0);
        _screen.Type("녕");
        Assert.Equal(expected + "녕", next.Text);
    }

    // A word is a key, "^" is Ctrl, "<" Shift, anything in quotes is typed, with _ for a blank.
    [Theory]
    [InlineData("'one_two' ^Left 'x' ", "one x|two")]
    [InlineData("'one_two' ^Backspace", "one |")]
    [InlineData("'one_two' Home ^Right ^Delete", "one |")]
    [InlineData("'one_two' ^<Left ^X Home ^V", "two|one ")]
    [InlineData("'one_two' ^A ^C End ^V", "one twoone two|")]
    [InlineData("'one' <Left <Left Left 'x'", "ox|ne")]
    [InlineData("'one' <Home 'x'", "x|")]
    [InlineData("'o' 'n' 'e' '_' 't' 'w' ^Z", "one |")]
    [InlineData("'o' 'n' 'e' '_' 't' 'w' ^Z ^Z ^Z ^Y", "one |")]
    [InlineData("'one' ^A Delete ^Z", "[one|]")]
    [InlineData("'a👍🏽' Backspace", "a|")]
    [InlineData("'日本語テスト' ^Left 'x'", "日本語x|テスト")]
    public void Keys_edit_as_everywhere(string events, string expected)
    {
        foreach (var step in events.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            if (step[0] == '\'')
            {
                // Steps are split at blanks, so a blank within typed text has to be written as "_"
                // and put back here.
                _screen.Type(step.Trim('\'').Replace('_', ' '));
            }
            else
            {
                // Both signs are trimmed in any order before the name is parsed, then looked for
                // in the whole step, so "^<Left" is Left with Shift and Ctrl.
                _screen.Press(Enum.Parse<Key>(step.TrimStart('^', '<')), step.Contains('<'), step.Contains('^'));
            }
        }

        // Single letters are undone by the word: after "one tw" the first ^Z leaves "one ", the
        // second nothing, the third has no effect and ^Y brings "one " back. A plain Left with a
        // selection goes to its start, so 'x' lands after the "o".
        Assert.Equal(expected, Shown);
    }

    [Theory]
    [InlineData(6, false, "한국어", "한국")]
    [InlineData(7, false, "한국어", "한국")]
    [InlineData(7, false, "abc한국", "abc한")]
    [InlineData(3, false, "👍", "")]
    [InlineData(0, true, "Größe1é", "Gre1")]
    [InlineData(0, false, "a\tb\r\nc\0\u0007", "a b c")]
    public void What_has_no_room_on_the_wire_is_not_taken(int maxBytes, bool isAscii, string typed, string expected)
    {
        (_field.MaxBytes, _field.IsAscii) = (maxBytes, isAscii);
        // The limit counts UTF-8 bytes, and 0 means none. A Hangul syllable takes 3, so 7 bytes
        // hold two of them, and an emoji of 4 bytes is refused whole where 3 are left. Without
        // several lines, a tab or a line break turns into one blank.
        _screen.Type(typed);
        Assert.Equal(expected, _field.Text);
    }

    [Fact]
    public void A_field_for_several_lines_keeps_them_up_to_its_length()
    {
        (_field.Wraps, _field.TakesLines, _field.MaxLength, _field.Size) = (true, true, 10, new(300, 200));
        // A carriage return with its line feed counts as one line break, so this adds four chars.
        _screen.Type("한국\r\n\n");
        _screen.Press(Key.Enter);
        _screen.Type("ab👍🏽c");
        _screen.Draw().Dispose();
        // With Enter and "ab" the text is 7 chars long. The emoji with its skin tone needs 4 more,
        // which makes 11 and exceeds 10, and the "c" behind it is not taken either, though it
        // would fit.
        Assert.Equal("한국\n\n\nab|", Shown);

        _screen.Press(Key.Up);
        _screen.Type("x");
        Assert.Equal("한국\n\nx|\nab", Shown);
    }

    [Fact]
    public void The_pointer_places_the_caret_and_selects()
    {
        _screen.Type("one two three");
        // This is where the first letter begins: the left edge of the field plus its padding.
        var left = _field.WorldCorners()[1].X + _field.Style.Padding;
        _screen.Drag(new Vector2(left, 0), new Vector2(left + 200, 0));
        Assert.Equal("[one two three|]", Shown);

        // Dragging backwards selects the same text but leaves the caret at the start, where the
        // pointer ended.
        _screen.Drag(new Vector2(left + 200, 0), new Vector2(left - 50, 0));
        Assert.Equal("[|one two three]", Shown);

        // The pause keeps the next click from counting as a repetition of the press before it.
        _screen.Run(1);
        _screen.Click("field");
        Assert.DoesNotContain("[", Shown);
        _screen.Run(1);
        _screen.Stage.Input.MovePointer(new Vector2(left + 40, 0));
        // Three presses on one spot without a pause place the caret, then select the word, then
        // the whole text.
        foreach (var expected in new[] { "one tw|o three", "one [two|] three", "[one two three|]" })
        {
            _screen.Stage.Input.PressPointer();
            _screen.Stage.Input.ReleasePointer();
            Assert.Equal(expected, Shown);
        }
    }

    [Fact]
    public void A_click_into_an_amount_selects_it_and_the_next_one_places_the_caret_where_it_is_drawn()
    {
        (_field.SelectsAll, _field.IsSelected, _field.Text) = (true, false, "$10,000");
        // With centred text the letters do not begin at the padding, so the caret is right only if
        // the pointer is measured against the text as drawn.
        _field.Style = _field.Style with { IsCentered = true };
        _screen.Click("field");
        Assert.Equal("[$10,000|]", Shown);

        _screen.Run(1);
        _screen.Click("field");
        // The click hits the middle of the field. The text has seven letters, so that is inside
        // the fourth, and the caret belongs on one side of it.
        Assert.InRange(_field.Editor.Caret, 3, 4);
    }

    [Fact]
    public void A_password_can_be_looked_at_but_not_copied()
    {
        _field.IsPassword = true;
        _screen.Type("secret");
        _screen.Press(Key.A, command: true);
        _screen.Press(Key.C, command: true);
        _screen.Press(Key.X, command: true);
        Assert.Equal("", _screen.Stage.Input.Clipboard.Text);
        // Cutting must not remove the text either, since it would then be lost without a copy.
        Assert.Equal("secret", _field.Text);
    }

    [Fact]
    public void Typing_does_not_reach_the_shortcuts_of_the_screen()
    {
        var passed = new List<Key>();
        // Hears the keys that the field has not taken for itself.
        _screen.Stage.Input.KeyPressed += key => passed.Add(key.Key);
        foreach (var key in new[] { Key.Comma, Key.A, Key.Escape, Key.Enter })
        {
            _screen.Press(key);
        }

        // Comma and A could be typed, so the field keeps them. Enter passes because nothing
        // listens to Submit yet.
        Assert.Equal([Key.Escape, Key.Enter], passed);
        var submitted = 0;
        _field.Submit.Add(new Handler(_ => submitted++));
        _screen.Press(Key.Enter);
        // With a handler the field takes Enter itself, so the count of passed keys stays at two.
        Assert.Equal((1, 2), (submitted, passed.Count));
    }

    [Fact]
    public void The_caret_blinks_every_half_second_and_shows_where_text_is_typed()
    {
        var shown = new List<bool>();
        for (var i = 0; i < 4; i++)
        {
            _screen.Run(0.26);
            shown.Add(_field.IsCaretShown);
        }

        // The samples lie at 0.26, 0.52, 0.78 and 1.04 seconds: in the first half second, twice in
        // the second and once in the third.
        Assert.Equal([true, false, false, true], shown);
        var before = ((IFocusTarget)_field).TextArea;
        _screen.Type("wide");
        var after = ((IFocusTarget)_field).TextArea;
        Assert.True(after.Left > before.Left + 20);
        // Sixty letters are wider than the field, so the text has to scroll and the reported area
        // must stay inside the right edge.
        _screen.Type(new string('w', 60));
        Assert.True(((IFocusTarget)_field).TextArea.Right <= _field.WorldCorners()[2].X);
    }

    [Fact]
    public void The_neighbour_hears_that_the_field_was_left()
    {
        // Templates find components by name among the registered types, so this must come before
        // the template that names Listener.
        _screen.Stage.Resources.Templates.Types.Add(typeof(TextInputTests).Assembly);
        _screen.Stage.Resources.Templates.Add("x.xml", """
            <Template name="X" component="Listener" size="400 200">
              <TextInput name="id" component="InputEvent" _goEvtTarget="ear" size="200 44"/>
              <Node name="ear" component="Listener"/>
            </Template>
            """);
        var built = _screen.Stage.Instantiate("X");
        _screen.Stage.Input.FocusOn(built.Find("id"));
        // Selecting another field takes the focus from "id", which sets off the event.
        _field.IsSelected = true;
        Assert.Equal("id", built.Find("ear")!.Get<Listener>()!.Left);
        // The event goes to the node named as its target and not to the parent, although that has
        // the same component.
        Assert.Equal("", built.Get<Listener>()!.Left);
    }

    [Fact]
    public void A_press_on_what_has_just_appeared_does_not_leave_the_field()
    {
        var input = _screen.Stage.Input;
        input.FocusOn(_field.Object);
        var curtain = _screen.Stage.Root.AddChild("curtain");
        // The curtain covers the whole screen, so a press would land on it and take the focus away
        // if it counted at once.
        curtain.Add(new Widget { Size = new(1280, 720), Touchable = true });
        _screen.Point(curtain);
        input.PressPointer();
        input.ReleasePointer();
        Assert.Equal(_field.Object, input.Focus);
        // After 0.4 seconds the curtain has been there long enough for the same press to count.
        _screen.Run(0.4);
        input.PressPointer();
        input.ReleasePointer();
        Assert.Null(input.Focus);
    }

    // Such as the chat of a table that has made room for another one, whose shortcuts are letters.
    [Theory]
    [InlineData("", 3, false)]
    [InlineData("", 0.5, true)]
    [InlineData("half a li", 3, true)]
    public void A_field_that_has_left_the_screen_keeps_the_keys_only_while_somebody_types(string text, double pause, bool keeps)
    {
        _field.Text = text;
        // This is the last key before the pause, so the pause is the time without typing. An empty
        // field gives up the keys after 3 seconds but not after half a second, and one with
        // unfinished text keeps them.
        _screen.Press(Key.Left);
        _field.Object.Position = new(5000, 0);
        _screen.Run(pause);
        _screen.Press(Key.F);
        Assert.Equal(keeps, _field.IsSelected);
    }

    // "|" is the caret, "[...]" is selected, "(...)" is being composed.
    private string Shown
    {
        // The order of the insertions matters. The caret goes in first and moves the end by one,
        // hence End + 1, and the opening bracket goes last because it would shift both. For "one
        // two three" with 4 to 7 selected this gives "one [two|] three". The caret in composed
        // text is counted from the caret of the editor.
        get
        {
            var (editor, composed) = (_field.Editor, _field.Composition);
            var caret = composed.Length > 0 ? $"({composed.Insert(_field.CaretPlace - editor.Caret, "|")})" : "|";
            var text = _field.Text.Insert(editor.Caret, caret);
            return editor.Start == editor.End ? text : text.Insert(editor.End + 1, "]").Insert(editor.Start, "[");
        }
    }

    public void Dispose() => _screen.Dispose();

    [Fact]
    public void In_a_field_that_wraps_the_caret_goes_from_line_to_line_and_stays_in_sight()
    {
        (_field.Size, _field.Wraps, _field.Text) = (new Vector2(120, 90), true, string.Concat(Enumerable.Repeat("wwww ", 8)));
        // Each line holds one "wwww " of 5 chars, so going down from 2 leads to the same column at
        // 7, and going back with Shift selects chars 2 to 6.
        _field.Editor.MoveTo(2);
        _screen.Press(Key.Down);
        Assert.Equal(7, _field.Editor.Caret);
        _screen.Press(Key.Up, shift: true);
        Assert.Equal("ww ww", _field.Editor.Selected);

        _screen.Press(Key.End);
        // The field is 90 high around y = 0, so the caret at the end has to lie in its lower half,
        // which it does only if the text has scrolled.
        Assert.InRange(((IFocusTarget)_field).TextArea.MidY, -45, 0);
        _screen.Stage.Input.MovePointer(new Vector2(-50, -22));
        _screen.Stage.Input.PressPointer();
        // The press at the left of the last line finds the start of the eighth word, 7 * 5 = 35,
        // so the pointer must allow for the scrolling too.
        Assert.Equal(35, _field.Editor.Caret);
    }

    private TextInput AddField(string name)
    {
        var field = _screen.Stage.Root.AddChild(name).Add<TextInput>();
        field.Size = new Vector2(300, 44);
        return field;
    }
}

/// <summary>
/// Remembers the name of the last field it was told about, and an empty string means it has heard
/// nothing.
/// </summary>
internal sealed class Listener : Component
{
    public string Left { get; private set; } = "";

    private void OnDeselectEvent(SceneObject field) => Left = field.Name;
}
