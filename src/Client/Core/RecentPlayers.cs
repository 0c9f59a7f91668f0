using System.Globalization;

namespace Skivo.Client.Core;

/// <summary>The players met at the tables, the newest first. They are kept on the device, for the account that has met them.</summary>
public sealed class RecentPlayers(App app) : AppService(app)
{
    private const string ListKey = "RecentlyUserData", OwnerKey = "RecentlyUserOwner";
    private const int Most = 100;
    private const char Separator = '|';

    /// <summary>Their user numbers.</summary>
    public IReadOnlyList<int> Numbers => [.. Stored.Select(number => int.TryParse(number, CultureInfo.InvariantCulture, out var usn) ? usn : 0).Where(usn => usn > 0)];

    private string[] Stored => App.Preferences.GetString(ListKey).Split(Separator, StringSplitOptions.RemoveEmptyEntries);

    /// <summary>Puts the players of one table, of whom the one met last stands last, in front of those met before.</summary>
    public void Add(IEnumerable<int> userNumbers)
    {
        var met = userNumbers.TakeLast(Most).Select(number => number.ToString(CultureInfo.InvariantCulture));
        App.Preferences.SetString(ListKey, string.Concat(met.Union(Stored).Take(Most).Select(number => number + Separator)));
    }

    /// <summary>Another account starts with nobody, whether the last one has logged out or only quit.</summary>
    public void OnLogin()
    {
        if (App.Preferences.GetInt(OwnerKey) != App.GlobalData.g_iMyUserNo)
        {
            App.Preferences.DeleteKey(ListKey);
            App.Preferences.SetInt(OwnerKey, App.GlobalData.g_iMyUserNo);
        }
    }
}
