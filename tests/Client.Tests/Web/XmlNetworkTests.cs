/*
 * Lets XmlNetwork fetch a document and checks that the receiver gets either the object read from
 * it or an error text. The scripted address contains the escaped form of "a & b", so the answer
 * arrives only if prefix, file name and parameters are joined correctly.
 */
using Skivo.Client.Web.Xml;
using Skivo.House.Web;
using Skivo.Platform.Scene;

namespace Skivo.Client.Tests.Web;

public sealed class XmlNetworkTests : WebClientTest
{
    [Theory]
    [InlineData("<Table><Number>7</Number></Table>", "7")]
    [InlineData("<SvrError><err_msg>full</err_msg></SvrError>", "error full")]
    [InlineData("unavailable", "error There is an error in XML document (1, 1).")]
    public async Task An_object_or_the_servers_error_arrives(string answer, string heard)
    {
        House.Script.On("/table.xml?name=a%20%26%20b", Fault.Saying(answer));
        App.XmlNetwork.prefix = House.Address + "/";
        var parameters = new WWWParamList();
        parameters.AddParam("name", "a & b");
        var receiver = new Receiver();
        App.XmlNetwork.OpenASync(App.Stage.Root.AddChild("host").Add<Host>(), "table.xml", receiver, typeof(Table), parameters);
        await UntilAsync(() => receiver.Heard != null);
        Assert.Equal(heard, receiver.Heard);
    }

    /// <summary>
    /// XmlSerializer reads only public types with a parameterless constructor, so this class cannot
    /// be private like the other helpers here.
    /// </summary>
    public sealed class Table
    {
        public int Number { get; set; }
    }

    private sealed class Host : Component;

    private new sealed class Receiver : WWWReceiver
    {
        public string? Heard { get; private set; }

        public void ReceiveXml(object answer) => Heard = $"{((Table)answer).Number}";

        public void NetError(string error) => Heard = "error " + error;
    }
}
