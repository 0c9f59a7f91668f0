using System.Globalization;
using Skivo.Platform.Scene;

namespace Skivo.Client.Shell.Login;

/// <summary>The string table: downloaded, or the copy that an earlier start has left.</summary>
public sealed partial class LoginScene
{
    private IEnumerator<Wait> IEStringListReq()
    {
        var random = Random.Shared.NextSingle().ToString(CultureInfo.InvariantCulture);
        var address = $"{App.GlobalDefine.szStringXmlUrl}?t={random}";
        Log.Info($"IEStringListReq:Url - {address} eLanguage:{App.GlobalDefine.eLanguage}");
        using var request = App.WebClient.Get(address);
        yield return Wait.For(request);
        var (language, path) = (App.GlobalDefine.eLanguage, Path.Combine(App.DataFolder, "stringXML.xml"));
        if (request.Error == null)
        {
            var read = App.Work(() => XmlIO.Read(request.Text, language, Log));
            yield return Wait.For(read);
            if (read.Value is { } texts)
            {
                Log.Info("Success StringXml ");
                App.StringPack.Load(texts);
                var write = App.Work(() => Keep(request.Text, path));
                yield return Wait.For(write);
                if (write.Error != null)
                {
                    Log.Warning("The texts can't be kept: " + write.Error);
                }

                yield break;
            }
        }

        // Without a kept copy the texts that came with the screens stay.
        Log.Error("Fail StringXml ");
        var kept = App.Work(() => File.Exists(path) ? XmlIO.Read(File.ReadAllText(path), language, Log) : null);
        yield return Wait.For(kept);
        if (kept.Value is { } old)
        {
            App.StringPack.Load(old);
        }
    }

    private bool Keep(string table, string path)
    {
        XmlIO.Write(XmlIO.GetConvertList(table)!, path, Log);
        return true;
    }
}
