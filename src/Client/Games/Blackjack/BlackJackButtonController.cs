using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Protocol.GameCommon;
using static Skivo.Protocol.Blackjack.VLDefineMBJ;

namespace Skivo.Client.Games.Blackjack;

/// <summary>The player's keys. They offer what the server allows, and what has been answered goes with the one message that it sends.</summary>
public sealed class BlackJackButtonController : FeltPiece
{
    [Node] private readonly SceneObject _trBetGroup;
    [Node] private readonly BlackJackBetKeys _betKeys;
    [Node] private readonly SceneObject _trCommandGroup;
    [Node] private readonly Button _btnHit;
    [Node] private readonly Button _btnStand;
    [Node] private readonly Button _btnDouble;
    [Node] private readonly Button _btnSplit;
    [Node] private readonly Button _btnSurrender;
    [Node] private readonly SceneObject _objInsurance;
    [Node] private readonly Button _btnInsuranceYES;
    [Node] private readonly SceneObject _objEvenMoney;
    private sbyte _cSeat = -1, _cSplitIdx = -1;

    public BlackJackBetKeys BetKeys => _betKeys;

    private SeatedGame Game => Object.GetAbove<SeatedGame>()!;

    /// <summary>The player's chips at the table.</summary>
    public long GetMyMoney() => Game.Players.BoxOf(Game.bMySeat)?.lUserMoney ?? 0;

    /// <summary>Offers a hand the commands of these MD_BTN_ bits.</summary>
    public void EvtCommandBtn(sbyte box, sbyte hand, uint commands)
    {
        (_cSeat, _cSplitIdx) = (box, hand);
        _btnHit.IsEnabled = (commands & MD_BTN_HIT) != 0;
        _btnStand.IsEnabled = (commands & MD_BTN_STAND) != 0;
        _btnDouble.IsEnabled = (commands & MD_BTN_DOUBLE) != 0;
        _btnSplit.IsEnabled = (commands & MD_BTN_SPLIT) != 0;
        _btnSurrender.IsEnabled = (commands & MD_BTN_SURRENDER) != 0;
        _trCommandGroup.SetActive(true);
    }

    /// <summary>Asks whether the player insures; he can't when his chips don't cover the stake.</summary>
    public void AskInsurance(long stake)
    {
        _btnInsuranceYES.IsEnabled = GetMyMoney() >= stake;
        _btnInsuranceYES.SecondLine = App.GameManager.ToLabelMoney(stake, iServerID: ServerID);
        _objInsurance.SetActive(true);
    }

    public void AskEvenMoney() => _objEvenMoney.SetActive(true);

    /// <summary>Takes the bet keys and the commands away.</summary>
    public void EvtBtnClear()
    {
        _betKeys.Object.SetActive(false);
        _trCommandGroup.SetActive(false);
    }

    /// <summary>Takes the questions about insurance and even money away.</summary>
    public void HideQuestions()
    {
        _objInsurance.SetActive(false);
        _objEvenMoney.SetActive(false);
    }

    /// <summary>Who is away sees no bet keys, whatever the server asks.</summary>
    public void EvtSitoutCheck_SetSitout(bool isAway) => _trBetGroup.SetActive(!isAway);

    /// <summary>The player's time is up: a hand that still waits for him stands, and he sits out from the next round.</summary>
    public void OnTimeOut()
    {
        if (_trCommandGroup.ActiveSelf)
        {
            OnAction_Stand();
            App.SendPacketManager.Send_MPBT_CheckOptionInfo(Game.SINo, ServerID, CheckOptionBody.Type.eCI_SITOUTNEXTHAND, 1);
        }
    }

    private void OnAction_Hit() => Command(MD_BTN_HIT);

    private void OnAction_Stand() => Command(MD_BTN_STAND);

    private void OnAction_Double() => Command(MD_BTN_DOUBLE);

    private void OnAction_Split() => Command(MD_BTN_SPLIT);

    private void OnAction_Surrender() => Command(MD_BTN_SURRENDER);

    private void OnInsure() => Answer(MD_BTN_INSURANCE);

    private void OnEvenMoney() => Answer(MD_BTN_EVENMONEY);

    private void OnRefuse() => Answer(MD_BTN_SKIP);

    private void Command(uint command)
    {
        _trCommandGroup.SetActive(false);
        App.SendPacketManager.Send_MPCS_MBJ_COMMAND_RES(ServerID, _cSeat, _cSplitIdx, command);
    }

    private void Answer(uint command)
    {
        Play(BlackJackSound.Key);
        HideQuestions();
        App.SendPacketManager.Send_MPCS_MBJ_InsuranceRes(ServerID, Game.bMySeat, command);
    }
}
