using Skivo.Client.Core.Records;
using Skivo.Platform;
using Skivo.Platform.Scene;
using Skivo.Platform.Services;
using Skivo.Platform.Widgets;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Web;

/// <summary>Shows players' pictures: it asks for the picture's address by the user number, and keeps the addresses.</summary>
public sealed class AvatarManager(App app) : AppService(app)
{
    // A table or list asks for many players at once: the service is spared.
    private const double Pause = 0.3;

    // By the address that was asked; an empty one means that the player has no picture.
    private readonly Dictionary<string, string> _listAvatar = [];
    private readonly List<TextureInfo> _listUrl = [];
    private Routine? _lookup;

    /// <summary>Shows a player's picture. Players of the other product have theirs elsewhere.</summary>
    public void WebDownLoadAvata(int iUsn, TextureView tex, bool isReal)
    {
        var lookup = LookupOf(iUsn, isReal);

        StopWaiting(tex);
        if (_listAvatar.TryGetValue(lookup, out var known))
        {
            Show(known, tex);
            return;
        }

        _listUrl.Add(new TextureInfo(lookup, tex));
        if (_lookup is not { IsRunning: true })
        {
            _lookup = StartRoutine(IEUpdate());
        }
    }

    /// <summary>Shows the picture of a player in a list, whose address may have come with the list: asking for each would take long.</summary>
    public void WebDownLoadAvata(stAPI_BUDDY_INFO player, TextureView tex)
    {
        if (player.strAvataURL.Length is > 0 and <= Limits.Address)
        {
            _listAvatar.TryAdd(LookupOf(player.iUsn, isReal: true), player.strAvataURL);
        }

        WebDownLoadAvata(player.iUsn, tex, isReal: true);
    }

    /// <summary>Shows the player's own picture, asked for anew.</summary>
    public void WebDownLoadAvata_MyAvatar(TextureView tex)
    {
        if (App.DataHelper.Find<MS_DBLoginInfo4>() is { } me)
        {
            App.Log.Info("AvatarManager!! My urlInfo :" + LookupOf(me.nUserNo, true));
            WebDownLoadAvata_Update(me.nUserNo, tex, true);
        }
    }

    /// <summary>Shows a player's picture after it may have changed.</summary>
    public void WebDownLoadAvata_Update(int iUsn, TextureView tex, bool isReal)
    {
        StopWaiting(tex);
        StartRoutine(IEGetUrl(LookupOf(iUsn, isReal), tex));
    }

    // A row that is used again must not get the picture of the player whom it showed before, be it asked for or on its way.
    private void StopWaiting(TextureView tex)
    {
        _listUrl.RemoveAll(request => request._tex == tex);
        App.TextureManager.WebDownLoadTexture(null, tex);
    }

    private IEnumerator<Wait> IEUpdate()
    {
        while (_listUrl.Count > 0)
        {
            var request = _listUrl[0];
            var asks = request._tex.Alive() != null && !_listAvatar.ContainsKey(request._Url);
            if (asks)
            {
                using var answer = App.WebClient.Get(request._Url, mostBytes: Limits.ShortAnswer);
                yield return Wait.For(answer);
                if (AddressIn(answer) is { } address)
                {
                    _listAvatar[request._Url] = address;
                }
            }

            if (_listUrl.Remove(request) && _listAvatar.TryGetValue(request._Url, out var known))
            {
                Show(known, request._tex);
            }

            if (asks)
            {
                yield return Wait.Seconds(Pause);
            }
        }
    }

    private IEnumerator<Wait> IEGetUrl(string lookup, TextureView tex)
    {
        using var answer = App.WebClient.Get(lookup, mostBytes: Limits.ShortAnswer);
        yield return Wait.For(answer);
        Show(AddressIn(answer), tex);
    }

    // Empty: the player has no picture; null: ask again another time.
    private string? AddressIn(WebRequest answer)
    {
        if (answer.Error != null)
        {
            App.Log.Warning("Error TextureManager::IEUpdate url:" + answer.Address);
            return null;
        }

        if (Json.Parse(answer.Text) is not { } reply)
        {
            return null;
        }

        var (own, first) = (reply["AVATAR"], reply[0]["AVATAR"]);
        var address = own.Text.Length > 0 ? own.Text : first.Text.Length > 0 ? first.Text : first.Exists ? null : "";
        return address?.Length > Limits.Address ? "" : address;
    }

    private void Show(string? address, TextureView tex)
    {
        if (!string.IsNullOrEmpty(address))
        {
            App.TextureManager.WebDownLoadTexture(address, tex);
        }
    }

    private string LookupOf(int iUsn, bool isReal) => isReal
        ? $"{App.GlobalDefine.szApiUrlTOLA}Avatar/{iUsn}"
        : $"{App.Settings.QuarmelWebHost}/api/QuarmelCasino/MemberAvatar/{iUsn}";
}
