using Skivo.Client.Core;
using Skivo.Protocol.GameCommon;

namespace Skivo.Client.Table;

/// <summary>A seat of any game, as far as its player's profile needs it.</summary>
public interface IPlayerSeat
{
    /// <summary>The connection of the table.</summary>
    int ServerID { get; }

    /// <summary>Who sits there.</summary>
    MS_SeatData Player { get; }

    /// <summary>His number at the Velora servers and the web service.</summary>
    int VeloraNumber { get; }

    bool isBlockEmoticon { get; }

    bool isBlockChat { get; }

    /// <summary>The player's chat or faces are shown no more, or again.</summary>
    void EvtUser_SetBlock(bool isBlocked, GameManager.eBlockType kind);
}
