/*
 * Puts the loading, login, developer and sign-in screens into a fixed state without a running
 * service. Three of the samples switch off the main component first and then set the widgets or
 * call the one step they want to show. Widgets are found by type or by object name, so renaming an
 * object in a template breaks the lookup.
 */
using Skivo.Client;
using Skivo.Client.Art;
using Skivo.Client.Shell.Login;
using Skivo.Client.Shell.Startup;
using Skivo.Platform.Scene;
using Skivo.Platform.Widgets;

namespace Skivo.Gallery.Samples;

internal sealed class LoadingSceneSample : ISample
{
    public string Template => "LoadingScene";

    public void Fill(App app, SceneObject built)
    {
        // Without a service it would only find out that there is none.
        built.Get<LoadingScene>()!.Enabled = false;
        built.GetBelow<Picture>()!.Name = Rooms.Login(app.GlobalDefine.eLanguage);
        var texts = LoadingTexts.Of(app.GlobalDefine.eLanguage);
        // The 62 in the text and the 0.62 on the bar below describe the same progress and must be
        // changed together. First throws if no label has this name.
        built.AllBelow<Label>().First(label => label.Object.Name == "_lblProgress").Text = string.Format(null, texts.Progress, 62);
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
        // Clears the loading display before the login buttons are started, so it is not left over
        // them.
        app.PopupManager.ClearLoading();
        login.LoginButtonAction_Start();
    }
}

internal sealed class DeveloperPanelSample : ISample
{
    public string Template => "DeveloperPanel";

    public void Fill(App app, SceneObject built)
    {
        var panel = built.Get<DeveloperPanel>()!;
        panel.ShowChoice();
        panel.ShowLobbies(("lobby.example.com", 17001), ("quarmel.example.com", 27052));
    }
}

internal sealed class SignInSample : ISample
{
    public string Template => "SignInPopup";

    // Every field with its longest complaint.
    public void Fill(App app, SceneObject built)
    {
        built.Get<SignIn>()!.Enabled = false;
        // Pairs the object name of an input with the key of its message. Both are matched as text
        // at run time, and a field name that finds no input makes First throw, which ends the
        // sample.
        foreach (var (field, error) in new[]
        {
            ("_inputPlayerID", "STRING_SIGNIN_ID_ERROR_3"), ("_inputNickName", "STRING_SIGNIN_NICKNAME_ERROR_2"), ("_inputEmail", "STRING_SIGNIN_EMAIL_CHECK_ERROR_2"),
            ("_inputPW", "STRING_SIGNIN_PW_ERROR_1"), ("_inputPWConfirm", "STRING_SIGNIN_PW_ERROR_2"), ("_inputAgentCode", "STRING_SIGNIN_STEP_ERROR_1"),
        })
        {
            built.AllBelow<TextInput>().First(input => input.Object.Name == field).Error = app.StringPack.GetString(error);
        }
    }
}
