namespace Skivo.Client.Table;

/// <summary>The table's end: it plays on until nothing is left to show.</summary>
public abstract partial class BaseGame
{
    private bool _isLineOver;

    /// <summary>Something stands on the table that has to be read before it may go.</summary>
    internal virtual bool HasLastWord => false;

    /// <summary>Nothing more comes from the table's server, or nothing that matters.</summary>
    public void EndLine()
    {
        _isLineOver = true;
        Stage.HasWork = true;
    }

    private void GoWhenPlayedOut()
    {
        if (_isLineOver && !HasLastWord && !HasNews && IsAtRest)
        {
            Scene?.OnPlayedOut(this);
        }
    }
}
