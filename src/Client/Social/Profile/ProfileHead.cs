/*
 * Holds the picture, name and grade that a profile writes through Picture, Nickname and ShowGrade.
 */
using Skivo.Client.Core.Formats;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Social.Profile;

/// <summary>Picture, name and grade at the top of a profile's card.</summary>
public sealed class ProfileHead : AppComponent
{
    private const float MarkGap = 6;

    [Node] private readonly TextureView uiUserProfile;
    [Node] private readonly Label _lblNickName;
    [Node] private readonly Picture _sprGrade;
    [Node] private readonly Label _lblTier;

    public TextureView Picture => uiUserProfile;

    public string Nickname
    {
        get => _lblNickName.Text;
        set => _lblNickName.Text = value;
    }

    public void ShowGrade(int level)
    {
        // A level without a grade gets an empty picture name.
        _sprGrade.Name = Grade.Of(level) is { } grade ? "mark_lv_" + grade.Letter : "";
        // The text is set before the placing, which reads its width. With a tier 60 wide and a
        // mark of 30, their middles go to -33 and 18: the pair spans -48 to 48 with the gap of 6
        // between.
        _lblTier.Text = App.GameManager.getUserGradeToString(level, isID: false);
        (_sprGrade.Object.X, _lblTier.Object.X) = (-(_lblTier.Width + MarkGap) / 2, (_sprGrade.Width + MarkGap) / 2);
    }
}
