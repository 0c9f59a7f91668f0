namespace Skivo.Client.Table;

/// <summary>Which board of a hand is being dealt.</summary>
public enum ME_RunItTwice
{
    /// <summary>The only one.</summary>
    NONE = 0,

    /// <summary>The first of two, in the upper row.</summary>
    FIRST_TIME = 1,

    /// <summary>The second, in the lower row.</summary>
    SECOND_TIME = 2,
}
