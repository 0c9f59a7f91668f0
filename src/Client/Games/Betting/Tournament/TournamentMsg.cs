using Skivo.Platform.Motions;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Games.Betting.Tournament;

/// <summary>The banner across a table. It says one thing at a time, and takes no clicks.</summary>
public sealed class TournamentMsg : AppComponent
{
    private const float FadeTime = 0.5f;

    [Node] private readonly SceneObject _start, _break;
    [Node] private readonly Label _lblMsg, _lblAnte;
    [Node] private readonly UILabelTime _lblStartTime, _lblBreakTime;

    private eMsgType _type;

    public enum eMsgType
    {
        eType_None = 0,
        eType_StartTime = 1,
        eType_Start = 2,

        /// <summary>The tables are balanced.</summary>
        eType_BlindUp = 3,
        eType_BreakTime = 4,
        eType_BreakTimeOver = 5,
    }

    /// <summary>False also while it fades out.</summary>
    public bool IsShown => _type != eMsgType.eType_None;

    public void SetTournamentStartTime(uint dwTime)
    {
        Show(eMsgType.eType_StartTime);
        _lblStartTime.SetTime(dwTime);
    }

    public void SetTournamentStart() => Say(eMsgType.eType_Start, App.StringPack.GetString("STRING_TOURNAMENT_START"));

    /// <summary>The end of it hides whatever is shown.</summary>
    public void SetTableBalancing(bool bShow)
    {
        if (bShow)
        {
            Say(eMsgType.eType_BlindUp, App.StringPack.GetString("STRING_TOURNAMENT_TABLE_BALANCING"));
        }
        else
        {
            Hide();
        }
    }

    /// <summary>Counts a break down, and tells the minutes from it to the next one where they are known.</summary>
    public void SetBreakTime(uint dwTime, int? nextBreakMinutes)
    {
        Show(eMsgType.eType_BreakTime);
        _lblBreakTime.SetTime(dwTime);
        _lblAnte.Text = nextBreakMinutes == null ? "" : App.StringPack.Format("STRING_NEXT_BREAK_TIME", nextBreakMinutes);
    }

    public void SetBreakTimeOver() => Say(eMsgType.eType_BreakTimeOver, App.StringPack.GetString("STRING_TOURNAMENT_BREAK_TIME_OVER"));

    /// <summary>Fades out; with a kind, only if nothing else has taken its place.</summary>
    public void Hide(eMsgType? only = null)
    {
        if (IsShown && _type == (only ?? _type))
        {
            _type = eMsgType.eType_None;
            Object.StopTweens();
            Object.FadeTo(0, FadeTime).Then(() => Object.SetActive(false));
        }
    }

    private void Say(eMsgType type, string text)
    {
        Show(type);
        _lblMsg.Text = text;
    }

    private void Show(eMsgType type)
    {
        _type = type;
        _start.SetActive(type == eMsgType.eType_StartTime);
        _break.SetActive(type == eMsgType.eType_BreakTime);
        _lblMsg.Object.SetActive(!_start.ActiveSelf && !_break.ActiveSelf);
        Object.SetActive(true);
        Object.StopTweens();
        Object.Widget!.Alpha = 0;
        Object.FadeTo(1, FadeTime);
    }
}
