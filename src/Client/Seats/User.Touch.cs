using System.Globalization;
using System.Numerics;
using Skivo.Client.Core;
using Skivo.Client.Seats.Profile;
using Skivo.Platform.Input;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Seats;

/// <summary>What pressing a seat does: mine shows my profile as long as it is held, another one that player's.</summary>
public sealed partial class User : IPointerTarget, IPlayerSeat
{
    private const float LowestSeat = -250;

    // A pull to the right by more than this uncovers my last stud card.
    private const float PeelDistance = 20;

    // What the game scene is told: whether my profile is shown, and whose other one.
    private const string OwnProfile = "myInfoPopup", OtherProfile = "enemyInfoPopup";

    private Vector2 _pressedAt;

    MS_SeatData IPlayerSeat.Player => UserData;

    void IPointerTarget.OnHover(bool over) => EvtUser_InfoClick(over);

    void IPointerTarget.OnPress(bool pressed)
    {
        if (pressed)
        {
            _pressedAt = Stage.Input.Pointer;
            if (_Card.ElementAtOrDefault(MostCards - 1) is { IsCovered: true } last && last.Object.Widget!.Contains(_pressedAt))
            {
                OnClick7CardDrag();
            }
            else
            {
                OnClickUserArea_Press();
            }

            return;
        }

        if (Stage.Input.Pointer.X - _pressedAt.X > PeelDistance)
        {
            OnClick7CardDrag();
        }

        OnClickUserArea_Release();
    }

    /// <summary>Opens a profile, but at a club's tables.</summary>
    public void OnClickUserArea_Press()
    {
        if (!IsTaken || App.GameManager.FindBaseGameInfo(ServerID).IsClub)
        {
            return;
        }

        // Quarmel seats carry all that is shown of their player.
        if (IsMe || !Define.IS_PRACTICE_GAME(ServerID))
        {
            Req_ProfileInfo();
        }

        if (IsMe)
        {
            App.SceneManager.goOpenScene?.Send(OwnProfile, true);
        }
        else
        {
            App.SceneManager.goOpenScene?.Send(OtherProfile, this);
        }
    }

    /// <summary>Shows another player's country and how often he wins.</summary>
    public void EvtUser_InfoClick(bool isShown)
    {
        _objUserInfoTooltip.SetActive(isShown && IsTaken && !IsMe);
        if (_objUserInfoTooltip.IsActive)
        {
            // Below the plate, but for the seat at the lower edge of the screen.
            _objUserInfoTooltip.Y = Object.Y < LowestSeat ? 70 : -66;
            _lblWinRate.Text = string.Create(CultureInfo.InvariantCulture, $"{UserData.bRingWinningRate} %");
            _sprUserFlag.Name = App.GameManager.GetFlag(UserData.szCountry ?? "");
        }
    }

    public void OnClickUserArea_Release()
    {
        if (IsMe)
        {
            App.SceneManager.goOpenScene?.Send(OwnProfile, false);
        }
    }

    /// <summary>Asks the lobby for the player's profile.</summary>
    public void Req_ProfileInfo() =>
        App.NetworkManager.SendPacketToLobby(new LMCS_UserProfileReq { nUserNo = IsMe ? App.GlobalData.g_iMyUserNo : USN });
}
