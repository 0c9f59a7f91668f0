/*
 * Lists the things on a table that cover each other, as text that a test can show when it fails.
 * Find takes the named parts from Things, drops those that IsAtRest finds moving or invisible,
 * turns the rest into rectangles with Area and compares them in pairs. Each part carries an owner,
 * and parts of one owner may overlap.
 */
using Skivo.Client.Seats.Poker;
using Skivo.Client.Table.Cards;
using Skivo.Client.Table.Chips;
using Skivo.Platform.Scene;
using SkiaSharp;

namespace Skivo.Client.Tests.Seats;

/// <summary>Finds what lies on something else at a table: plates, pictures, board, bets, pots, total and dealer button.</summary>
internal static class Overlaps
{
    /// <summary>One line for each pair; things on their way don't count.</summary>
    public static string Find(SceneObject table)
    {
        var things = Things(table).Where(thing => IsAtRest(thing.Shown)).Select(thing => (thing.Name, thing.Owner, Area: Area(thing.Shown))).ToArray();
        // Comparing names gives each pair once and keeps a thing from meeting itself. It also
        // passes over two things of the same name, so names carry the seat or the object's name.
        return string.Join('\n', from a in things
                                 from b in things
                                 where string.CompareOrdinal(a.Name, b.Name) < 0 && a.Owner != b.Owner && a.Area.IntersectsWith(b.Area)
                                 select $"{a.Name} {a.Area} on {b.Name} {b.Area}");
    }

    private static IEnumerable<(string Name, object Owner, SceneObject Shown)> Things(SceneObject table)
    {
        foreach (var user in table.GetBelow<UserSlot>()!.Boxes)
        {
            yield return ($"plate {user.bServerSeatNum}", user, user.Object.FindAnywhere("_objInfoBG")!);
            yield return ($"picture {user.bServerSeatNum}", user, user.Object.FindAnywhere("_texImage")!);
        }

        var chips = table.GetBelow<UserChip>()!.Object;
        foreach (var chip in chips.AllBelow<Chip>().Where(chip => chip.lMoney > 0))
        {
            yield return ($"amount of {chip.Object.Name}", chip, chip.Object.FindAnywhere("_background")!);
            yield return ($"chips of {chip.Object.Name}", chip, chip.Object.FindAnywhere("_sprChip")!);
        }

        foreach (var won in table.AllBelow<WinMoneyAni>())
        {
            yield return ("won amount", won, won.Object.FindAnywhere("_lblMoney")!);
        }

        foreach (var card in table.GetBelow<TableCard>()!.lTableCard.Where(card => card.IsShown))
        {
            // The table owns all board cards, so they are not compared with one another, just with
            // the rest.
            yield return (card.Object.Name, table, card.Object);
        }

        yield return ("dealer button", chips, chips.Find("_objDeal")!);
        yield return ("total", chips, chips.FindAnywhere("_lblTotMoney")!);
    }

    private static bool IsAtRest(SceneObject thing)
    {
        // Visibility and motion come down from the parents, so the whole chain is walked: a
        // half-clear label under a parent with alpha 0 gives 0.5 * 0 = 0 and doesn't count.
        var alpha = 1f;
        for (var at = thing; at != null; at = at.Parent)
        {
            alpha *= at.Widget?.Alpha ?? 1;
            if (!at.IsActive || at.Stage.MotionsOf(at).Any())
            {
                return false;
            }
        }

        return alpha > 0;
    }

    // Things may touch, and the lowest part of a stack's picture is its shadow.
    private static SKRect Area(SceneObject thing)
    {
        var corners = thing.Widget!.WorldCorners();
        // Moves the origin from the middle to the top left and turns y downwards, then trims the
        // edges. Corners from (-100, -50) to (100, 50) become left 542, top 312, right 738, bottom
        // 406.
        return new SKRect(corners[0].X + 640 + 2, 360 - corners[1].Y + 2, corners[2].X + 640 - 2, 360 - corners[0].Y - 4);
    }
}
