using System.Globalization;
using System.Numerics;
using Skivo.Client.Core;
using Skivo.Platform.Effects;
using Skivo.Platform.Motions;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Seats;

/// <summary>The player's photo with the mark of his grade, and the celebration when he rises a level.</summary>
public sealed class SeatPhoto : SeatPart
{
    // The size that the template draws it at, and how far aside the mark stands.
    private const float DrawnSize = 56, GradeX = 24;

    // Velora players make this many levels for one at Quarmel tables.
    private const int GuestSteps = 5;

    [Node] private readonly SceneObject _trPhotoArea;
    [Node] private readonly TextureView _texImage;
    [Node] private readonly Picture _sprGradeMark;
    [Node] private readonly Effect ska_Levelup;
    [Node] private readonly Pill lbl_levelup_value;

    /// <summary>The letter of the grade shown.</summary>
    public string myCurGrade { get; private set; } = "";

    private bool IsAtQuarmel => Define.IS_PRACTICE_GAME(Seat.ServerID);

    /// <summary>The mark of a special player, else the grade that his level gives.</summary>
    public void EvtUser_SetGrade(byte level)
    {
        var mark = GetUserMarkType() switch
        {
            Define.eGMAEUSER.GAMEUSER_TEAMPRO => "promark",
            Define.eGMAEUSER.GAMEUSER_QUEEN => "queenmark",
            Define.eGMAEUSER.GAMEUSER_NPRX => "mark_lv_nprx",
            Define.eGMAEUSER.GAMEUSER_POY => "mark_lv_poy",
            _ => null,
        };
        if (mark == null)
        {
            myCurGrade = App.GameManager.getUserGrade(IsAtQuarmel && Seat.UserData.bSiteKey <= 200 ? GuestLevel(level) : level);
            mark = myCurGrade.Length > 0 ? $"mark_lv_{myCurGrade}" : "";
        }

        _sprGradeMark.Name = mark;
    }

    /// <summary>Celebrates a new level, the more when it brings another grade.</summary>
    public void EvtUser_LevelUp(byte level)
    {
        var isGuest = IsAtQuarmel && Seat.UserData.bSiteKey < App.GlobalDefine.iQMSiteKey;
        if (isGuest && level % GuestSteps != 0)
        {
            return;
        }

        var shown = isGuest ? GuestLevel(level) : level;
        PlayEff_LevelUP(myCurGrade != App.GameManager.getUserGrade(shown), shown);
        EvtUser_SetGrade(level);
    }

    /// <summary>Greys the photo of a player who is not in the game.</summary>
    internal void Dim(bool isDim) => (_texImage.IsGrey, _texImage.Alpha) = (isDim, isDim ? 0.6f : 1);

    protected internal override void OnSeated()
    {
        EvtUser_SetGrade(Seat.UserData.bUserLevel);
        _texImage.Texture = null;
        if (Seat.IsMe)
        {
            App.AvatarManager.WebDownLoadAvata_MyAvatar(_texImage);
        }
        else if (Seat.IsTaken)
        {
            App.AvatarManager.WebDownLoadAvata(Seat.USN, _texImage, !IsAtQuarmel);
        }
    }

    protected internal override void OnEmptied()
    {
        ska_Levelup.Clear();
        EndEff();
    }

    protected internal override void OnShape()
    {
        var shape = Seat.Shape;
        _trPhotoArea.Position = shape.Photo;
        _trPhotoArea.Scale = new Vector2(shape.PhotoSize / DrawnSize);
        _sprGradeMark.Object.X = shape.Photo.X > 0 ? GradeX : -GradeX;
    }

    private static int GuestLevel(int level) => (level / GuestSteps) + 1;

    private Define.eGMAEUSER GetUserMarkType() =>
        (IsAtQuarmel ? App.GameManager._listGameMarkQMC : App.GameManager._listGameMarkVL).GetValueOrDefault(Seat.USN);

    private void PlayEff_LevelUP(bool isNewGrade, int level)
    {
        var grade = App.GameManager.getUserGradeToString(level, isID: true);
        ska_Levelup.Play(grade + (isNewGrade && Seat.IsMe ? "_tierup" : "_levelup"), end: ska_Levelup.Clear);
        EndEff();
        lbl_levelup_value.Text = level.ToString(CultureInfo.InvariantCulture);
        StartRoutine(Scheduler_LevelUpEff());
    }

    private void EndEff()
    {
        StopRoutine(nameof(Scheduler_LevelUpEff));
        lbl_levelup_value.Object.StopTweens();
        lbl_levelup_value.Alpha = 0;
    }

    private IEnumerator<Wait> Scheduler_LevelUpEff()
    {
        lbl_levelup_value.Object.FadeTo(1, 1).By(Curve.SineOut);
        yield return Wait.Seconds(3.5);

        lbl_levelup_value.Object.FadeTo(0, 1).By(Curve.SineOut);
    }
}
