using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Skivo.Platform.Diagnostics;

namespace Skivo.Platform.Services;

/// <summary>Small values by key, kept in one file: it is written whole, in the background, soon after each change.</summary>
public sealed class Preferences : IDisposable
{
    private const string FileName = "preferences.json";

    private readonly DataFolder _folder;
    private readonly Log _log;
    private readonly Lock _valuesLock = new(), _fileLock = new();
    private readonly JsonObject _values;
    private bool _isChanged;

    /// <summary>Reads the file; a missing or damaged one counts as empty.</summary>
    public Preferences(DataFolder folder, Log log)
    {
        _folder = folder;
        _log = log;
        _values = Read();
    }

    /// <summary>Whether there is a value of that key.</summary>
    public bool HasKey(string key)
    {
        lock (_valuesLock)
        {
            return _values.ContainsKey(key);
        }
    }

    /// <summary>A whole number; the other value when there is none.</summary>
    public int GetInt(string key, int otherwise = 0) => Get(key, otherwise);

    /// <summary>A fraction; the other value when there is none.</summary>
    public float GetFloat(string key, float otherwise = 0) => Get(key, otherwise);

    /// <summary>A text; the other one when there is none.</summary>
    public string GetString(string key, string otherwise = "") => Get(key, otherwise);

    /// <summary>Keeps a whole number.</summary>
    public void SetInt(string key, int value) => Set(key, value);

    /// <summary>Keeps a fraction.</summary>
    public void SetFloat(string key, float value) => Set(key, value);

    /// <summary>Keeps a text.</summary>
    public void SetString(string key, string value) => Set(key, value);

    /// <summary>Forgets a value.</summary>
    public void DeleteKey(string key)
    {
        lock (_valuesLock)
        {
            if (_values.Remove(key))
            {
                SaveSoon();
            }
        }
    }

    /// <summary>Writes what is not written yet.</summary>
    public void Dispose() => Save();

    private T Get<T>(string key, T otherwise)
    {
        lock (_valuesLock)
        {
            return _values[key] is JsonValue value && value.TryGetValue<T>(out var found) ? found : otherwise;
        }
    }

    // Not generic: a value of any type would wake the serializer, which takes longer than a frame.
    private void Set(string key, JsonNode value)
    {
        lock (_valuesLock)
        {
            _values[key] = value;
            SaveSoon();
        }
    }

    private void SaveSoon()
    {
        if (!_isChanged)
        {
            _isChanged = true;
            Task.Run(Save);
        }
    }

    private void Save()
    {
        lock (_fileLock)
        {
            string text;
            lock (_valuesLock)
            {
                if (!_isChanged)
                {
                    return;
                }

                _isChanged = false;
                text = _values.ToJsonString();
            }

            _folder.Write(FileName, Encoding.UTF8.GetBytes(text), isLasting: true);
        }
    }

    private JsonObject Read()
    {
        try
        {
            if (_folder.Read(FileName, Limits.KeptValues) is { } bytes)
            {
                var values = JsonNode.Parse(Encoding.UTF8.GetString(bytes), documentOptions: new() { AllowDuplicateProperties = false });

                // The reader looks into a text only when it is asked for: what is wrong with one must show now.
                _ = values?.ToJsonString();
                return values as JsonObject ?? throw new JsonException("no object");
            }
        }
        catch (Exception exception) when (exception is JsonException or InvalidOperationException)
        {
            _log.Exception("preferences could not be read and start empty", exception);
        }

        return [];
    }
}
