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

    /// <summary>Takes the offers that the service runs.</summary>
    public void SetSaleFlag(uint dwSaleType)
    {
        App.Log.Info($"SetSaleFlag dwSaleType:{dwSaleType}");
        _dwSaleFlag = dwSaleType;
    }

    public uint GetSaleFlag() => _dwSaleFlag;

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

    public void ClearUserSaleFlag() => _dwUserSaleFlag = 0;

    /// <summary>Whether an offer is open: it runs, and it holds for the player.</summary>
    public bool IsCurrnetSaleFlag(uint dwSaleType) => (dwSaleType & _dwSaleFlag & _dwUserSaleFlag) != 0;

    private void TellOffers(string change, uint dwSaleType)
    {
        App.Log.Info($"{change} _dwUserSaleFlag:{_dwUserSaleFlag} dwSaleType:{dwSaleType}");
        App.SceneManager.goOpenScene?.Send("ChangeScenarioEvent");
    }
}
