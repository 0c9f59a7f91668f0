using Skivo.Client.Core.Records;
using Skivo.Client.Shell;
using Skivo.Client.Shell.Kit;
using Skivo.Platform.Motions;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;

namespace Skivo.Client.Store.Wheel;

/// <summary>The wheel's plain prizes for all six grades, three on a page.</summary>
public sealed class HourlyRewardTable : PopupBase
{
    private const int OnAPage = 3;
    private const float PageWidth = 828;

    [Node] private readonly RewardColumn[] lblArray;
    [Node] private readonly SceneObject view;
    [Node] private readonly TabBar togButton;

    /// <summary>Fills the table, and opens it on the page of the player's grade.</summary>
    public void SetData(HourlyBonusTableData data, int myGrade)
    {
        foreach (var (i, column) in lblArray.Index())
        {
            column.Show(data, i + 1, isMine: i + 1 == myGrade);
        }

        togButton.Chosen = myGrade > OnAPage ? 1 : 0;
        view.StopTweens();
        view.X = -togButton.Chosen * PageWidth;
    }

    private void ChangePage()
    {
        view.StopTweens();
        view.MoveToX(-togButton.Chosen * PageWidth, 0.5f).By(Curve.ExpoOut);
    }
}
