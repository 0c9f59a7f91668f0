namespace Skivo.Client.Core;

/// <summary>
/// Holds at most one object of each type: the login record and the lists decoded from lobby messages.
/// The type that counts is the one named in the call, not the object's own.
/// </summary>
public sealed class DataHelper(App app) : AppService(app)
{
    private readonly Dictionary<Type, object> _table = [];

    public T? Find<T>()
        where T : class =>
        _table.GetValueOrDefault(typeof(T)) as T;

    public T FindOrNewInstance<T>()
        where T : class, new()
    {
        if (Find<T>() is { } found)
        {
            return found;
        }

        App.Log.Warning("DataHelper::Created:" + typeof(T).Name);
        var created = new T();
        _table[typeof(T)] = created;
        return created;
    }

    /// <summary>Stores an object unless there is one of that type.</summary>
    public bool Add<T>(T data)
        where T : class =>
        _table.TryAdd(typeof(T), data);

    public void Overwrite<T>(T data)
        where T : class =>
        _table[typeof(T)] = data;

    public void Remove<T>()
        where T : class =>
        _table.Remove(typeof(T));
}
