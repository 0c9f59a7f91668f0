/*
 * Fills the loading and login templates with a fixed state to look at: each sample switches the
 * scene's own component off first, so that it does not run on over what is then set by hand.
 */
using Skivo.Client.Shell.Login;
using Skivo.Client.Shell.Startup;
using Skivo.Platform.Scene;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Tools.Samples;

internal sealed class LoadingSceneSample : ISample
{
    public string Template => "LoadingScene";

    public void Fill(App app, SceneObject built)
    {
        // Without a service it would only find out that there is none.
        built.Get<LoadingScene>()!.Enabled = false;
        var texts = LoadingTexts.Of(app.GlobalDefine.eLanguage);
        built.AllBelow<Label>().First(label => label.Object.Name == "_lblProgress").Text = string.Format(null, texts.Progress, 62);
        // The bar may be hidden in the template, so the search includes hidden ones and the bar is
        // then shown. Its 0.62 must match the 62 in the text.
        var bar = built.AllBelow<ProgressBar>(includeHidden: true).First();
        bar.Object.SetActive(true);
        bar.Value = 0.62f;
    }
}

internal sealed class LoginSceneSample : ISample
{
    public string Template => "LoginScene";

    public void Fill(App app, SceneObject built)
    {
        var login = built.Get<LoginScene>()!;
        login.Enabled = false;
        app.PopupManager.ClearLoading();
        login.LoginButtonAction_Start();
    }
}
