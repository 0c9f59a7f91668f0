/*
 * Brings the string table up to date while the login screen is already at work. IEStringListReq
 * downloads and reads the table, lays it over App.StringPack and has Keep write a copy to the data
 * folder. If the download or the reading fails, it reads that copy instead.
 */
using System.Globalization;
using System.Text;
using Skivo.Platform;
using Skivo.Platform.Scene;

namespace Skivo.Client.Shell.Login;

/// <summary>The string table: downloaded, or the copy that an earlier start has left.</summary>
public sealed partial class LoginScene
{
    private const string TextsFile = "stringXML.xml";

    private IEnumerator<Wait> IEStringListReq()
    {
        // A different query each time keeps a cache from answering with an older table.
        var random = Random.Shared.NextSingle().ToString(CultureInfo.InvariantCulture);
        var address = $"{App.GlobalDefine.szStringXmlUrl}?t={random}";
        Log.Info($"IEStringListReq:Url - {address} eLanguage:{App.GlobalDefine.eLanguage}");
        using var request = App.WebClient.Get(address);
        yield return Wait.For(request);
        // Read after the download, so a language chosen meanwhile counts; the local then holds it
        // fixed for the reading that follows.
        var language = App.GlobalDefine.eLanguage;
        if (request.Error == null)
        {
            var read = App.Work(() => XmlIO.Read(request.Text, language, Log));
            yield return Wait.For(read);
            if (read.Value is { } texts)
            {
                Log.Info("Success StringXml ");
                App.StringPack.LoadOver(texts);
                // Stored only after the table could be read, so a broken download doesn't replace
                // the last good copy.
                App.Work(() => Keep(request.Text));
                yield break;
            }
        }

        // Without a kept copy the texts that came with the screens stay.
        Log.Error("Fail StringXml ");
        var kept = App.Work(() => App.DataFolder.Read(TextsFile, Limits.Answer) is { } file ? XmlIO.Read(Encoding.UTF8.GetString(file), language, Log) : null);
        yield return Wait.For(kept);
        if (kept.Value is { } old)
        {
            App.StringPack.LoadOver(old);
        }
    }

    private bool Keep(string table)
    {
        XmlIO.Write(XmlIO.GetConvertList(table)!, App.DataFolder, TextsFile, Log);
        return true;
    }
}
