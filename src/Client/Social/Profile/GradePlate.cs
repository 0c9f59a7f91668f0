/*
 * Dresses one plate for the grade that begins at From, once, when the plate is created. The
 * player's level comes from the login record, or is 0 without one, and is compared with that grade
 * to choose text, colours and marks. A later change of the level or of From does not redraw the
 * plate.
 */
using Skivo.Client.Core.Formats;
using Skivo.Platform.Drawing;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Social.Profile;

/// <summary>One of the six grades among the achievements: reached, the player's own, or still ahead of him.</summary>
public sealed class GradePlate : AppComponent
{
    private const float Ahead = 0.4f;

    [Node] private readonly Picture _stone;
    [Node] private readonly Label _name;
    [Node] private readonly Label _levels;
    [Node] private readonly SceneObject _reached;
    [Node] private readonly SceneObject _own;
    [Node] private readonly SceneObject _locked;

    /// <summary>The level that the grade begins with.</summary>
    public int From { get; set; } = 1;

    protected override void Created()
    {
        var (grade, level, styles) = (Grade.Of(From)!, App.DataHelper.Find<MS_DBLoginInfo4>()?.bUserLevel ?? 0, Stage.Resources.Styles);
        var (isOwn, isAhead) = (Grade.Of(level) == grade, level < From);
        (_stone.Name, _stone.Alpha) = ("mark_lv_" + grade.Letter, isAhead ? Ahead : 1);
        (_name.Key, _name.Color) = (grade.Key, styles.Color(isAhead ? "haze" : "cream"));
        // If the level just past a full span still belongs to this grade, the grade is open at the
        // top and the text names only its first level. Otherwise it ends one level before the
        // next.
        _levels.Text = Grade.Of(From + Grade.LevelsInGrade) == grade
            ? App.StringPack.Format("UI_FROM_LEVEL", From)
            : App.StringPack.Format("UI_LEVELS_FROM_TO", From, From + Grade.LevelsInGrade - 1);
        Object.Get<Box>()!.Style = styles.Get<BoxStyle>(isOwn ? "grade-own" : isAhead ? "row-flat" : "row");
        _own.SetActive(isOwn);
        _locked.SetActive(isAhead);
        _reached.SetActive(!isOwn && !isAhead);
    }
}
