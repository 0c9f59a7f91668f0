/*
 * Shows the chip transfer screens: the form, its history, the confirmation and the choice of a
 * receiver. The form needs Mika logged in, and the history needs the player's number to be 1, so
 * both set this up in Prepare. The other two get what they show through a direct call.
 */
using Skivo.Client;
using Skivo.Client.Core.Records;
using Skivo.Client.Social.Transfer;
using Skivo.Platform.Scene;

namespace Skivo.Gallery.Samples;

internal sealed class TransferSample : ISample
{
    public string Template => "TransferPopup";

    public void Prepare(App app) => Mika.LogIn(app);

    public void Fill(App app, SceneObject built)
    {
        built.Get<TransferPopup>()!.SetUserInfo(null, 2, "Oskar", 40);
        // Called after SetUserInfo, so requests that it starts for this popup are covered too. The
        // online state is then set by hand.
        app.WebApiManager.DropAll(built);
        built.GetBelow<SendChip>()!.ShowOnline(isOnline: true);
    }
}

internal sealed class TransferHistorySample : ISample
{
    /// <summary>
    /// Each row leaves one name empty: an empty From means the player sent the chips, an empty To
    /// means the player received them.
    /// </summary>
    private static readonly (int Hour, string From, string To, long Amount)[] Past =
    [
        (0, "Wren", "", 120), (21, "", "Oskar", 250), (46, "", "Juno", 40), (68, "Ravn", "", 500),
        (121, "", "Ines", 75), (190, "Oskar", "", 30), (265, "", "Tove", 10), (300, "", "PetraFolds", 1_200),
    ];

    public string Template => "SendChipHistory";

    public void Prepare(App app) => app.GlobalData.g_iMyUserNo = 1;

    /// <summary>
    /// A row without From gets sender 1, the number set in Prepare, and others get 2. The second
    /// row thus becomes 250,000,000 sent to Oskar, 21 hours before a fixed moment. Because that
    /// moment does not follow the clock, the dates stay the same from run to run.
    /// </summary>
    public void Fill(App app, SceneObject built) => built.Get<SendChipHistory>()!.SetList([.. Past.Select(transfer => new SendChipHistoryData
    {
        _sendusn = transfer.From.Length > 0 ? 2 : 1, _sendname = transfer.From, _recvname = transfer.To, _amount = transfer.Amount * 1_000_000,
        _date = new DateTimeOffset(2026, 3, 14, 18, 22, 0, default).AddHours(-transfer.Hour),
    })]);
}

internal sealed class TransferQuestionSample : ISample
{
    public string Template => "SendChipConfirmPopup";

    public void Fill(App app, SceneObject built) => built.Get<SendChipConfirm>()!.InitUserInfo(2, 250_000_000, "Oskar", 40);
}

internal sealed class SelectReceiverSample : ISample
{
    public string Template => "SelectReceiverPopup";

    /// <summary>
    /// Leaves out the first eight sample players; with eight or fewer the list would be empty.
    /// </summary>
    public void Fill(App app, SceneObject built) => built.Get<SelectReceiver>()!.ShowPlayers(SamplePlayers.All.Skip(8), "STRING_CHIPS_TRANSFER_NO_BUDDY");
}
