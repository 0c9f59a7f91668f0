using Skivo.Client.Net;
using Skivo.Client.Shell;
using Skivo.Client.Table;
using Skivo.Platform.Scene;
using Skivo.Platform.Services;
using Skivo.Platform.Sound;

namespace Skivo.Client.Social.Voice;

/// <summary>
/// Brings a recording to the web service, and then tells the table at which it was spoken. Each listener asks for it by the
/// connection that he himself has to the table, so it is left there under the names of all of them.
/// </summary>
internal sealed class VoiceUpload(App app, BaseGame table, Action sent)
{
    private readonly int _user = app.GlobalData.g_iMyUserNo;

    private string File => Path.Combine("Recording", $"{_user}.wav");

    /// <summary>False when the recording can't be kept. The upload ends with the table, whose slot another one may take.</summary>
    public bool Start(SoundClip clip)
    {
        if (!app.DataFolder.Write(File, WavFile.Write(clip)) || app.DataFolder.Read(File, WavFile.LargestFile) is not { } bytes)
        {
            return false;
        }

        table.StartRoutine(Scheduler_UploadFile(bytes, (clip.Frames + clip.Frequency - 1) / clip.Frequency));
        return true;
    }

    private IEnumerator<Wait> Scheduler_UploadFile(byte[] bytes, int seconds)
    {
        WebRequest[] uploads = [.. NetworkManager.ConnectionsLike(table.ServerID).Select(id => Upload($"{_user}_{id}.wav", bytes))];
        try
        {
            foreach (var upload in uploads)
            {
                yield return Wait.For(upload);
                if (upload.Error != null)
                {
                    app.Log.Warning("Error during upload: " + upload.Error);
                    app.ToastPopup.simpleToastMessage(app.StringPack.GetString("STRING_POP_NETWORK_ERROR").TrimEnd(), ToastKind.Wrong);
                    yield break;
                }
            }
        }
        finally
        {
            Array.ForEach(uploads, static upload => upload.Dispose());
        }

        app.DataFolder.Delete(File);
        app.SendPacketManager.Send_MPCS_VoiceNoticeReq(table.ServerID, seconds);
        app.Log.Info($"---> Upload Complete : {seconds} s");
        sent();
    }

    private WebRequest Upload(string name, byte[] bytes) => app.WebClient.Post(app.WebApiManager.URL_VoiceUpload, new WebForm().AddFile("theFile", name, bytes));
}
