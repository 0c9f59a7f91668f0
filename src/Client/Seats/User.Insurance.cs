using Skivo.Platform.Scene;
using Skivo.Platform.Templates;

namespace Skivo.Client.Seats;

/// <summary>Players who are all-in: their mark, their chance to win, and their insurance.</summary>
public sealed partial class User
{
    [Node] private readonly SceneObject _objShowDown;

    /// <summary>Whether the player has cards that can still win.</summary>
    public bool IsAllinBattleEffect() => _Card[0].bCardNum != 0 && !IsFold;

    /// <summary>Marks the player as one of those who play for all their chips.</summary>
    public void EvtUser_AllinBattle() => _objShowDown.SetActive(true);

    /// <summary>Takes the mark away.</summary>
    public void EndAllinBattle() => _objShowDown.SetActive(false);

    /// <summary>The player is being offered an insurance.</summary>
    public void UserInfoBox_InsuranceShowTooltip(byte isShown) => Change(eInfoState.eBoxState_Insurancing, isShown != 0);

    /// <summary>Shows the chance to win, from 0 to 1; less than 0 hides it.</summary>
    public void UserInfoBox_InsuranceRate(float rate)
    {
        _fInsuranceWinRate = Math.Max(0, rate);
        Change(eInfoState.eBoxState_WinRate, rate >= 0);
    }

    /// <summary>The insurance pays.</summary>
    public void Insurance_Result(long money)
    {
        ReturnMoney(money);
        Change(eInfoState.eBoxState_Insurance, true);
        StopRoutine(nameof(IEInsurance_Result));
        StartRoutine(IEInsurance_Result());
    }

    private IEnumerator<Wait> IEInsurance_Result()
    {
        yield return Wait.Seconds(2);
        Change(eInfoState.eBoxState_Insurance, false);
    }

    private void Change(eInfoState bit, bool isSet)
    {
        if (_dwBoxState.HasFlag(bit) != isSet)
        {
            Set(bit, isSet);
            Log.Info($"UpdateState cSeat:{bServerSeatNum} _BoxState:{(int)_dwBoxState}");
        }

        UserInfoBox_Update();
    }
}
