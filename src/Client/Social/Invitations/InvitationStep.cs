using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Social.Invitations;

/// <summary>What so many invited friends are rewarded with.</summary>
public sealed class InvitationStep : AppComponent
{
    [Node] private readonly Widget _reward;
    [Node] private readonly SceneObject _done;
    [Node] private readonly Picture _pile;
    [Node] private readonly Label _lblChips, _lblFriends;

    public int Friends { get; set; }

    /// <summary>As screens show them.</summary>
    public long Chips { get; set; }

    [PictureName]
    public string Pile
    {
        set => _pile.Name = value;
    }

    /// <summary>The step is completed, and its reward paid.</summary>
    public bool IsDone
    {
        set
        {
            _reward.Alpha = value ? 0.3f : 1;
            _done.SetActive(value);
        }
    }

    protected override void Created()
    {
        _lblChips.Text = App.GameManager.ToLabelMoney(Chips * 1000);
        _lblFriends.Text = App.StringPack.Format("UI_INVITE_STEP", Friends);
    }
}
