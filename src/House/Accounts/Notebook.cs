using System.Collections.Concurrent;
using System.Text.Json;

namespace Skivo.House.Accounts;

/// <summary>What other parts of the house write down about a player, each under a name of its own. It is kept with his account.</summary>
public sealed class Notebook
{
    private readonly ConcurrentDictionary<string, object> _notes = new();

    /// <summary>As the file of accounts has it. A note of an earlier evening is read when somebody asks for it.</summary>
    internal Dictionary<string, JsonElement> Kept
    {
        get => _notes.ToDictionary(note => note.Key, note => JsonSerializer.SerializeToElement(note.Value));
        set
        {
            foreach (var (name, note) in value)
            {
                _notes[name] = note;
            }
        }
    }

    /// <summary>Reads a note; who has none yet begins with the first one.</summary>
    public T Read<T>(string name, Func<T> first)
        where T : notnull
    {
        var note = _notes.GetOrAdd(name, _ => first());
        return note is JsonElement kept ? kept.Deserialize<T>()! : (T)note;
    }

    public void Write<T>(string name, T note)
        where T : notnull => _notes[name] = note;
}
