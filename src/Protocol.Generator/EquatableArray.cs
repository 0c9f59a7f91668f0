using System.Collections;

namespace Skivo.Protocol.Generator;

/// <summary>A list that is equal by its elements, so that the compiler can tell an unchanged result and stop there.</summary>
internal readonly struct EquatableArray<T>(IReadOnlyList<T> items) : IEquatable<EquatableArray<T>>, IEnumerable<T>
{
    private readonly IReadOnlyList<T> _items = items;

    public bool Equals(EquatableArray<T> other) => _items.SequenceEqual(other._items);

    public override bool Equals(object? obj) => obj is EquatableArray<T> other && Equals(other);

    public override int GetHashCode() => _items.Aggregate(17, (hash, item) => (hash * 31) + item!.GetHashCode());

    public IEnumerator<T> GetEnumerator() => _items.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
