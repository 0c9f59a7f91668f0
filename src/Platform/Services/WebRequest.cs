using System.Text;
using Skivo.Platform.Drawing;
using Skivo.Platform.Scene;

namespace Skivo.Platform.Services;

/// <summary>A web request under way. The main thread looks at it once a frame, or a routine waits for it.</summary>
public sealed class WebRequest : IPending, IDisposable
{
    private const int PieceSize = 64 * 1024;

    // Less than this within the patience is as good as silence: a server that drips would hold everybody up for ever.
    private const int SignOfLife = 1024;
    private const string NoRoom = "the disk does not take the file";

    private readonly WebClient _client;
    private readonly TimeSpan _patience;
    private readonly CancellationTokenSource _abandoned = new();
    private readonly CancellationTokenSource _silence;
    private Encoding _encoding = Encoding.UTF8;
    private volatile bool _isDone;
    private volatile float _progress;

    internal WebRequest(WebClient client, string address, TimeSpan? patience)
    {
        _client = client;
        _patience = patience ?? WebClient.Patience;
        _silence = new CancellationTokenSource(_patience, client.Clock);
        _silence.Token.Register(TellGivingUp);
        _abandoned.Token.Register(TellGivingUp);
        Address = address;
    }

    /// <summary>What was asked for. It may carry secrets: mask it before it is shown or logged.</summary>
    public string Address { get; }

    public bool IsDone => _isDone;

    /// <summary>The longest answer that is taken.</summary>
    internal int MostBytes { get; init; } = Limits.Answer;

    internal bool IsPicture { get; init; }

    /// <summary>Takes the answer in place of <see cref="Bytes"/>.</summary>
    internal FileDraft? File { get; init; }

    /// <summary>The part of the answer that has arrived, from 0 to 1, as far as its length is known.</summary>
    public float Progress => _progress;

    /// <summary>Why it failed, without the address; null when all is well or not done yet.</summary>
    public string? Error { get; private set; }

    /// <summary>The answer; also what an error page said.</summary>
    public byte[] Bytes { get; private set; } = [];

    /// <summary>The answer as a text.</summary>
    public string Text => !_isDone ? "" : field ??= Decode();

    /// <summary>The answer as a picture, when one was asked for and it is one.</summary>
    public Texture? Texture { get; private set; }

    /// <summary>The headers of the answer.</summary>
    public IReadOnlyList<KeyValuePair<string, string>> Headers { get; private set; } = [];

    /// <summary>Gives the request up, if it is still under way.</summary>
    public void Dispose()
    {
        if (!_isDone)
        {
            _abandoned.Cancel();
        }
    }

    internal async Task RunAsync(HttpContent? body, IEnumerable<KeyValuePair<string, string>> headers)
    {
        try
        {
            using var end = CancellationTokenSource.CreateLinkedTokenSource(_abandoned.Token, _silence.Token);
            Error = await FetchAsync(body, headers, end.Token).ConfigureAwait(false);
            if (Error == null && IsPicture)
            {
                Texture = Texture.Decode(Bytes);
            }

            if (Error == null && File?.Finish() == false)
            {
                Error = NoRoom;
            }
        }
        catch (OperationCanceledException)
        {
            Error = _abandoned.IsCancellationRequested ? "abandoned" : $"no answer for {_patience.TotalSeconds:0} s";
        }
        catch (Exception exception)
        {
            // Whatever it is, the one who waits has to hear of it.
            Error = exception.Message;
        }
        finally
        {
            body?.Dispose();
            File?.Dispose();
            _silence.Dispose();
            _progress = 1;
            _isDone = true;
            _client.Watch?.End(this);
            _client.Wake?.Invoke();
        }
    }

    private async Task<string?> FetchAsync(HttpContent? body, IEnumerable<KeyValuePair<string, string>> headers, CancellationToken end)
    {
        if (!Uri.TryCreate(Address, UriKind.Absolute, out var address) || !WebClient.IsOfTheWeb(address))
        {
            return "this is no address of the web";
        }

        using var message = new HttpRequestMessage(body == null ? HttpMethod.Get : HttpMethod.Post, address);
        message.Content = body == null ? null : new WatchedContent(body, HearFromServer);
        foreach (var (name, value) in headers)
        {
            message.Headers.TryAddWithoutValidation(name, value);
        }

        using var answer = await _client.SendAsync(message, end).ConfigureAwait(false);
        HearFromServer();
        Headers = [.. answer.Headers.Concat(answer.Content.Headers).Select(header => new KeyValuePair<string, string>(header.Key, string.Join(", ", header.Value)))];
        _encoding = EncodingOf(answer.Content.Headers.ContentType?.CharSet);
        Bytes = await ReadAsync(answer.Content, end).ConfigureAwait(false);
        return answer.IsSuccessStatusCode ? null : $"{(int)answer.StatusCode} {answer.ReasonPhrase}";
    }

    private async Task<byte[]> ReadAsync(HttpContent content, CancellationToken end)
    {
        var length = content.Headers.ContentLength ?? 0;
        using var bytes = new MemoryStream();
        using var stream = await content.ReadAsStreamAsync(end).ConfigureAwait(false);
        var piece = new byte[PieceSize];
        var (arrived, heardAt) = (0L, 0L);
        while (await stream.ReadAsync(piece, end).ConfigureAwait(false) is > 0 and var count)
        {
            arrived += count;
            if (Math.Max(arrived, length) > MostBytes)
            {
                throw new InvalidDataException("the answer is too long");
            }

            if (File == null)
            {
                bytes.Write(piece, 0, count);
            }
            else if (!File.Add(piece.AsMemory(0, count)))
            {
                throw new IOException(NoRoom);
            }

            if (arrived - heardAt >= SignOfLife)
            {
                heardAt = arrived;
                HearFromServer();
            }

            _progress = length > 0 ? Math.Min(1, (float)arrived / length) : 0;
        }

        return bytes.ToArray();
    }

    private void TellGivingUp() => _client.Watch?.GiveUp(this);

    private void HearFromServer() => _silence.CancelAfter(_patience);

    private string Decode()
    {
        using var reader = new StreamReader(new MemoryStream(Bytes), _encoding);
        return reader.ReadToEnd();
    }

    private static Encoding EncodingOf(string? name)
    {
        try
        {
            return name == null ? Encoding.UTF8 : Encoding.GetEncoding(name.Trim('"'));
        }
        catch (Exception exception) when (exception is ArgumentException or NotSupportedException)
        {
            return Encoding.UTF8;
        }
    }
}
