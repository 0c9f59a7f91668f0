using Skivo.Client.Shell;
using Skivo.Client.Tests.Table;
using Skivo.Gallery.Samples;
using Skivo.Platform.Headless;
using Skivo.Platform.Scene;
using Skivo.Platform.Widgets;
using Skivo.Protocol;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Tests.Tournaments;

/// <summary>A client without a service, which is told messages written by hand. They are about the gallery's tournament.</summary>
public abstract class TournamentStage : IDisposable
{
    protected const int Number = SampleTournament.Number;

    private readonly TableStage _stage = new();
    private readonly List<(int Server, ZN_PK_HEADER Message)> _sent = [];

    protected TournamentStage()
    {
        App.NetworkManager.Sending += (server, message) => _sent.Add((server, message));
        App.DataHelper.Overwrite(new MS_DBLoginInfo4 { n64TotalAccount = 1_000_000_000 });
    }

    protected App App => _stage.App;

    protected HeadlessScreen Screen => _stage.Screen;

    /// <summary>All that can be read on the screen.</summary>
    protected string[] Texts => TextsOf(App.Stage.Root);

    /// <summary>What the open message boxes say.</summary>
    protected string[] Boxes => [.. App.Stage.Root.AllBelow<SetPopUp>().Where(box => box.IsOpen).Select(box => box.Request.txtMsg)];

    public void Dispose()
    {
        _stage.Dispose();
        GC.SuppressFinalize(this);
    }

    protected static string[] TextsOf(SceneObject shown) => [.. shown.AllBelow<Widget>()
        .Select(widget => widget switch { Label label => label.Text, TextControl key => key.Text, Pill pill => pill.Text, _ => "" })
        .Where(text => text.Length > 0)];

    /// <summary>The rows of that kind in view, from the top, each with its texts between bars.</summary>
    protected string[] Rows<T>()
        where T : Component =>
        [.. App.Stage.Root.AllBelow<T>().OrderByDescending(row => row.Object.WorldPosition.Y).Select(row => string.Join('|', TextsOf(row.Object)))];

    protected SceneObject? Shown(string name) => App.Stage.Root.AllBelow<Widget>().LastOrDefault(widget => widget.Object.Name == name)?.Object;

    protected string TextOf(string name) => TextsOf(Shown(name)!)[^1];

    /// <summary>Clicks something once it has come to rest.</summary>
    protected void Click(string name)
    {
        Screen.Run(1);
        Screen.Click(Shown(name)!);
    }

    /// <summary>What has been sent of that class since it was last asked.</summary>
    protected List<(int Server, T Message)> Sent<T>()
        where T : ZN_PK_HEADER
    {
        List<(int, T)> found = [.. _sent.Where(sent => sent.Message is T).Select(sent => (sent.Server, (T)sent.Message))];
        _sent.RemoveAll(sent => sent.Message is T);
        return found;
    }

    protected LMSC_TLBasicInfo4 Details(Action<LMSC_TLBasicInfo4>? change = null)
    {
        var details = SampleTournament.Details(App);
        change?.Invoke(details);
        return details;
    }
}
