using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Skivo.Platform.Diagnostics;

namespace Skivo.Platform.Services;

/// <summary>
/// Small values by key, kept in one file, in the background, soon after each change. Several programs may share the file:
/// each one changes in it only what it has changed itself.
/// </summary>
public sealed class Preferences : IDisposable
{
    private const string FileName = "preferences.json";

    private readonly DataFolder _folder;
    private readonly Log _log;
    private readonly Lock _valuesLock = new(), _fileLock = new();

    // What the file doesn't have yet.
    private readonly List<Action<JsonObject>> _changes = [];
    private JsonObject _values;
    private bool _isSaving, _isInTheWay;

    /// <summary>Reads the file. One that can't be read is set aside, and all begins anew.</summary>
    public Preferences(DataFolder folder, Log log)
    {
        _folder = folder;
        _log = log;
        _values = Read() ?? [];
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
    public void SetInt(string key, int value) => Set(key, value, static value => value);

    /// <summary>Keeps some bits of a whole number, and leaves the others as they are; the other number is there before any is kept.</summary>
    public void SetBits(string key, int bits, int value, int otherwise) =>
        Change(values => values[key] = (Get(values, key, otherwise) & ~bits) | (value & bits));

    /// <summary>Keeps a fraction.</summary>
    public void SetFloat(string key, float value) => Set(key, value, static value => value);

    /// <summary>Keeps a text. One that is too long is not kept: together they could make the file too long to be read.</summary>
    public void SetString(string key, string value)
    {
        if (value.Length > Limits.KeptText)
        {
            _log.Warning($"{key} is too long to be kept");
            return;
        }

        Set(key, value, static value => value);
    }

    /// <summary>Forgets a value.</summary>
    public void DeleteKey(string key)
    {
        if (HasKey(key))
        {
            Change(values => values.Remove(key));
        }
    }

    /// <summary>Forgets a text, unless another program has put another one in its place.</summary>
    public void DeleteText(string key, string value) => Change(values =>
    {
        if (Get(values, key, "") == value)
        {
            values.Remove(key);
        }
    });

    /// <summary>Writes what is not written yet.</summary>
    public void Dispose() => Save();

    private static T Get<T>(JsonObject values, string key, T otherwise) =>
        values[key] is JsonValue value && value.TryGetValue<T>(out var found) ? found : otherwise;

    private T Get<T>(string key, T otherwise)
    {
        lock (_valuesLock)
        {
            return Get(_values, key, otherwise);
        }
    }

    // The node is not made here: a value of any type would wake the serializer, which takes longer than a frame.
    private void Set<T>(string key, T value, Func<T, JsonNode> node)
    {
        if (!HasKey(key) || !EqualityComparer<T?>.Default.Equals(Get<T?>(key, default), value))
        {
            Change(values => values[key] = node(value));
        }
    }

    private void Change(Action<JsonObject> change)
    {
        lock (_valuesLock)
        {
            change(_values);
            _changes.Add(change);
            if (!_isSaving)
            {
                _isSaving = true;
                Task.Run(Save);
            }
        }
    }

    private void Save()
    {
        lock (_fileLock)
        {
            lock (_valuesLock)
            {
                if (_changes.Count == 0)
                {
                    return;
                }
            }

            using var claim = Claim.Await(_folder, FileName);
            var kept = Read();
            string text;
            int count;
            lock (_valuesLock)
            {
                _isSaving = false;
                count = _changes.Count;
                if (_isInTheWay)
                {
                    return;
                }

                if (kept != null)
                {
                    _changes.ForEach(change => change(kept));
                    _values = kept;
                }

                text = _values.ToJsonString();
            }

            if (_folder.Write(FileName, Encoding.UTF8.GetBytes(text), isLasting: true))
            {
                lock (_valuesLock)
                {
                    _changes.RemoveRange(0, count);
                }
            }
        }
    }

    // Null when there is no file to go by.
    private JsonObject? Read()
    {
        _isInTheWay = false;
        if (!_folder.Has(FileName))
        {
            return null;
        }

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
            _log.Exception("preferences could not be read and are set aside", exception);
        }

        // As long as it can't be moved out of the way, nothing is written over it.
        _isInTheWay = !_folder.SetAside(FileName);
        return null;
    }
}
