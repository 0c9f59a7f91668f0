/*
 * Registers the picture families drawn by code in the picture store of the given resources, where
 * their pictures are then found by name. Explanations, Rooms and Shadows get that same store
 * because they look up other pictures in it, such as cards and stacks, when they draw.
 */
using Skivo.Platform.Drawing;

namespace Skivo.Client.Art;

/// <summary>All pictures of the game that are drawn by code.</summary>
public static class GamePictures
{
    /// <summary>Makes them known by their names.</summary>
    public static void AddTo(Resources resources)
    {
        var store = resources.Pictures;
        store.Add(new CardPictures(store));
        store.Add(new ChipPictures());
        store.Add(new ChipStack());
        store.Add(new TableGround());
        store.Add(new TableMap());
        store.Add(new FlagPictures());
        store.Add(new Collages(store));
        store.Add(new WheelDisc(store));
        store.Add(new Crests(resources));
        store.Add(new Confetti());
        store.Add(new Shadows(store));
        store.Add(new Rooms(store));
        store.Add(new BrandTitle());
        store.Add(new Banners(resources));
        store.Add(new Spinner(store));
        store.Add(new Explanations(store));
    }
}
