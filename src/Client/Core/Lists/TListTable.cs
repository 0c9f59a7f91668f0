namespace Skivo.Client.Core.Lists;

/// <summary>A list that arrives in pieces.</summary>
public sealed class TListTable<T>(IEnumerable<T>? arrT = null)
{
    public List<T> listT { get; } = [.. arrT ?? []];

    public void AddRange(IEnumerable<T>? arrT) => listT.AddRange(arrT ?? []);
}
