/*
 * Relays to the table what a seated player writes, says or shows. DealtTable calls Hear under the
 * table's lock for each message from a seated player, and messages of other kinds pass through
 * without effect. Text goes on to Say, which tries the commands before it tells the table.
 */
using Skivo.House.Net;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.House.Games.Dealing;

/// <summary>What seated players write, say and show to the table.</summary>
internal sealed class Chat(TableSetup setup, Pace pace, Visitors visitors, Places places)
{
    /// <summary>What clients say by themselves when their player sits down.</summary>
    private const string Greeting = "(hi!)";

    /// <summary>The house has no operator: any player may speak in his place.</summary>
    private const string Notice = "/notice ";

    public void Hear(Place place, ZN_PK_HEADER message)
    {
        switch (message)
        {
            case MPBT_SysMsg { bType: SysMsgBody.Type.eB_CHAT } chat:
                Say(place, chat.pMsg);
                break;
            case MPCS_VoiceNoticeReq voice:
                visitors.TellOthers(place, new MPSC_VoiceNoticeInfo
                {
                    cSeat = (sbyte)place.Seat, nUserNo = setup.Stakes.Family == Family.Velora ? place.Player.Number : place.Player.QuarmelNumber, nVoiceRecordSeconds = voice.nVoiceRecordSeconds,
                });
                break;
            case MPCS_R_StatusReq icon:
                // One number carries both values, the seat counted in steps of 256: icon 5 from
                // seat 3 goes out as 773.
                visitors.Tell(new MPSC_R_StatusInfo { bType = RingStatusBody.Type.eSI_ICON_INDEX, n64Data = icon.bData + 256 * place.Seat });
                break;
        }
    }

    private void Say(Place place, string text)
    {
        // Tables of these games stand in no list, so players ask for them.
        if (text switch { "/stud" => MD_CLIENTTYPE_SC, "/hilo" => MD_CLIENTTYPE_SC_HL, "/omaha" => MD_CLIENTTYPE_AN_OH, _ => 0 } is > 0 and var kind)
        {
            setup.Call(place.Player, kind);
            return;
        }

        // The prefix ends in a space, so a bare "/notice" is told as ordinary chat.
        if (text.StartsWith(Notice, StringComparison.Ordinal))
        {
            setup.Announce(text[Notice.Length..]);
            return;
        }

        Tell(place, text);
        // Bots draw in turn until one wins, so at most one answers: with three bots the chance is
        // 37 in 64.
        if (text == Greeting && places.FirstOrDefault(other => other.IsBot && setup.Random.Next(4) == 0) is { } polite)
        {
            // The answer goes through Tell, not Say, so it can't set off another greeting.
            pace.After(TimeSpan.FromSeconds(0.7 + 1.5 * setup.Random.NextDouble()), () => Tell(polite, Greeting));
        }
    }

    private void Tell(Place place, string text)
    {
        // A delayed greeting may come due after its bot has left the seat.
        if (places.Holds(place))
        {
            visitors.Tell(new MPBT_SysMsg { bType = SysMsgBody.Type.eB_CHAT_PLAYER, cSeat = (sbyte)place.Seat, bSiteKey = WireRecords.Site, pMsg = text });
        }
    }
}
