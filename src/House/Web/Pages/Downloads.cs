using System.Text;
using System.Text.RegularExpressions;
using Microsoft.AspNetCore.Http;

namespace Skivo.House.Web.Pages;

/// <summary>The download folder and the pictures.</summary>
internal static partial class Downloads
{
    public const string Folder = "/Mobile/11/Skivo";

    public const string Texts = "/Mobile/11/stringxml_ver2.xml";

    private const string Package = "skivo-update.bin";

    public static void Map(Site site)
    {
        var bundle = new ContentBundle(site.Options.Content);
        var pictures = new Pictures(site.Options.Content);

        // The first client will ask for it in a moment.
        _ = Task.Run(bundle.Current);

        site.On(Texts, _ => Results.Text(StringTable.Join(site.Options.Content), "text/xml", Encoding.UTF8));
        site.On(Folder + "/RelayServerList_v2.php", _ => new { SERVER_LIST = site.Options.Relays });
        site.On(Folder + "/appVersionCheck_v3.php", _ => new
        {
            APP_VERSION = site.Options.AppVersion,
            APK_NAME = Package,
            BUNDLE_VERSION_ANDROID = bundle.Current().Version,
        });

        // Nothing that could be installed: enough bytes to watch them come.
        site.On($"{Folder}/{Package}", _ => Results.Bytes(new byte[4_000_000], "application/octet-stream"));
        site.On(Folder + "/assetbundle/{platform}/{version:int}/{file}", call =>
            BundleName().IsMatch(call["file"]) ? Results.Bytes(bundle.Current().Archive, "application/zip") : null);
        site.On("/pictures/{folder}/{name}.png", call =>
            pictures.Png(call["folder"], call["name"]) is { } png ? Results.Bytes(png, "image/png") : null);
    }

    public static string Picture(this Site site, string folder, string name) => $"{site.Address}/pictures/{folder}/{name}.png";

    /// <summary>The archive is the same for all languages, since texts come with the string table.</summary>
    [GeneratedRegex(@"^MainScene_(En|Cs|Ct|Jp)(\.\w+)?\z")]
    private static partial Regex BundleName();
}
