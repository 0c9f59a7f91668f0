using System.Numerics;
using Skivo.Client.Table;
using Skivo.Platform.Motions;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Protocol.GameCommon;

namespace Skivo.Client.Seats;

/// <summary>A free seat that can be taken, or one that somebody is about to take.</summary>
public sealed class SitButton : AppComponent, ISitButton
{
    [Node] private readonly SceneObject _objButton;
    [Node] private readonly SceneObject _objReservation;
    private Tween? _tpPos;
    private int _iServerId;
    private byte _bAutoSitdownType;

    /// <summary>The server's seat that it stands for.</summary>
    public byte cSeat { get; private set; }

    public bool IsFree => _objButton.IsActive;

    /// <summary>Tells it its table, its seat there, and how the server is to seat the player.</summary>
    public void Init(int serverId, byte seat, byte autoSitdownType) => (_iServerId, cSeat, _bAutoSitdownType) = (serverId, seat, autoSitdownType);

    /// <summary>Offers the seat.</summary>
    public void Show() => Show(isFree: true, isReserved: false);

    public void Hide() => Show(isFree: false, isReserved: false);

    /// <summary>Shows that the seat is being taken.</summary>
    public void ShowReservation() => Show(isFree: false, isReserved: true);

    /// <summary>Follows the seats when they turn.</summary>
    public void SetServerSeat(Vector2 place)
    {
        _tpPos?.Stop();
        _tpPos = Object.MoveTo(place, 1).By(Curve.ExpoOut);
    }

    public void OnSitButtonClick() => App.SendPacketManager.Send_MPCS_SitDownReq(_iServerId, (sbyte)cSeat, _bAutoSitdownType, MPCS_SitDownReq.Type.eSR_ADD);

    private void Show(bool isFree, bool isReserved)
    {
        _objButton.SetActive(isFree);
        _objReservation.SetActive(isReserved);
    }
}
