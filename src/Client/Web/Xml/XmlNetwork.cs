using Skivo.Platform.Scene;
using Skivo.Platform.Services;

namespace Skivo.Client.Web.Xml;

/// <summary>Asks a server for objects that it answers in XML.</summary>
public sealed class XmlNetwork(App app) : AppService(app)
{
    /// <summary>The address that all paths follow.</summary>
    public string prefix { get; set; } = "";

    /// <summary>Fetches an object of that type; a routine for the caller to run.</summary>
    public IEnumerator<Wait> OpenSync(string path, WWWReceiver? receiver, Type type, WebForm? form = null)
    {
        using var request = form == null ? App.WebClient.Get(prefix + path) : App.WebClient.Post(prefix + path, form);
        yield return Wait.For(request);
        Receive(request, receiver, type);
    }

    /// <summary>Fetches an object of that type by an address with parameters.</summary>
    public IEnumerator<Wait> OpenSync(string path, WWWReceiver? receiver, Type type, WWWParamList parameters) =>
        OpenSync($"{path}?{parameters.GetParams()}", receiver, type);

    /// <summary>Fetches an object as a routine of the host.</summary>
    public void OpenASync(Component host, string path, WWWReceiver? receiver, Type type, WebForm? form = null) =>
        host.StartRoutine(OpenSync(path, receiver, type, form));

    /// <summary>Fetches an object by an address with parameters, as a routine of the host.</summary>
    public void OpenASync(Component host, string path, WWWReceiver? receiver, Type type, WWWParamList parameters) =>
        host.StartRoutine(OpenSync(path, receiver, type, parameters));

    private static void Receive(WebRequest request, WWWReceiver? receiver, Type type)
    {
        if (receiver == null)
        {
            return;
        }

        if (request.Error != null)
        {
            receiver.NetError(request.Error);
            return;
        }

        object answer;
        try
        {
            answer = XmlHelper.Deserialize(request.Text, type);
        }
        catch (InvalidOperationException)
        {
            receiver.NetError(ErrorIn(request.Text));
            return;
        }

        receiver.ReceiveXml(answer);
    }

    private static string ErrorIn(string answer)
    {
        try
        {
            return XmlHelper.Deserialize<SvrError>(answer).err_msg;
        }
        catch (InvalidOperationException exception)
        {
            return exception.Message;
        }
    }
}
