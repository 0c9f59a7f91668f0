/*
 * Draws the statistics template from a saved best hand and a profile that holds hold'em figures
 * alone. Prepare stores the hand in GameManager, while Fill passes the profile directly to init.
 */
using Skivo.Client;
using Skivo.Client.Social;
using Skivo.Platform.Scene;
using Skivo.Protocol.Lobby;

namespace Skivo.Gallery.Samples;

internal sealed class StatisticsSample : ISample
{
    public string Template => "Statistics";

    public void Prepare(App app) => app.GameManager.SaveBestHand(1, 256, [1, 14, 27, 13, 52]);

    /// <summary>
    /// The folds add up to 8,545, leaving 3,935 of 12,480 hands.
    /// </summary>
    public void Fill(App app, SceneObject built) => built.Get<Statistics>()!.init(new MS_UserProfile5
    {
        nPlayHoldem = 12_480,
        n64BigpotHoldem = 48_250_000,
        bWinningRateHoldem = 23,
        nHoldemPrePlopFolded = 5_210,
        nHoldemPlopFolded = 2_040,
        nHoldemTurnFolded = 880,
        nHoldemRiverFolded = 415,
    });
}
