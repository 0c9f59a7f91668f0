/*
 * Puts the betting bar into different moments of a hand. The shared Fill registers a hold'em
 * table, ties the bar to it, turns on two options and only then calls Play, where each sample
 * sends the events for its own moment. Samples that show a bet to answer share Ask.
 */
using Skivo.Client;
using Skivo.Client.Core;
using Skivo.Client.Seats;
using Skivo.Client.Seats.Betting;
using Skivo.Client.Seats.Talk;
using Skivo.Platform.Scene;
using Skivo.Platform.Widgets;
using Skivo.Protocol.GameCommon;
using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.Gallery.Samples;

/// <summary>Shows the betting bar at a moment of a hand.</summary>
internal abstract class BettingSample(string template) : ISample
{
    private const int Server = 1;

    public string Template => template;

    public void Fill(App app, SceneObject built)
    {
        // Server is used for the registered game, the active server and the bar, so that all three
        // mean the same table.
        app.GameManager.AddGameInfo(Server, new TargetGameTable { _SINo = MD_CLIENTTYPE_HO });
        app.GameManager.ActiveServerID = Server;
        var bar = built.GetBelow<EventBetButtonController>()!;
        (bar.ServerID, bar.IsRunItTwicePossible, bar.lBBlind, bar.bMySeat) = (Server, true, 2_000_000, 0);
        bar.EvtNextHand_ShowButton(true);
        bar.EvtRunitTwice_ShowButton(true);
        // Runs last, so a sample can override what was set above, as BetWaitListSample does with
        // bMySeat.
        Play(bar);
    }

    protected abstract void Play(EventBetButtonController bar);

    /// <summary>
    /// Fold is added to whatever flags the caller passes.
    /// </summary>
    protected static void Ask(EventBetButtonController bar, uint flags)
    {
        // The amounts fit together: the three pot sizes are the 12,000,000 bet plus a half, two
        // thirds and the whole of 68,500,000, giving 46,250,000, about 57,667,000 and 80,500,000.
        // Change them together.
        bar.EvtBettingBtnSelect(new ZGS_SELECT
        {
            dwBtnFlags = MD_BTN_FOLD | flags, n64Bet = 12_000_000, n64Raise = 24_000_000, n64MaxRaise = 212_500_000,
            n64LowPot = 46_250_000, n64MiddlePot = 57_667_000, n64HighPot = 80_500_000,
        });
        bar.EvtBettingBtn(0, 212_500_000, 1);
    }
}

internal sealed class BetPromptSample() : BettingSample("BetPrompt")
{
    protected override void Play(EventBetButtonController bar)
    {
        Ask(bar, MD_BTN_CALL | MD_BTN_RAISE);
        bar.EvtBet_SetTurn(0);
        bar.EvtTimeBank_Info(0, 24);
    }
}

internal sealed class BetChoiceSample() : BettingSample("BetChoice")
{
    protected override void Play(EventBetButtonController bar)
    {
        Ask(bar, MD_BTN_CALL | MD_BTN_RAISE | MD_BTN_HALF_BETPOT | MD_BTN_TWOTHIRDS_BETPOT | MD_BTN_BETPOT);
        bar.OnRaiseButton();
        // Constructing the hand is what draws it, so the result is discarded. Its own seat, 3, is
        // the one given to the CommunityPopup below.
        _ = new SampleHand((App)bar.Stage.Owner!, bar.Object.Parent!, 9, 3);
        bar.Object.Parent!.GetBelow<CommunityPopup>()!.SetSeat(3);
        // The slider is looked up inside the delayed call, a moment after the raise button has
        // been pressed.
        bar.Stage.After(0.1f, () => bar.Object.FindAnywhere("_Slider")!.Get<Slider>()!.Value = 0.6f);
    }
}

internal sealed class BetAheadSample() : BettingSample("BetAhead")
{
    protected override void Play(EventBetButtonController bar)
    {
        // The flags come first so that the fold shortcut acts on choices already on offer.
        bar.EvtSpeedBtn_ActiveFlag(MD_SPEEDBTN_CHECKFOLD | MD_SPEEDBTN_CHECK | MD_SPEEDBTN_BET);
        bar.OnShortcutFold();
    }
}

internal sealed class BetAheadOfCallSample() : BettingSample("BetAheadOfCall")
{
    protected override void Play(EventBetButtonController bar)
    {
        bar.EvtBetData_AddBet(0, 2_000_000);
        // My seat is 0 with 2,000,000 in, so seat 3's 14,000,000 leaves 12,000,000 to call.
        bar.EvtBetData_AddBet(3, 14_000_000);
        bar.EvtSpeedBtn_ActiveFlag(MD_SPEEDBTN_FOLD | MD_SPEEDBTN_CALL | MD_SPEEDBTN_RAISE);
    }
}

internal sealed class BetAfterSample() : BettingSample("BetAfter")
{
    protected override void Play(EventBetButtonController bar) => bar.EvtShowMuck_SetFlag(MD_BTN_SHOWCARDS | MD_BTN_YOULOSTMUCK);
}

internal sealed class BetAwaySample() : BettingSample("BetAway")
{
    protected override void Play(EventBetButtonController bar)
    {
        // The seat keys and the bar each have their own sit-out handler, so both are told.
        bar.Object.GetBelow<SeatKeys>()!.EvtSitoutCheck_SetSitout(MD_ST_SITOUT);
        bar.EvtSitoutCheck_SetSitout(MD_ST_SITOUT);
    }
}

internal sealed class BetWaitListSample() : BettingSample("BetWaitList")
{
    protected override void Play(EventBetButtonController bar)
    {
        // Replaces the seat 0 that Fill has set, as someone on the waiting list has no seat.
        bar.bMySeat = -1;
        var keys = bar.Object.GetBelow<SeatKeys>()!;
        keys.EvtWaitList_Show(true);
        keys.EvtWaitList_Count(3);
    }
}

internal sealed class BetDeclareSample() : BettingSample("BetDeclare")
{
    protected override void Play(EventBetButtonController bar) => bar.Evt7Gu_Choice(1, 20);
}
