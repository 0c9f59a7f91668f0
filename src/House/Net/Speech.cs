using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.HoldemOmaha;
using Skivo.Protocol.Lobby;
using Skivo.Protocol.Ofc;
using Skivo.Protocol.Stud;

namespace Skivo.House.Net;

/// <summary>How a connection tells its messages: kindly once each, or by the house's <see cref="Manners"/>.</summary>
/// <param name="way">Which connection it is.</param>
internal sealed class Speech(Manners manners, long way)
{
    private int _said;

    /// <summary>All that goes out for one message.</summary>
    public IEnumerable<ZN_PK_HEADER> Of(ZN_PK_HEADER message)
    {
        _said++;
        if (message is MPSC_TimeInfo && Repeats(1))
        {
            // A clock that is nobody's.
            yield return new MPSC_TimeInfo { cSeat = -1 };
        }

        yield return message;
        if (HoldsTwice(message) && Repeats(2))
        {
            yield return message;
        }
    }

    /// <summary>It tells how something is, or asks for what is done only once. A table's state doesn't: the second one begins a second board.</summary>
    private static bool HoldsTwice(ZN_PK_HEADER message) => message
        is ISnapshot or TableOptionBody or MPSC_HO_TABLE_OPTION or MPSC_SC_TableOption or MPSC_OFC_TableOption
        or MPSC_SeatInfo or MPSC_ChangeAccount or MPSC_ChangeClubAccount or MPSC_TransferInfo
        or LMSC_AccountInfo2 or LMSC_AddTable or LMSC_MiddleTableInfo or LMSC_EntranceNotice or LMSC_TEntranceNotice2;

    private bool Repeats(int occasion) => manners.Chance(manners.Repeats, way, _said, occasion);
}
