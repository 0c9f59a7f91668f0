using Skivo.Client.Table;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.HoldemOmaha;

namespace Skivo.Client.Games.Holdem;

/// <summary>A Hold'em table, of a ring or a tournament, on the servers of both families.</summary>
public sealed class HoldemGame : BettingGame
{
    protected override int MaxSeats => VLDefine.MD_HO_MAX_SEAT;

    protected override int HoleCards => VLDefineHO.HO_MAX_PCARD;

    protected override void InitHandlerTable()
    {
        base.InitHandlerTable();
        Handle<MPSC_HO_TableOption>(OnResTableOption);
        Handle<MPSC_HO_TableInfo5>(OnResTableInfo);
    }

    private void OnResTableInfo(SnapshotBody snapshot) => bMySeat = snapshot.cSeat;
}
