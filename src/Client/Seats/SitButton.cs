using System.Numerics;
using Skivo.Client.Core;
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

    /// <summary>The server's seat that it stands for.</summary>
    public byte cSeat { get; set; }

    public bool IsFree => _objButton.IsActive;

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

    public void OnSitButtonClick()
    {
        var serverId = Object.GetAbove<UserSlot>()!.ServerID;
        App.SendPacketManager.Send_MPCS_SitDownReq(serverId, (sbyte)cSeat, Define.IS_PRACTICE_GAME(serverId) ? (byte)1 : (byte)0, MPCS_SitDownReq.Type.eSR_ADD);
    }

    private void Show(bool isFree, bool isReserved)
    {
        _objButton.SetActive(isFree);
        _objReservation.SetActive(isReserved);
    }
}
