using Skivo.Platform.Services;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Social.Invitations;

/// <summary>How many friends the player has invited, and the steps at which that is rewarded.</summary>
public sealed class InvitationRewards : AppComponent
{
    private const float maxCnt = 70;

    [Node] private readonly InvitationStep[] _sprPAXInfo;
    [Node] private readonly Label _lblInviteCnt;
    [Node] private readonly Label _lblnitLimitDay;
    [Node] private readonly ProgressBar _progBarInvite;

    /// <summary>How many steps are completed.</summary>
    public int Steps { get; private set; }

    public void Show(Json status)
    {
        Steps = status["SendCompleteStep"].Int;
        foreach (var (i, step) in _sprPAXInfo.Index())
        {
            step.IsDone = i < Steps;
        }

        var count = status["SendCount"].Int;
        _progBarInvite.Value = count / maxCnt;
        _lblInviteCnt.Text = $"{count}";
        _lblnitLimitDay.Text = App.StringPack.Format("FRIEND_RESET_LIMIT_DATE", status["LeftDate"].Int);
    }
}
