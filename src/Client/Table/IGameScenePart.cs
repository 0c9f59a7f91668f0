using Skivo.Client.Core.Lists;

namespace Skivo.Client.Table;

/// <summary>A panel or popup of the game scene that follows what happens there. Each one in the scene's template is found by itself.</summary>
public interface IGameScenePart : ILobbyListener
{
    /// <summary>Another table has come to the screen.</summary>
    void OnTableShown(BaseGame table)
    {
    }

    /// <summary>The player's own seat has been pressed, or let go.</summary>
    void OnOwnSeatHeld(bool isHeld)
    {
    }

    /// <summary>Another player's seat has been pressed.</summary>
    void OnSeatPressed(IPlayerSeat seat)
    {
    }
}
