using System.Globalization;
using System.Numerics;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using static Skivo.Cards.OpenFaceRows;

namespace Skivo.Client.Games.OpenFace;

/// <summary>How a seat has scored: a column of three rows for each of its comparisons, in the pair's colour, and the total.</summary>
public sealed class UserScore : AppComponent
{
    /// <summary>The seconds for which each row is counted.</summary>
    public const float RowTime = 0.6f;

    private const int CountSound = 36;

    private static readonly string[] Colors = ["score_blue", "score_green", "score_yellow"];

    [Node] private readonly OFCScore[] _lblFrontScore;
    [Node] private readonly OFCScore[] _lblBackScore;
    [Node] private readonly OFCScore _lblTotalScore;
    private int _wTotalScore;

    public void SetClientPos(OFCLayout layout)
    {
        _lblTotalScore.Object.Position = layout.Total;
        for (var row = 0; row < RowCount; row++)
        {
            _lblFrontScore[row].Object.Position = new Vector2(layout.Columns[0], layout.RowY(row));
            _lblBackScore[row].Object.Position = new Vector2(layout.Columns[1], layout.RowY(row));
        }
    }

    public void Clear()
    {
        StopRoutines();
        _wTotalScore = 0;
        foreach (var score in (OFCScore[])[.. _lblFrontScore, .. _lblBackScore, _lblTotalScore])
        {
            score.Object.SetActive(false);
        }
    }

    /// <summary>Counts one comparison from the top row down; then a scoop adds a point to each row.</summary>
    /// <param name="points">Bottom, middle, top, and the bonus for a scoop.</param>
    public void SetScoreAni(bool isFront, int color, int[] points, int serverId) =>
        StartRoutine(IEAniScore(isFront ? _lblFrontScore : _lblBackScore, Colors[color], points, serverId));

    /// <summary>The points of a scoop fly from this seat's front column to the winner's, as children of <paramref name="sky"/>.</summary>
    public void MoveScore(int color, UserScore winner, SceneObject sky)
    {
        for (var row = 0; row < RowCount; row++)
        {
            var bubble = Stage.Instantiate<OFCScore>(nameof(OFCScore), sky);
            bubble.SetScore(Signed(1), Colors[color]);
            bubble.Move(_lblFrontScore[row].Object.WorldPosition, winner._lblFrontScore[row].Object.WorldPosition);
        }
    }

    private static string Signed(int points) => points.ToString("+0;-0;0", CultureInfo.InvariantCulture);

    private IEnumerator<Wait> IEAniScore(OFCScore[] column, string color, int[] points, int serverId)
    {
        for (var row = Top; row >= Bottom; row--)
        {
            column[row].SetScore(Signed(points[row]), color);
            AddToTotal(points[row]);
            App.AudioManager.SetSound(CountSound, serverId);
            yield return Wait.Seconds(RowTime);
        }

        var bonus = points[RowCount];
        for (var row = 0; row < RowCount; row++)
        {
            column[row].SetScore(Signed(points[row] + Math.Sign(bonus)), color);
        }

        AddToTotal(bonus);
    }

    private void AddToTotal(int points)
    {
        _wTotalScore += points;
        _lblTotalScore.SetScore(Signed(_wTotalScore), _wTotalScore switch
        {
            > 0 => "score_black_blueline",
            < 0 => "score_black_redline",
            _ => "score_black_grayline",
        });
    }
}
