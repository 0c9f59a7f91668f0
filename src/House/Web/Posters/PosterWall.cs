using System.Collections.Concurrent;
using Microsoft.AspNetCore.Http;

namespace Skivo.House.Web.Posters;

/// <summary>The posters whose addresses have been given out. Each is drawn when it is first asked for.</summary>
internal sealed class PosterWall
{
    private readonly ConcurrentDictionary<string, Lazy<byte[]>> _posters = new();
    private readonly Site _site;
    private readonly Layouts _layouts;

    public PosterWall(Site site)
    {
        (_site, _layouts) = (site, new Layouts(site.Options.Content));
        site.On("/posters/{name}.png", call => _posters.TryGetValue(call["name"], out var png) ? Results.Bytes(png.Value, "image/png") : null);
    }

    /// <summary>The address of a poster. Clients keep pictures by their address, so the name must change with what is shown.</summary>
    public string Hang(string name, Func<Layouts, Poster> draw)
    {
        _posters.TryAdd(name, new Lazy<byte[]>(() =>
        {
            using var poster = draw(_layouts);
            return poster.ToPng();
        }));
        return $"{_site.Address}/posters/{name}.png";
    }
}
