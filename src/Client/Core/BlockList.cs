using System.Globalization;

namespace Skivo.Client.Core;

/// <summary>The numbers of players of whom something is not shown.</summary>
public sealed class BlockList
{
    private readonly HashSet<int> _users = [];

    public bool Contains(int user) => _users.Contains(user);

    public void Add(int user) => _users.Add(user);

    public void Remove(int user) => _users.Remove(user);

    /// <summary>Takes the list as the web service writes it: numbers between commas, at times in quotes or brackets.</summary>
    public void Replace(string list)
    {
        _users.Clear();
        foreach (var part in list.Split(','))
        {
            if (int.TryParse(part.AsSpan().Trim(" \"[]"), NumberStyles.Integer, CultureInfo.InvariantCulture, out var user))
            {
                _users.Add(user);
            }
        }
    }
}
