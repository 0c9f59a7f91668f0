namespace Skivo.Client.Core.Lists;

/// <summary>Objects by key: the base of the lists that lobby messages fill.</summary>
public abstract class TDicTable<DicKey, DicValue>
    where DicKey : notnull
    where DicValue : class
{
    protected Dictionary<DicKey, DicValue> dic { get; } = [];

    /// <summary>Builds or replaces the entry of a key from a message.</summary>
    public virtual void SetData(DicKey key, object? message)
    {
    }

    public void Overwrite(DicKey key, DicValue value) => dic[key] = value;

    public DicValue? Find(DicKey key) => dic.GetValueOrDefault(key);

    public void Remove(DicKey key) => dic.Remove(key);
}
