/*
 * Checks how a table works off its queue of messages: in which order, one per frame, and when a
 * lock holds the next one back. Push fills the queue of a small game, RunFrame runs the screen
 * once and returns what the handlers noted since the last look. A normal message locks the queue
 * until its handler is through, while quick ones, here MPBT_SysMsg and MPSC_CloseInfo, pass the
 * lock. The handlers of SlowGame differ in how they end: at once, after a time, with an exception,
 * or with the lock kept.
 */
using Skivo.Client.Table;
using Skivo.Platform.Headless;
using Skivo.Platform.Scene;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;

namespace Skivo.Client.Tests.Table;

public sealed class PumpTests : IDisposable
{
    private const double Frame = 1.0 / 60;

    private readonly TableStage _stage = new();
    private readonly HeadlessScreen _screen;
    private readonly SlowGame _game;

    public PumpTests()
    {
        _screen = _stage.Screen;
        _game = _screen.Stage.Root.AddChild("table").Add<SlowGame>();
    }

    [Fact]
    public void Normal_messages_wait_for_each_other_and_quick_ones_for_nobody()
    {
        // Both chats overtake the stage message although they were pushed later, and they take a
        // frame each, so the stage starts in the third.
        Push(new MPSC_StageInfo(), new MPSC_StageClear(), new MPBT_SysMsg(), new MPBT_SysMsg());
        Assert.Equal(["chat"], RunFrame());
        Assert.Equal(["chat"], RunFrame());
        Assert.Equal(["stage"], RunFrame());
        Push(new MPBT_SysMsg());
        Assert.Equal(["chat"], RunFrame());
        Assert.True(_game.NetworkLock);
        // One frame of the stage's second has passed with the chat. Stopping two frames short of
        // the full time shows the lock still closed; three more frames carry it over the end, and
        // "clear" follows.
        _screen.Run(SlowGame.StageTime - (2 * Frame));
        Assert.Equal([], _game.TakeCalls());
        _screen.Run(3 * Frame);
        Assert.Equal(["stage over", "clear"], _game.TakeCalls());
    }

    [Fact]
    public void A_message_without_a_handler_costs_a_normal_frame_and_no_quick_one()
    {
        // Handed in as a quick message without a handler, it leaves the next frame free for
        // "clear". The same message in the queue uses up a frame of its own, the empty one below.
        _game.OnQuickPacket(new MPSC_StageReady());
        Push(new MPSC_StageClear(), new MPSC_StageReady(), new MPSC_StageClear());
        Assert.Equal(["clear"], RunFrame());
        Assert.Equal([], RunFrame());
        Assert.Equal(["clear"], RunFrame());
    }

    [Fact]
    public void A_handler_that_fails_gives_the_lock_back_at_once()
    {
        // Otherwise the exception would come out of the frame and end the test; this way it is
        // logged, where the last check finds it.
        _screen.Stage.ThrowsFaults = false;
        Push(new MPSC_TableState(), new MPSC_StageClear());
        Assert.Equal([], RunFrame());
        Assert.Equal(["clear"], RunFrame());
        Assert.Contains(_stage.Errors, line => line.Contains("SlowGame.MPSC_TableState"));
    }

    [Fact]
    public void A_quick_handler_that_fails_leaves_the_lock_alone()
    {
        _screen.Stage.ThrowsFaults = false;
        // The lock belongs to the stage message, which is still running. The quick message fails
        // while it is held, and cleaning up after the failure must not open a lock it never took.
        Push(new MPSC_StageInfo(), new MPSC_StageClear());
        Assert.Equal(["stage"], RunFrame());
        Push(new MPSC_CloseInfo());
        Assert.Equal([], RunFrame());
        Assert.True(_game.NetworkLock);
    }

    [Fact]
    public void A_kept_lock_is_opened_by_the_animation_or_after_18_seconds_with_the_name_of_the_message()
    {
        Push(new MPSC_SeatInfo(), new MPSC_StageClear());
        RunFrame();
        _screen.Run(5);
        // Stands in for the end of an animation, which is what normally opens a lock that a
        // handler has kept.
        _game.OnPacketUnLock();
        Assert.Equal(["clear"], RunFrame());

        Push(new MPSC_SeatInfo(), new MPSC_StageClear());
        RunFrame();
        // This time nobody unlocks. At 17.9 seconds the queue is still shut, and 0.2 later the
        // limit of 18 has opened it and logged the name of the message that held it.
        _screen.Run(17.9);
        Assert.Equal([], _game.TakeCalls());
        _screen.Run(0.2);
        Assert.Equal(["clear"], _game.TakeCalls());
        Assert.Equal(["Error Network Lock(LastPacketName:MPSC_SeatInfo)"], _stage.Errors);
    }

    [Fact]
    public void A_handler_that_let_the_next_one_in_does_not_take_its_lock_away()
    {
        Push(new MPSC_StageEndReq(), new MPSC_StageInfo(), new MPSC_StageClear());
        Assert.Equal(["end"], RunFrame());
        Assert.Equal(["stage"], RunFrame());
        // The first handler has unlocked early and ends 0.1 seconds later, while the stage message
        // holds the lock. Its end must not free a lock that is now another's, or "clear" would run
        // in the next frame.
        _screen.Until(() => _game.Calls.Contains("end over"));
        Assert.True(_game.NetworkLock);
        _screen.Run(Frame);
        Assert.DoesNotContain("clear", _game.Calls);
    }

    [Fact]
    public void Waiting_messages_keep_the_loop_awake_and_a_lock_lets_it_rest()
    {
        Push(new MPSC_StageInfo(), new MPSC_StageClear());
        Assert.Equal(0, _screen.Stage.RestTime());
        RunFrame();
        _screen.Draw().Dispose();
        // The stage message now holds the lock, and "clear" cannot run before it is over, so there
        // is no reason to keep running frames.
        RunFrame();
        Assert.True(_screen.Stage.RestTime() > 0);
    }

    public void Dispose() => _stage.Dispose();

    private void Push(params ReadOnlySpan<ZN_PK_HEADER> messages)
    {
        foreach (var message in messages)
        {
            _game.PushPacket(message);
        }
    }

    private List<string> RunFrame()
    {
        _screen.Run();
        return _game.TakeCalls();
    }

    private sealed class SlowGame : BaseGame
    {
        public const double StageTime = 1;

        public List<string> Calls { get; private set; } = [];

        /// <summary>
        /// Swaps the list for a new one, so that a check sees just the calls since the last one and
        /// the returned list does not grow any more.
        /// </summary>
        public List<string> TakeCalls()
        {
            var taken = Calls;
            Calls = [];
            return taken;
        }

        /// <summary>
        /// MPSC_StageReady is left out, since one test needs a message that has no handler.
        /// </summary>
        protected override void InitHandlerTable()
        {
            Handle<MPBT_SysMsg>(_ => Calls.Add("chat"));
            Handle<MPSC_StageClear>(_ => Calls.Add("clear"));
            Handle<MPSC_TableState>(_ => throw new InvalidOperationException("broken"));
            Handle<MPSC_CloseInfo>(_ => throw new InvalidOperationException("broken"));
            Handle<MPSC_SeatInfo>(_ => KeepLock());
            Handle<MPSC_StageInfo>(OnStage);
            Handle<MPSC_StageEndReq>(OnStageEnd);
        }

        /// <summary>
        /// The lock lasts as long as this runs, so the wait between the two notes is the time in
        /// which normal messages are held back.
        /// </summary>
        private IEnumerator<Wait> OnStage(StageInfoBody message)
        {
            Calls.Add("stage");
            yield return Wait.Seconds(StageTime);
            Calls.Add("stage over");
        }

        private IEnumerator<Wait> OnStageEnd(MPSC_StageEndReq message)
        {
            Calls.Add("end");
            // Opens the queue in the middle of the handler, so that the next message can start
            // while this one still has its wait ahead.
            OnPacketUnLock();
            yield return Wait.Seconds(0.1);
            Calls.Add("end over");
        }
    }
}
