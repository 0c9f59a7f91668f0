/*
 * Checks which addresses the client hands to the device as web pages, whether they come from a
 * direct call, a link in a label or the web popup. The headless device keeps a list of the pages
 * it was asked to open, and the tests read their result there.
 */
using System.Numerics;
using Skivo.Client.Shell;
using Skivo.Platform.Headless;

namespace Skivo.Client.Tests.Shell;

public sealed class WebPageTests : ShellTest
{
    public WebPageTests()
        : base("""
            <Template name="Linked"><Label style="text" component="Popup_URLLinker" plain="No link here, but [url=example.com/rules]here it is, long enough[/url]"/></Template>
            """)
    {
    }

    private List<string> Opened => ((HeadlessDevice)App.Device).Pages;

    [Theory]
    [InlineData("https://example.com/a?b=c", "https://example.com/a?b=c")]
    [InlineData("example.com:8080/a", "http://example.com:8080/a")]
    [InlineData(" HTTP://Example.com ", "http://example.com/")]
    [InlineData("", null)]
    [InlineData(null, null)]
    [InlineData("file:///etc/passwd", null)]
    [InlineData("javascript:alert(1)", null)]
    [InlineData("mailto:a@example.com", null)]
    [InlineData("steam://run/1", null)]
    [InlineData("/bin/sh", null)]
    public void Only_web_pages_open(string? address, string? opened)
    {
        App.PopupManager.OpenWebView(address);
        // SingleOrDefault yields null if no page was opened, which is what null in the data stands
        // for, and throws if one call opened two.
        Assert.Equal(opened, Opened.SingleOrDefault());
    }

    [Fact]
    public void A_click_on_a_link_opens_it_and_one_beside_it_nothing()
    {
        var label = App.Stage.Instantiate("Linked").Children[0];
        Screen.Run(1);
        foreach (var side in (float[])[-0.4f, 0.4f])
        {
            App.Stage.Input.MovePointer(new Vector2(side * label.Widget!.Width, 0));
            App.Stage.Input.PressPointer();
            App.Stage.Input.ReleasePointer();
        }

        Assert.Equal(["http://example.com/rules"], Opened);
    }

    [Fact]
    public void A_second_page_takes_the_place_of_the_first()
    {
        App.PopupManager.OpenWebPopup("https://example.com/1");
        App.PopupManager.OpenWebPopup("https://example.com/2");
        Screen.Run(1);
        Assert.Single(App.Stage.Root.AllBelow<WebPopup>());
        App.PopupManager.CloseWebViewPopup();
        // Gives the closing time to take effect before the popup is looked for.
        Screen.Run();
        Assert.Empty(App.Stage.Root.AllBelow<WebPopup>());
        Assert.Equal(2, Opened.Count);
    }
}
