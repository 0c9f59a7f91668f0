using System.Globalization;
using Skivo.Client.Core;
using Skivo.Client.Table;
using Skivo.Platform.Input;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Seats;

/// <summary>What pressing a seat does: mine shows my profile as long as it is held, another one that player's.</summary>
public sealed class SeatTouch : SeatPart, IPointerTarget, IPlayerSeat
{
    private const float LowestSeat = -250, TooltipGap = 17;

    [Node] private readonly SceneObject _objUserInfoTooltip;
    [Node] private readonly Label _lblWinRate;
    [Node] private readonly Picture _sprUserFlag;

    int IPlayerSeat.ServerID => Seat.ServerID;

    MS_SeatData IPlayerSeat.Player => Seat.UserData;

    int IPlayerSeat.VeloraNumber => Seat.VeloraNumber;

    bool IPlayerSeat.isBlockEmoticon => Seat.Talk.isBlockEmoticon;

    bool IPlayerSeat.isBlockChat => Seat.Talk.isBlockChat;

    void IPlayerSeat.EvtUser_SetBlock(bool isBlocked, GameManager.eBlockType kind) => Seat.Talk.EvtUser_SetBlock(isBlocked, kind);

    void IPointerTarget.OnHover(bool over) => EvtUser_InfoClick(over);

    void IPointerTarget.OnPress(bool pressed)
    {
        if (pressed)
        {
            OnClickUserArea_Press();
        }
        else
        {
            OnClickUserArea_Release();
        }
    }

    /// <summary>Opens a profile, but at a club's tables.</summary>
    public void OnClickUserArea_Press()
    {
        if (!Seat.IsTaken || App.GameManager.FindBaseGameInfo(Seat.ServerID).IsClub)
        {
            return;
        }

        // Quarmel seats carry all that is shown of their player.
        if (Seat.IsMe || !Define.IS_PRACTICE_GAME(Seat.ServerID))
        {
            Req_ProfileInfo();
        }

        if (Seat.IsMe)
        {
            App.SceneManager.goOpenScene?.Send(nameof(GameSceneManager.myInfoPopup), true);
        }
        else
        {
            App.SceneManager.goOpenScene?.Send(nameof(GameSceneManager.enemyInfoPopup), this);
        }
    }

    public void OnClickUserArea_Release()
    {
        if (Seat.IsMe)
        {
            App.SceneManager.goOpenScene?.Send(nameof(GameSceneManager.myInfoPopup), false);
        }
    }

    protected internal override void OnSeated() => EvtUser_InfoClick(false);

    // Another player's country, and how often he wins.
    private void EvtUser_InfoClick(bool isShown)
    {
        _objUserInfoTooltip.SetActive(isShown && Seat.IsTaken && !Seat.IsMe);
        if (_objUserInfoTooltip.IsActive)
        {
            // Below the plate, but for the seat at the lower edge of the screen.
            _objUserInfoTooltip.Y = 2 + (((Seat.Shape.Size.Y / 2) + TooltipGap) * (Object.WorldPosition.Y < LowestSeat ? 1 : -1));
            _lblWinRate.Text = string.Create(CultureInfo.InvariantCulture, $"{Seat.UserData.bRingWinningRate} %");
            _sprUserFlag.Name = App.GameManager.GetFlag(Seat.UserData.szCountry ?? "");
        }
    }

    private void Req_ProfileInfo() =>
        App.NetworkManager.SendPacketToLobby(new LMCS_UserProfileReq { nUserNo = Seat.VeloraNumber });
}
