/*
 * Takes uploaded files and hands them out again under the same name. Map sets up two shelves, each
 * with a pair of addresses, a name pattern and a dictionary of its own, so clips and emblems never
 * mix.
 */
using System.Collections.Concurrent;
using System.Text.RegularExpressions;
using Microsoft.AspNetCore.Http;

namespace Skivo.House.Web.Pages;

/// <summary>Files that players send for others to fetch: voice clips and club emblems. They are kept in memory.</summary>
internal static partial class Uploads
{
    public const int MostBytes = 4_000_000;

    public static void Map(Site site)
    {
        Shelf(site, "/_game/Game_VoiceUpload.php", "/_game/voice/{file}", VoiceName());
        Shelf(site, "/_game/Game_ClubImageUpload.php", "/_game/clubimage/{file}", EmblemName());
    }

    private static void Shelf(Site site, string upload, string download, Regex name)
    {
        var files = new ConcurrentDictionary<string, byte[]>();
        site.On(upload, call =>
        {
            // A missing file and a name that doesn't fit the pattern are both refused before
            // anything is read into memory.
            if (call.Files["theFile"] is not { } file || name.Match(file.FileName) is not { Success: true } match)
            {
                return Results.BadRequest();
            }

            using var memory = new MemoryStream();
            file.CopyTo(memory);
            // The key is the whole file name, so a second upload of that name replaces the first.
            files[match.Groups["key"].Value] = memory.ToArray();
            return "OK";
        });
        site.On(download, call => name.Match(call["file"]) is { Success: true } match
            && files.TryGetValue(match.Groups["key"].Value, out var bytes) ? Results.Bytes(bytes) : null);
    }

    /// <summary>Player and slot.</summary>
    [GeneratedRegex(@"^(?<key>\d{1,10}_\d{1,2}\.wav)\z")]
    private static partial Regex VoiceName();

    /// <summary>
    /// Fits "17_2_club_emblem.png", for example. Unlike $, \z also refuses a line break at the end.
    /// </summary>
    [GeneratedRegex(@"^(?<key>\d{1,10}_[\d_]{1,16}_club_emblem\.\w{3})\z")]
    private static partial Regex EmblemName();
}
