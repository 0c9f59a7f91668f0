using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Protocol.Stud;

namespace Skivo.Client.Seats.Betting;

/// <summary>After the last card of a high-low stud hand I declare for which half of the pot I play.</summary>
public sealed partial class EventBetButtonController
{
    [Node] private readonly SceneObject _go7GuChoice;
    [Node] private readonly ProgressBar _spr7GuGage;

    private float _f7GuGageTime;
    private float _f7GuGageCurrentTime;

    /// <summary>The server asks for the declaration within so many seconds.</summary>
    public void Evt7Gu_Choice(uint actionId, float seconds)
    {
        _uiActionID = actionId;
        _f7GuGageTime = _f7GuGageCurrentTime = seconds;
        Show7Gu(seconds > 0);
    }

    /// <summary>It is too late to declare.</summary>
    public void Close7Gu()
    {
        _f7GuGageCurrentTime = 0;
        Show7Gu(false);
    }

    public void OnChooseHigh() => Declare(VLDefineSCButton.SC_HLS_BTN_HI);

    public void OnChooseLow() => Declare(VLDefineSCButton.SC_HLS_BTN_LOW);

    public void OnChooseSwing() => Declare(VLDefineSCButton.SC_HLS_BTN_SWING);

    private void Show7Gu(bool isShown)
    {
        _go7GuChoice.SetActive(isShown);
        MakeRoom();
    }

    private void Declare(byte half)
    {
        App.SendPacketManager.Send_MPCS_SC_Choice7GuReq(_iServerId, _uiActionID, half);
        Close7Gu();
    }

    private void Update7Gu(float seconds)
    {
        if (_f7GuGageCurrentTime <= 0)
        {
            return;
        }

        _f7GuGageCurrentTime -= seconds;
        _spr7GuGage.Value = _f7GuGageCurrentTime / _f7GuGageTime;
        if (_f7GuGageCurrentTime <= 0)
        {
            Close7Gu();
        }
    }
}
