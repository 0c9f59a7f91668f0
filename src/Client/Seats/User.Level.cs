/*
 * Plays the level-up effect at a seat: EvtUser_LevelUp decides whether and with which number,
 * PlayEff_LevelUP starts the animation, and a routine fades the number in and out.
 */
using System.Globalization;
using Skivo.Platform.Effects;
using Skivo.Platform.Motions;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Seats;

/// <summary>The player rises a level.</summary>
public sealed partial class User
{
    [Node] private readonly Effect ska_Levelup;
    [Node] private readonly Label lbl_levelup_value;

    /// <summary>Celebrates a new level, the more when it brings another grade.</summary>
    public void EvtUser_LevelUp(byte level)
    {
        var shown = (int)level;
        // These guests celebrate only each fifth level: 7 ends here, 10 goes on with the number
        // from GuestLevel.
        if (IsVeloraGuest && UserData.bSiteKey < App.GlobalDefine.iQMSiteKey)
        {
            if (level % 5 != 0)
            {
                return;
            }

            shown = GuestLevel(level);
        }

        // The grades are compared before EvtUser_SetGrade is given the new level.
        PlayEff_LevelUP(_myCurGrade != App.GameManager.getUserGrade(shown), shown);
        EvtUser_SetGrade(level);
    }

    public void PlayEff_LevelUP(bool isNewGrade, int level)
    {
        var grade = App.GameManager.getUserGradeToString(level, isID: true);
        ska_Levelup.Play(grade + (isNewGrade && IsMe ? "_tierup" : "_levelup"), end: ska_Levelup.Clear);
        // A routine still running from an earlier level would hide the new number too soon.
        StopRoutine(nameof(Scheduler_LevelUpEff));
        lbl_levelup_value.Text = level.ToString(CultureInfo.InvariantCulture);
        StartRoutine(Scheduler_LevelUpEff());
    }

    public void EndEff() => Hide(lbl_levelup_value);

    private IEnumerator<Wait> Scheduler_LevelUpEff()
    {
        EndEff();
        lbl_levelup_value.Object.FadeTo(1, 1).By(Curve.SineOut);
        // The wait includes the one-second fade in, so the number stands fully visible for about
        // 2.5 seconds.
        yield return Wait.Seconds(3.5);

        lbl_levelup_value.Object.FadeTo(0, 1).By(Curve.SineOut);
        yield return Wait.Seconds(1);

        EndEff();
    }
}
