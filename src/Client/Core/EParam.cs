namespace Skivo.Client.Core;

/// <summary>Events that any component may wait for.</summary>
public enum EParam
{
    Evt_UpdateMoney = 0,
    Evt_UpdateDiamond = 1,
    Evt_LimitTimeOfferOff = 2,
    Evt_Purchase = 3,
}
