/*
 * Lays out a grid of table shortcuts, with one strip for each of the twelve table kinds and four
 * columns for the states. Fill registers a game, creates a hidden table for it and hands that
 * table to Show, which sets up the matching slot. The tables exist as the data source for their
 * slots, and the strips are what is seen.
 */
using System.Numerics;
using Skivo.Client;
using Skivo.Client.Core;
using Skivo.Client.Table;
using Skivo.Client.Table.Strip;
using Skivo.Platform.Scene;
using static Skivo.Protocol.GameCommon.VLDefine;
using static Skivo.Protocol.Ofc.VLDefineOFCState;

namespace Skivo.Gallery.Samples;

/// <summary>Each kind of table in the strip, one a row: at rest, in the player's turn, beside a fold key, and with a word about the hand.</summary>
internal sealed class StripSample : ISample
{
    private const int Columns = 4;
    private const float RowHeight = 54;

    /// <summary>
    /// A row gives the kind, the small blind and the card numbers. The number of rows also sets the
    /// vertical centring, so adding one needs no other change to the layout.
    /// </summary>
    private static readonly (int Kind, long Blind, byte[] Cards)[] Tables =
    [
        (MD_CLIENTTYPE_HO, 1_000_000, [27, 25]),
        (MD_CLIENTTYPE_FL_HO, 25_000_000, [27, 25]),
        (MD_CLIENTTYPE_AN_HO, 750_000_000, [10, 36]),
        (MD_CLIENTTYPE_SHORTDECK, 1_000, [10, 36]),
        (MD_CLIENTTYPE_OH, 50_000, [27, 25, 10, 44]),
        (MD_CLIENTTYPE_AN_OH, 25_000_000, [12, 40, 3, 10]),
        (MD_CLIENTTYPE_SC, 1_000_000, [12, 40, 3, 10]),
        (MD_CLIENTTYPE_SC_HL, 1_000_000, [12, 40, 3, 10, 36, 25, 1]),
        (MD_CLIENTTYPE_OFC, 4_000_000, []),
        (MD_CLIENTTYPE_PRO_OFC, 500_000_000, []),
        (MD_CLIENTTYPE_MBJ, 4_000_000, [10, 36]),
        (100 + MD_CLIENTTYPE_HO, 100_000, [27, 25]),
    ];

    public string Template => "StripStates";

    public void Fill(App app, SceneObject built)
    {
        var row = 0;
        foreach (var (kind, blind, cards) in Tables)
        {
            var strip = app.Stage.Instantiate<MultiShortcut>("MultiShortcut", built);
            // Centres the rows around zero: with twelve, the first sits at 5.5 * 54 = 297 and the
            // last at -297.
            strip.Object.Position = new Vector2(0, (((Tables.Length - 1) / 2f) - row) * RowHeight);
            for (var column = 0; column < Columns; column++)
            {
                // Gives each cell its own id, from 1 to 48; row 2, column 3 gets 12. The game info
                // and the table below use the same id.
                var id = 1 + (row * Columns) + column;
                app.GameManager.AddGameInfo(id, new TargetGameTable { _SINo = (byte)kind });
                // Kinds not named here, including the one with 100 added, use the hold'em table.
                var game = kind switch { MD_CLIENTTYPE_MBJ => "BlackJackTable", MD_CLIENTTYPE_OFC or MD_CLIENTTYPE_PRO_OFC => "OFCTable", _ => "HoldemTable" };
                var table = app.Stage.Instantiate<BaseGame>(game, built);
                table.Object.SetActive(false);
                table.SetGameInfo(id, new TargetGameTable { _iTableNo = 1200 + id, _SINo = (byte)kind });
                (table.lSBlind, table.lBBlind) = (blind, 2 * blind);
                Show(strip.Slots[column], table, cards, column);
            }

            row++;
        }
    }

    private static void Show(ShortcutItem slot, BaseGame table, byte[] cards, int column)
    {
        // The slot is tied to its table before any state or card is set on it.
        slot.InitItem(table);
        // The remainder drops the hundred that the last row adds, so a kind is recognised with or
        // without it.
        if (table.SINo % 100 is MD_CLIENTTYPE_OFC or MD_CLIENTTYPE_PRO_OFC)
        {
            // Columns 0 and 1 show a round in progress; the other two get state 0.
            slot.SetTableState(column < 2 ? OFC_STATE_ROUND2 : 0);
        }

        for (var i = 0; i < cards.Length; i++)
        {
            // This kind adds its cards one after another to hand 0, while the others place each
            // card by index. Kinds with no cards skip the loop.
            if (table.SINo == MD_CLIENTTYPE_MBJ)
            {
                slot.AddCard(0, cards[i]);
            }
            else
            {
                slot.SetCard(i, cards[i]);
            }
        }

        switch (column)
        {
            case 1: slot.SetTurn(12); break;
            // Five kinds get no fold key. For them no case matches in column 2, so the slot stays
            // as it was set up above, just as column 0 does.
            case 2 when table.SINo % 100 is not (MD_CLIENTTYPE_SC or MD_CLIENTTYPE_SC_HL or MD_CLIENTTYPE_OFC or MD_CLIENTTYPE_PRO_OFC or MD_CLIENTTYPE_MBJ):
                slot.SetSpeedButton(MD_SPEEDBTN_CHECKFOLD);
                break;
            case 3: slot.SetEffect(eEffectState.EFFECT_WIN); break;
        }
    }
}
