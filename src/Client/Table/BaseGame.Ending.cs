namespace Skivo.Client.Table;

/// <summary>The table's end: it plays on until nothing is left to show.</summary>
public abstract partial class BaseGame
{
    /// <summary>When nothing more came from the table's server, or nothing that matters; null as long as more may come.</summary>
    internal double? LineEnd { get; private set; }

    /// <summary>Something stands on the table that has to be read before it may go.</summary>
    internal virtual bool HasLastWord => false;

    /// <summary>Nothing more comes from the table's server, or nothing that matters.</summary>
    public void EndLine()
    {
        LineEnd ??= Stage.Now;
        Stage.HasWork = true;
    }

    private void GoWhenPlayedOut()
    {
        if (LineEnd != null && !HasLastWord && !HasNews && IsAtRest)
        {
            Scene?.OnPlayedOut(this);
        }
    }
}
