/*
 * Lets a developer switch server group and language, set lobbies by hand and try out an address.
 * Choosing a tab leads through IPChange, which stores the choice in the shared App state, sets up
 * the addresses again, redraws the panel and raises Switched. The login scene answers that by
 * asking the web service anew, and ShowLobbies then fills in what came back. OnClickApply and
 * OnClickChangeUrl stand apart from this: one hands typed lobbies to the network manager, the
 * other only prints an answer.
 */
using System.Globalization;
using Skivo.Client.Core;
using Skivo.Client.Web;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Platform.Widgets.Toggles;

namespace Skivo.Client.Shell.Login;

/// <summary>Stands beside the login in a developer's build: other servers, another language, lobbies by hand, and a test of addresses.</summary>
public sealed class DeveloperPanel : AppComponent
{
    private const int LongestPrint = 400;

    /// <summary>
    /// Position is the link between tab and value: index 1 of _servers stands for QA, index 1 of
    /// LanguageKinds for simplified Chinese. Tabs in the scene have to keep the order of these two
    /// arrays.
    /// </summary>
    private static readonly E_SERVER[] ServerKinds = [E_SERVER.REAL, E_SERVER.QA, E_SERVER.DEVELOPER];
    private static readonly E_LANGUAGE[] LanguageKinds = [E_LANGUAGE.eLanguage_Eng, E_LANGUAGE.eLanguage_Chn_SC];

    [Node] private readonly Label _lblDebugServerInfo;
    [Node] private readonly Tab[] _servers;
    [Node] private readonly Tab[] _languages;
    [Node] private readonly TextInput _lblDebugVLIP;
    [Node] private readonly TextInput _lblDebugVLPort;
    [Node] private readonly TextInput _lblDebugQMIP;
    [Node] private readonly TextInput _lblDebugQMPort;
    [Node] private readonly TextInput _inputUrlInit;
    [Node] private readonly TextInput _inputUrlDown;
    [Node] private readonly TextInput _inputUrlHttp;
    [Node] private readonly TextInput _inputUrlTOLA;
    [Node] private readonly Label _lblPrint;

    /// <summary>Other servers or another language were chosen: what the login needs has to be asked for again.</summary>
    public Action? Switched { get; set; }

    /// <summary>Shows which servers, language and addresses are in use.</summary>
    public void ShowChoice()
    {
        var (define, kind) = (App.GlobalDefine, App.NetworkManager.eServerKind);
        var name = kind switch { E_SERVER.QA => "QA", E_SERVER.REAL => "Real", _ => "Dev" };
        _lblDebugServerInfo.Text = $"Velora Server - {name} Lan:{App.AndroidManager.GetCountryCode()}";
        Mark(_servers, Array.IndexOf(ServerKinds, kind));
        Mark(_languages, Array.IndexOf(LanguageKinds, define.eLanguage));
        (_inputUrlInit.Text, _inputUrlDown.Text, _inputUrlHttp.Text, _inputUrlTOLA.Text) = (define._szInitUrl, define.szFtpUrl, define.szApiUrl, define.szApiUrlTOLA);
    }

    /// <summary>Shows the lobbies that the web service has named.</summary>
    public void ShowLobbies((string Host, int Port) velora, (string Host, int Port) quarmel)
    {
        (_lblDebugVLIP.Text, _lblDebugVLPort.Text, _lblDebugVLPort.Error) = (velora.Host, $"{velora.Port}", "");
        (_lblDebugQMIP.Text, _lblDebugQMPort.Text, _lblDebugQMPort.Error) = (quarmel.Host, $"{quarmel.Port}", "");
    }

    /// <summary>
    /// A value without a tab gives -1 from Array.IndexOf and so clears the whole row. Korean, for
    /// instance, isn't in LanguageKinds, and then no language is marked.
    /// </summary>
    private static void Mark(Tab[] tabs, int chosen)
    {
        for (var i = 0; i < tabs.Length; i++)
        {
            tabs[i].SetSilently(i == chosen);
        }
    }

    /// <summary>
    /// Takes 1 to 65535 and marks the field as a side effect: "0", "70000", "abc" and an empty
    /// field give null and an error, while " 80 " passes, since the number style allows blanks
    /// around it.
    /// </summary>
    private static ushort? PortOf(TextInput input)
    {
        var isPort = ushort.TryParse(input.Text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var port) && port > 0;

        // The red edge says it all.
        input.Error = isPort ? "" : " ";
        return isPort ? port : null;
    }

    private void IPChange(SceneObject key)
    {
        // A tab that is now off ends here, so a switch is handled only for the tab that is on.
        if (key.Widget is not Tab { IsChecked: true } tab)
        {
            return;
        }

        if (Array.IndexOf(_servers, tab) is >= 0 and var server)
        {
            App.NetworkManager.eServerKind = ServerKinds[server];
        }
        else
        {
            // Whatever isn't among the servers is taken for a language. A tab from neither array
            // would give index -1 and throw.
            App.GlobalDefine.eLanguage = LanguageKinds[Array.IndexOf(_languages, tab)];
            App.StringPack.Load(ContentTexts.Read(Stage.Resources.Content, App.GlobalDefine.eLanguage, Log));
        }

        // Comes after the choice is stored and before ShowChoice reads the addresses. Switched is
        // last, because its listener already asks at the address then in use.
        App.GlobalDefine.InitApiDeveloper();
        ShowChoice();
        Switched?.Invoke();
    }

    private void OnClickApply()
    {
        // Building the tuple runs both checks before the pattern is tested, so two bad ports are
        // both marked at once. With && the second would stay unmarked until the first was right.
        if ((PortOf(_lblDebugVLPort), PortOf(_lblDebugQMPort)) is ({ } velora, { } quarmel))
        {
            App.NetworkManager.SetConnectServerInfo(_lblDebugVLIP.Text.Trim(), velora, _lblDebugQMIP.Text.Trim(), quarmel);
            App.ToastPopup.simpleToastMessage(App.StringPack.GetString("UI_DEV_APPLIED"), ToastKind.Done);
        }
    }

    private void OnClickChangeUrl(SceneObject key)
    {
        // The button's name picks the field and the ending; a name not listed means the init
        // address without an ending. The ending is joined as it stands, so for btnOKHttps the
        // typed address has to bring its own slash.
        var (input, path) = key.Name switch
        {
            "btnOKDown" => (_inputUrlDown, "/url.txt"),
            "btnOKHttp" => (_inputUrlHttp, "/url.txt"),
            "btnOKHttps" => (_inputUrlTOLA, "FacebookPayment"),
            _ => (_inputUrlInit, ""),
        };
        if (input.Text.Trim() is { Length: > 0 } address)
        {
            Print("Loading..");
            App.WebApiManager.AskAt(this, address + path).Replacing(_lblPrint).ThenText(Print, failure => Print(failure.Error));
        }
    }

    /// <summary>
    /// Cuts first and masks afterwards: of 1000 characters, Mask is given the first 400.
    /// </summary>
    private void Print(string text) => _lblPrint.Text = Secrets.Mask(text.Length > LongestPrint ? text[..LongestPrint] : text);
}
