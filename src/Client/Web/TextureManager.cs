using Skivo.Client.Core.Records;
using Skivo.Platform.Drawing;
using Skivo.Platform.Scene;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Web;

/// <summary>Puts pictures from the web onto widgets: one download at a time, each address once.</summary>
public sealed class TextureManager(App app) : AppService(app)
{
    // 64 MB of pixels; beyond that the picture that was shown longest ago goes.
    private const long MostPixels = 16 << 20;

    private readonly OrderedDictionary<string, Texture> _listTexture = [];
    private readonly List<TextureInfo> _listUITexture = [];
    private Routine? _download;
    private long _pixels;

    /// <summary>Shows the picture of an address as soon as it is there; without an address the widget only stops waiting for another.</summary>
    public void WebDownLoadTexture(string? url, TextureView? tex)
    {
        // An older request for this widget would replace the picture that it is to show now.
        _listUITexture.RemoveAll(request => request._tex == tex);
        if (url == null || tex.Alive() == null)
        {
            return;
        }

        if (Find(url) is { } texture)
        {
            tex!.Texture = texture;
            return;
        }

        _listUITexture.Add(new TextureInfo(url, tex!));
        if (_download is not { IsRunning: true })
        {
            _download = StartRoutine(IEUpdate());
        }
    }

    /// <summary>Shows the picture of an address that may have changed.</summary>
    public void WebDownLoadTextureNonCache(string? url, TextureView? tex)
    {
        if (url != null)
        {
            Forget(url);
            WebDownLoadTexture(url, tex);
        }
    }

    private IEnumerator<Wait> IEUpdate()
    {
        while (_listUITexture.Count > 0)
        {
            var request = _listUITexture[0];
            if (request._tex.Alive() != null && Find(request._Url) == null)
            {
                using var download = App.WebClient.GetTexture(request._Url);
                yield return Wait.For(download);
                Keep(request._Url, download.Texture, download.Error);
            }

            // The widget may have been given another address meanwhile.
            if (_listUITexture.Remove(request) && request._tex.Alive() is { } widget && Find(request._Url) is { } texture)
            {
                widget.Texture = texture;
            }
        }
    }

    private void Keep(string url, Texture? texture, string? error)
    {
        if (texture == null)
        {
            App.Log.Error($"Error TextureWebLoad::IEDownLoad Msg:{error ?? "this is no picture"} url:{url}");
            return;
        }

        Forget(url);
        _listTexture.Add(url, texture);
        _pixels += PixelsOf(texture);
        while (_pixels > MostPixels && _listTexture.Count > 1)
        {
            Forget(_listTexture.GetAt(0).Key);
        }
    }

    private Texture? Find(string url)
    {
        if (_listTexture.Remove(url, out var texture))
        {
            _listTexture.Add(url, texture);
        }

        return texture;
    }

    private void Forget(string url)
    {
        if (_listTexture.Remove(url, out var texture))
        {
            _pixels -= PixelsOf(texture);
        }
    }

    private static long PixelsOf(Texture texture) => (long)texture.Width * texture.Height;
}
