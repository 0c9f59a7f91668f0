namespace Skivo.Client.Core;

/// <summary>The rows of an open-face board.</summary>
public enum eHCP
{
    /// <summary>The bottom row, and the only hand of every other game.</summary>
    eHCP_BACK = 0,
    eHCP_MIDDLE = 1,

    /// <summary>The top row.</summary>
    eHCP_FRONT = 2,
}
