/*
 * Draws one slot of the emblem list and passes its click, with the slot number from the last
 * SetItem, to the ClubImageSelectUI above it.
 */
using Skivo.Platform.Scene;
using Skivo.Platform.Templates;
using Skivo.Platform.Widgets;

namespace Skivo.Client.Events.Clubs;

/// <summary>One emblem to choose from, or the place for a picture of the player's own.</summary>
public sealed class ClubImageSlot : AppComponent
{
    [Node] private readonly Button sprBg;
    [Node] private readonly TextureView uiTexClubEmblem;
    [Node] private readonly SceneObject goDefaultCustomImageButton, _change;

    private int _index;

    public void SetItem(int index, ClubEmblem? emblem, bool isChosen)
    {
        _index = index;
        sprBg.Style = Stage.Resources.Styles.Get<ButtonStyle>(isChosen ? "row-chosen" : "row");
        // Button and picture exclude each other: a slot without an emblem offers the button
        // instead.
        goDefaultCustomImageButton.SetActive(emblem == null);
        uiTexClubEmblem.Object.SetActive(emblem != null);
        // Stock emblems have no Own texture, so the mark stays off for them.
        _change.SetActive(emblem?.Own != null);
        emblem?.LoadEmblem(App, uiTexClubEmblem);
    }

    private void OnClick_ClubImage() => Object.GetAbove<ClubImageSelectUI>()!.OnClick_ClubImage(_index);
}
