/*
 * Reads each style of the shipped content by its type and name, and checks how colour texts become
 * numbers.
 */
using System.Xml.Linq;
using Skivo.Platform.Drawing;
using SkiaSharp;

namespace Skivo.Platform.Tests.Widgets;

public sealed class StyleTests
{
    [Fact]
    public void Every_style_of_the_content_can_be_read()
    {
        var resources = RealContent.Load();
        // Cuts off "Style", so that BoxStyle answers to the element Box.
        var types = typeof(BoxStyle).Assembly.GetTypes().Where(type => type.Name.EndsWith("Style", StringComparison.Ordinal)).ToDictionary(type => type.Name[..^5]);
        var elements = XDocument.Load(Path.Combine(RealContent.Root, "content/templates/styles.xml")).Root!.Elements().ToList();
        // An empty list would let the loop pass without a check.
        Assert.NotEmpty(elements);
        foreach (var element in elements.Where(element => element.Name != "Color"))
        {
            Assert.NotNull(resources.Styles.Get(types[element.Name.LocalName], element.Attribute("name")!.Value));
        }
    }

    /// <summary>
    /// Opacity comes last in the text but first in the number; white/22 is 22 % of 255, about 56 or
    /// 0x38.
    /// </summary>
    [Theory]
    [InlineData("#102030", 0xFF102030)]
    [InlineData("#10203040", 0x40102030)]
    [InlineData("white/22", 0x38FFFFFF)]
    [InlineData("ember/0", 0x00FF9A3C)]
    public void A_colour_is_a_name_or_a_number_and_may_have_an_opacity(string text, uint color) =>
        Assert.Equal(new SKColor(color), RealContent.Load().Styles.Color(text));
}
