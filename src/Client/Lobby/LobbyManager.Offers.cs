using Skivo.Client.Core.Records;

namespace Skivo.Client.Lobby;

/// <summary>The store's special offers: 1 starter pack, 2 cheer-up, 4 level-up, 8 for a tournament.</summary>
public sealed partial class LobbyManager
{
    private uint _dwSaleFlag;

    /// <summary>The end of the level-up offer.</summary>
    public DateTimeOffset _dateLimitTimeLevelUp { get; set; }

    /// <summary>How many seconds before its start the offer for a tournament opens.</summary>
    public long _lLimitTimeTournament { get; set; }

    public ScenarioItemInfo _LevelupEventSaleInfo { get; set; } = new();

    /// <summary>The offer before a tournament, while it runs.</summary>
    public ScenarioItemInfo _TournaEventSaleInfo { get; set; } = new();

    /// <summary>The cheer-up offer has been made since the login.</summary>
    public bool WasCheeredUp { get; set; }

    /// <summary>The ids that have been signed up in this run, and not been welcomed yet.</summary>
    public HashSet<string> NewAccounts { get; } = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>Takes the offers that the service runs.</summary>
    public void SetSaleFlag(uint dwSaleType)
    {
        App.Log.Info($"SetSaleFlag dwSaleType:{dwSaleType}");
        _dwSaleFlag = dwSaleType;
    }

    /// <summary>Whether the service runs an offer, for whomever.</summary>
    public bool RunsSale(uint dwSaleType) => (dwSaleType & _dwSaleFlag) != 0;

    public void AddUserSaleFlag(uint dwSaleType)
    {
        _dwUserSaleFlag |= dwSaleType;
        TellOffers(nameof(AddUserSaleFlag), dwSaleType);
    }

    public void DelUserSaleFlag(uint dwSaleType)
    {
        _dwUserSaleFlag &= ~dwSaleType;
        TellOffers(nameof(DelUserSaleFlag), dwSaleType);
    }

    /// <summary>Forgets the offers of a player, for another login.</summary>
    public void ClearUserSaleFlag() => (_dwUserSaleFlag, WasCheeredUp, _iEventTournaNo) = (0, false, 0);

    /// <summary>Whether an offer is open: it runs, and it holds for the player.</summary>
    public bool IsCurrnetSaleFlag(uint dwSaleType) => (dwSaleType & _dwSaleFlag & _dwUserSaleFlag) != 0;

    private void TellOffers(string change, uint dwSaleType)
    {
        App.Log.Info($"{change} _dwUserSaleFlag:{_dwUserSaleFlag} dwSaleType:{dwSaleType}");
        App.SceneManager.goOpenScene?.Send("ChangeScenarioEvent");
    }
}
