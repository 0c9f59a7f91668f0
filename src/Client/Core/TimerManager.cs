using System.Globalization;

namespace Skivo.Client.Core;

/// <summary>Deadlines by number, which callers poll.</summary>
public sealed class TimerManager(App app) : AppService(app)
{
    private readonly Dictionary<int, DateTimeOffset> _dicTime = [];
    private int _id;

    /// <summary>Sets a deadline so many seconds from now; id 0 takes a new number, another one is armed again.</summary>
    public int GetNowTimeID(uint seconds, int id = 0) => GetRegisterTime(App.Stage.Clock.GetUtcNow(), seconds, id);

    /// <summary>Sets a deadline given in seconds since 1970, UTC.</summary>
    public int GetStandardTimeID(uint seconds, int id = 0) => GetRegisterTime(DateTimeOffset.UnixEpoch, seconds, id);

    /// <summary>The seconds that are left, negative once the deadline has passed; 0 for an unknown number.</summary>
    public double GetRemainTotalSeconds(int id)
    {
        if (_dicTime.TryGetValue(id, out var deadline))
        {
            return (deadline - App.Stage.Clock.GetUtcNow()).TotalSeconds;
        }

        App.Log.Warning("Find not Error TimerManager::GetRemainTotalSeconds id:" + id);
        return 0;
    }

    /// <summary>Forgets a deadline; tells whether there was one.</summary>
    public bool DeleteID(int id) => _dicTime.Remove(id);

    private int GetRegisterTime(DateTimeOffset from, uint seconds, int id)
    {
        id = id == 0 ? ++_id : id;
        var deadline = _dicTime[id] = from.AddSeconds(seconds);
        App.Log.Info(string.Create(CultureInfo.InvariantCulture, $"TimerManager::GetTimeID RegID:{id} time:{deadline:HH:mm:ss}"));
        return id;
    }
}
