using System.Collections;
using System.Collections.Immutable;

namespace Skivo.House.Accounts;

/// <summary>Things in the order in which they came, each once. Many threads may change it; who walks it sees one unchanging state.</summary>
public sealed class SharedSet<T> : IReadOnlyCollection<T> where T : notnull
{
    private ImmutableList<T> _items = [];

    public int Count => _items.Count;

    /// <summary>False when the item was there already, which is also how a purchase is credited only once.</summary>
    public bool Add(T item) =>
        ImmutableInterlocked.Update(ref _items, static (items, item) => items.Contains(item) ? items : items.Add(item), item);

    /// <summary>False when somebody else has taken the item out before.</summary>
    public bool Remove(T item) => ImmutableInterlocked.Update(ref _items, static (items, item) => items.Remove(item), item);

    /// <summary>Puts other items in the place of all.</summary>
    public void Replace(IEnumerable<T> items) => Interlocked.Exchange(ref _items, [.. items.Distinct()]);

    public IEnumerator<T> GetEnumerator() => _items.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
