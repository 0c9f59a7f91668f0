using Skivo.Client.Shell;
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Events.Clubs;

/// <summary>Name, emblem and notice of a new club. The page takes the answer.</summary>
public sealed class ClubCreateUI : PopupBase
{
    private const int CLUB_NAME_LENGTH_MIN = 4, CLUB_NAME_LENGTH_MAX = 12;

    [Node] private readonly TextInput inputClubName, inputClubNotice;
    [Node] private readonly TextureView uiTexClubEmblem;
    [Node] private readonly SceneObject goDefaultEmblem, _nameRule;
    [Node] private readonly Button btnCreate;

    // An uploaded one is known nowhere else, and so is forgotten with the popup.
    private ClubEmblem? _emblem;

    private bool IsValidClubName => inputClubName.Text is { Length: >= CLUB_NAME_LENGTH_MIN and <= CLUB_NAME_LENGTH_MAX } name && name.All(char.IsAsciiLetterOrDigit);

    public void OnClubImageSelected(ClubEmblem emblem)
    {
        _emblem = emblem;
        goDefaultEmblem.SetActive(false);
        uiTexClubEmblem.Object.SetActive(true);
        emblem.LoadEmblem(App, uiTexClubEmblem);
        SetCreateButtonState();
    }

    protected override void Created() => SetCreateButtonState();

    protected override void Started() => inputClubName.IsSelected = true;

    // The rule stands under the field all the time, and turns red when it is broken.
    private void SetCreateButtonState()
    {
        btnCreate.IsEnabled = IsValidClubName && _emblem != null;
        _nameRule.SetActive(inputClubName.Error.Length == 0);
    }

    private void OnDeselectEvent()
    {
        inputClubName.Error = IsValidClubName || !IsOpen ? "" : App.StringPack.GetString("UI_CLUB_NAME_RULE");
        SetCreateButtonState();
    }

    private void OnClick_ImageSelectUI() =>
        App.PopupManager.CreatePopup<ClubImageSelectUI>(PopupManager.Popup_Type.ClubImageSelectUIPopup).Choose(_emblem, OnClubImageSelected);

    private void OnClick_Create() =>
        ClubRequests.Ask(App, new LMCS_CreateClubReq { osClubName = inputClubName.Text, szClubImageURL = _emblem!.Address, osNotice = inputClubNotice.Text });
}
