using Skivo.Client.Core;

namespace Skivo.Client.Net;

/// <summary>A table that the player is to come to, and how far he has got.</summary>
internal sealed class TableWay(TargetGameTable table, double since)
{
    public TargetGameTable Table { get; private set; } = table;

    /// <summary>When the table was asked for last.</summary>
    public double Since { get; private set; } = since;

    /// <summary>From when on its connection may be opened.</summary>
    public double Begin { get; private set; } = since;

    /// <summary>The connection that is being opened, or waits for the server's answer.</summary>
    public int? Id { get; set; }

    /// <summary>What the player has been told about a table that makes him wait.</summary>
    public string? Word { get; private set; }

    /// <summary>Somebody asks for it once more. What is told last holds for the next try: the table may have moved to another server.</summary>
    public void AskAgain(TargetGameTable table, double now) => (Table, Since, Begin, Word) = (table, now, now, null);

    /// <summary>The table could not be reached.</summary>
    public void TryLater(double begin) => (Id, Begin) = (null, begin);

    /// <summary>Tells once, in a box that goes when the table opens, why the tournament keeps him waiting.</summary>
    public void Tell(App app, string key)
    {
        if (Word != key)
        {
            Word = key;
            app.PopupManager.TellOfWay(Table, app.StringPack.Format(key, app.GameManager.NameOfTournament(Table.nTournamentNo)));
        }
    }
}
