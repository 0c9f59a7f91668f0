/*
 * Builds scenes from small XML templates and checks what Instantiate makes of them: fields,
 * places, handlers and messages. Each test adds its text under the name "x.xml" to the resources
 * of one headless screen and then instantiates a template by name. The components at the end, Row,
 * List and Pressable, exist for these templates, which reach their private fields and their
 * methods by name. Renaming a member there therefore also means changing the XML.
 */
using System.Numerics;
using Skivo.Platform.Drawing;
using Skivo.Platform.Headless;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Platform.Tests.Templates;

public sealed class TemplateTests : IDisposable
{
    private readonly HeadlessScreen _screen;

    public TemplateTests()
    {
        var resources = new Resources();
        // Makes Row, List and Pressable known by name, so it has to come before a template that
        // uses them is built.
        resources.Templates.Types.Add(typeof(TemplateTests).Assembly);
        _screen = new HeadlessScreen(resources);
    }

    [Fact]
    public void Nodes_fill_the_fields_before_the_first_step()
    {
        Add("""
            <Templates>
              <Template name="Row" component="Row" size="100 20" _label="plain">
                <Node name="_mark" size="10 10"/>
              </Template>
              <Template name="List" component="List" size="400 300">
                <Use template="Row" name="_rows[0]" at="top-left 10 20"/>
                <Use template="Row" name="_rows[1]" at="bottom-right 10 20" _label="other"/>
                <Panel name="_panel" at="top 0 0" size="* 40"/>
              </Template>
            </Templates>
            """);
        var list = _screen.Stage.Instantiate<List>("List");

        // Created counted the rows, so 2 proves that the array was filled before it ran.
        Assert.Equal(2, list.RowsAtCreation);
        Assert.Equal(["plain", "other"], list.Rows.Select(row => row.Label));
        // Positions run from centre to centre with y upwards. From the left edge -200 + 10 + half
        // the row's 100 gives -140; from the top 150 - 20 - 10 gives 120.
        Assert.Equal(new Vector2(-140, 120), list.Rows[0].Object.Position);
        Assert.Equal(new Vector2(140, -120), list.Rows[1].Object.Position);
        Assert.Equal(new Vector2(400, 40), list.Panel.Size);

        // A new size must move the children again: the left edge is now -250, and -250 + 10 + 50 =
        // -190. The panel's "*" follows to 500.
        list.Object.Widget!.Size = new Vector2(500, 300);
        Assert.Equal(-190, list.Rows[0].Object.X);
        Assert.Equal(190, list.Rows[1].Object.X);
        Assert.Equal(500, list.Panel.Width);
    }

    [Theory]
    [InlineData("top-left")]
    [InlineData("center")]
    [InlineData("bottom-right")]
    public void Children_keep_to_the_edges_of_a_label_whichever_way_it_grows(string place)
    {
        Add($"""
            <Templates>
              <Template name="Price" size="400 300">
                <Label at="{place} 10 10">
                  <Node name="mark" at="top-right 0 0" size="6 6"/>
                  <Node name="cover" size="* *"/>
                </Label>
              </Template>
            </Templates>
            """);
        var label = _screen.Stage.Resources.Templates.Get("Price").Instantiate(_screen.Stage.Root).GetBelow<Label>()!;
        // The same label grows to two lines and shrinks again, so a child that is placed only once
        // would be left behind.
        foreach (var text in (string[])["", "1,000,000\n2", "5"])
        {
            label.Text = text;
            // Corner 2 is the top right one, where "mark" is tied with no distance. Corner 0 below
            // tests "cover", which fills the whole label.
            Assert.Equal(0, Vector2.Distance(label.WorldCorners()[2], label.Object.FindAnywhere("mark")!.Widget!.WorldCorners()[2]), 0.01);
            Assert.Equal(0, Vector2.Distance(label.WorldCorners()[0], label.Object.FindAnywhere("cover")!.Widget!.WorldCorners()[0]), 0.01);
        }
    }

    [Fact]
    public void A_template_completes_the_base_that_it_names()
    {
        // Frame names the method Clear although it has no component with one; List, which Filled
        // adds, supplies it. The names "_panel" and "_rows[0]" likewise come from two templates
        // but fill fields of one List.
        Add("""
            <Templates>
              <Template name="Frame" base="true" size="400 300">
                <Panel name="_panel" at="top 0 0" size="* 40"/>
                <Node name="key" component="Pressable" press="Clear"/>
              </Template>
              <Template name="Row" component="Row" size="100 20">
                <Node name="_mark" size="10 10"/>
              </Template>
              <Template name="Filled" template="Frame" component="List">
                <Use template="Row" name="_rows[0]" in="_panel" at="top-left 0 0" _label="own"/>
              </Template>
            </Templates>
            """);
        var list = _screen.Stage.Instantiate<List>("Filled");

        Assert.Equal("Filled", list.Object.Name);
        Assert.Equal(new Vector2(400, 40), list.Panel.Size);
        Assert.Equal("own", Assert.Single(list.Rows).Label);
        // The place counts from the panel named by "in", not from the template: -200 + 50 = -150
        // across and 20 - 10 = 10 up in a panel of 400 by 40.
        Assert.Equal((list.Panel.Object, new Vector2(-150, 10)), (list.Rows[0].Object.Parent, list.Rows[0].Object.Position));
        // Clear empties the list's array, which shows that the press was bound to this very List.
        list.Object.Find("key")!.Get<Pressable>()!.Press!.Invoke();
        Assert.Empty(list.Rows);
        // A base serves only to be completed, so it is not offered among the names.
        Assert.DoesNotContain("Frame", _screen.Stage.Resources.Templates.Names);
    }

    [Theory]
    [InlineData("<Template name=\"X\" component=\"Row\"/>", "x.xml:1: Row in template \"X\" misses its node \"_mark\"")]
    [InlineData("<Template name=\"X\">\n<Node at=\"middle 3 4\"/></Template>", "x.xml:2: \"middle 3 4\" is no place")]
    [InlineData("<Template name=\"X\">\n\n<Node colour=\"red\"/></Template>", "x.xml:3: Widget has no \"colour\"")]
    [InlineData("<Template name=\"X\"><Panel style=\"nice\"/></Template>", "x.xml:1: there is no box style \"nice\"")]
    [InlineData("<Template name=\"X\"><Node in=\"body\"/></Template>", "x.xml:1: there is no node \"body\" to stand in")]
    [InlineData("<Template name=\"X\"><Bottle/></Template>", "x.xml:1: there is no widget \"Bottle\"")]
    [InlineData("<Template name=\"X\">\n<Node component=\"Pressable\" press=\"OnNobody\"/></Template>", "x.xml:2: no component around it has a method \"OnNobody\"")]
    [InlineData("<Template name=\"X\" component=\"Pressable\"><TextInput change=\"OnObject\"/></Template>", "x.xml:1: \"OnObject\" would never be called: it is given String")]
    [InlineData("<Template name=\"X\" component=\"Pressable\"><Button click=\"OnText\"/></Template>", "x.xml:1: \"OnText\" would never be called: it is given SceneObject")]
    public void A_mistake_is_named_with_its_file_and_line(string xml, string problem)
    {
        Add(xml);
        // Add accepts the text; the mistake comes out when the template is built. Only the start
        // is compared, so a message may go on after it.
        Assert.StartsWith(problem, Assert.Throws<TemplateException>(() => _screen.Stage.Instantiate("X")).Message);
    }

    /// <summary>
    /// Unlike the mistakes above, a missing text or picture throws nothing: the template is built
    /// and the problem is put on a list.
    /// </summary>
    [Theory]
    [InlineData("<Label text=\"NOWHERE\"/>", "x.xml:2: there is no text \"NOWHERE\"")]
    [InlineData("<Picture picture=\"nowhere\"/>", "x.xml:2: there is no picture \"nowhere\"")]
    public void A_name_that_leads_nowhere_is_told_and_stops_nothing(string node, string problem)
    {
        Add($"<Template name=\"X\">\n{node}</Template>");
        _screen.Stage.Instantiate("X");
        Assert.Equal([problem], _screen.Stage.Resources.Problems);
    }

    public void Dispose() => _screen.Dispose();

    private void Add(string xml) => _screen.Stage.Resources.Templates.Add("x.xml", xml);
}

/// <summary>
/// Label answers with an empty text while _mark is missing, so a test that reads the label checks
/// both fields at once.
/// </summary>
internal sealed class Row : Component
{
    [Node] private SceneObject _mark = null!;
    private string _label = "";

    public string Label => _mark == null ? "" : _label;
}

internal sealed class List : Component
{
    /// <summary>
    /// Filled from nodes named "_rows[0]", "_rows[1]" and so on; the template decides the length.
    /// </summary>
    [Node] private Row[] _rows = [];
    [Node] private Panel _panel = null!;

    public Row[] Rows => _rows;

    public Panel Panel => _panel;

    public int RowsAtCreation { get; private set; }

    /// <summary>
    /// Called through press="Clear" in a template, so a search for callers in C# finds none.
    /// </summary>
    public void Clear() => _rows = [];

    /// <summary>
    /// Keeps the count of this moment, since looking at _rows later couldn't tell when it was
    /// filled.
    /// </summary>
    protected internal override void Created() => RowsAtCreation = _rows.Length;
}

/// <summary>
/// Offers one handler to be set by a template and two methods that differ in what they take, a
/// SceneObject or a string, for the cases where event and method don't match.
/// </summary>
internal sealed class Pressable : Component
{
    public Handler? Press { get; set; }

    public void OnObject(SceneObject caller) => Object.Name = caller.Name;

    public void OnText(string text) => Object.Name = text;
}
