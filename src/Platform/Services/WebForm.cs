/*
 * Collects form fields and files through chained calls and builds the request body from them.
 * ToContent picks the format last: without files the fields go out URL-encoded, while a single
 * file makes the whole body multipart, fields before files. Each part gets its header from Part,
 * which passes names through Quote.
 */
using System.Net.Http.Headers;

namespace Skivo.Platform.Services;

/// <summary>The fields of a form, in the order added. With a file among them it goes out in parts.</summary>
public sealed class WebForm
{
    private readonly List<KeyValuePair<string, string>> _fields = [];
    private readonly List<(string Field, string FileName, string Type, byte[] Bytes)> _files = [];

    /// <summary>Adds a field.</summary>
    public WebForm Add(string name, string value)
    {
        _fields.Add(new(name, value));
        return this;
    }

    /// <summary>Adds a file.</summary>
    public WebForm AddFile(string field, string fileName, byte[] bytes, string type = "application/octet-stream")
    {
        // Keeps the array itself, so later changes to it reach the body.
        _files.Add((field, fileName, type, bytes));
        return this;
    }

    internal HttpContent ToContent()
    {
        if (_files.Count == 0)
        {
            return new FormUrlEncodedContent(_fields);
        }

        var parts = new MultipartFormDataContent();
        foreach (var (name, value) in _fields)
        {
            parts.Add(Part(new StringContent(value), name, null));
        }

        foreach (var (field, fileName, type, bytes) in _files)
        {
            var part = Part(new ByteArrayContent(bytes), field, fileName);
            // A malformed type throws a FormatException here, not in AddFile.
            part.Headers.ContentType = new MediaTypeHeaderValue(type);
            parts.Add(part);
        }

        return parts;
    }

    // Older servers expect the names in quotation marks.
    private static HttpContent Part(HttpContent part, string name, string? fileName)
    {
        part.Headers.ContentDisposition = new ContentDispositionHeaderValue("form-data")
        {
            Name = Quote(name),
            FileName = fileName == null ? null : Quote(fileName),
        };
        return part;
    }

    /// <summary>
    /// A raw quote or line break would end the value or header early; a"b becomes "a%22b".
    /// </summary>
    private static string Quote(string text) => $"\"{text.Replace("\"", "%22").ReplaceLineEndings("")}\"";
}
