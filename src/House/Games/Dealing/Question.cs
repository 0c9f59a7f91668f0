namespace Skivo.House.Games.Dealing;

/// <summary>What a table has asked last, of one player or of all. An answer names its number, so that a late one does no harm.</summary>
internal sealed class Question(Pace pace)
{
    private DateTimeOffset _ends;

    public uint Id { get; private set; }

    public TimeSpan Left => pace.Until(_ends);

    /// <summary>The time runs from the moment at which clients get to the question.</summary>
    public uint Ask(TimeSpan time)
    {
        _ends = pace.Now + pace.Lag + time;
        return ++Id;
    }

    public void Prolong(TimeSpan time) => _ends = pace.Now + time;
}
