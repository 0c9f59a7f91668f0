namespace Skivo.Client.Web.Xml;

/// <summary>Takes the answer of an XML request.</summary>
public interface WWWReceiver
{
    void ReceiveXml(object answer);

    void NetError(string error);
}
