using Skivo.Protocol.GameCommon;

namespace Skivo.Client.Games.Betting.Tournament;

/// <summary>What a tournament needs of the game at its table, beyond what every table tells.</summary>
internal interface ITournamentGame
{
    /// <summary>The hand that has just ended, until the table is cleared.</summary>
    LastHand LastHand { get; }

    /// <summary>The blinds have risen.</summary>
    void TakeLevel(MPSC_LevelInfo level);

    /// <summary>Gives the felt the colour and the name of the last table.</summary>
    void ShowFinalTable();

    /// <summary>The rebuy offer answers the end of this hand, and the table doesn't.</summary>
    void LeaveHandEndToRebuy();
}
