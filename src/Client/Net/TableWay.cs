using Skivo.Client.Core;

namespace Skivo.Client.Net;

/// <summary>A table that the player is to come to, and how far he has got.</summary>
internal sealed class TableWay(TargetGameTable table, double since)
{
    private IDisposable? _indicator;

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

    /// <summary>
    /// The screen takes no clicks until the table is there. Who is at a table goes on playing there instead, where the free place of
    /// the next one tells that it is on its way; and who has been told that it takes longer can do something else.
    /// </summary>
    public void ShowIndicator(App app)
    {
        if (Word == null && app.GameManager.Stage != GameManager.eStage.STAGE_GAME && (_indicator == null || app.PopupManager.LoadingCount == 0))
        {
            _indicator = app.PopupManager.HoldLoading();
        }
    }

    public void HideIndicator()
    {
        _indicator?.Dispose();
        _indicator = null;
    }

    /// <summary>Tells once, in a box that goes when the table opens, why the tournament keeps him waiting.</summary>
    public void Tell(App app, string key)
    {
        HideIndicator();
        if (Word != key)
        {
            Word = key;
            app.PopupManager.TellOfWay(Table, app.StringPack.Format(key, app.GameManager.NameOfTournament(Table.nTournamentNo)));
        }
    }
}
