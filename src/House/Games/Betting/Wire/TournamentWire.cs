using Skivo.Protocol.GameCommon;
using Skivo.Protocol.HoldemOmaha;

namespace Skivo.House.Games.Betting.Wire;

/// <summary>Tournaments have a message of their own for antes.</summary>
internal sealed class TournamentWire(bool isOmaha) : BoardWire(isOmaha)
{
    private readonly bool _isOmaha = isOmaha;

    protected override AnteBody NewAntes() => _isOmaha ? new MPSC_OH_AnteInfo() : new MPSC_HO_AnteInfo();
}
