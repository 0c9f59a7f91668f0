/*
 * Wraps another body, which it owns and disposes of, and calls back after each piece is written to
 * the stream.
 */
using System.Net;

namespace Skivo.Platform.Services;

/// <summary>The body of a request, sent piece by piece, so that a slow line is not taken for a silent one.</summary>
internal sealed class WatchedContent : HttpContent
{
    private const int PieceSize = 16 * 1024;

    private readonly HttpContent _body;
    private readonly Action _sent;

    public WatchedContent(HttpContent body, Action sent)
    {
        _body = body;
        _sent = sent;
        // The request is sent with the headers of this wrapper; without the copy the body's
        // content type would be lost.
        foreach (var (name, values) in body.Headers)
        {
            Headers.TryAddWithoutValidation(name, values);
        }
    }

    protected override Task SerializeToStreamAsync(Stream stream, TransportContext? context) => SerializeToStreamAsync(stream, context, default);

    protected override async Task SerializeToStreamAsync(Stream stream, TransportContext? context, CancellationToken end)
    {
        // The body stays buffered in memory, so it can be written again when a redirect repeats
        // it.
        var bytes = await _body.ReadAsByteArrayAsync(end).ConfigureAwait(false);
        // 40,000 bytes go out as 16,384, 16,384 and 7,232; an empty body makes no call.
        for (var at = 0; at < bytes.Length; at += PieceSize)
        {
            await stream.WriteAsync(bytes.AsMemory(at, Math.Min(PieceSize, bytes.Length - at)), end).ConfigureAwait(false);
            _sent();
        }
    }

    protected override bool TryComputeLength(out long length)
    {
        length = _body.Headers.ContentLength ?? 0;
        return _body.Headers.ContentLength != null;
    }

    protected override void Dispose(bool disposing)
    {
        if (disposing)
        {
            _body.Dispose();
        }

        base.Dispose(disposing);
    }
}
