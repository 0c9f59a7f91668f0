using Skivo.House.Accounts;
using Skivo.Protocol.Prizes;

namespace Skivo.House.Tournaments;

/// <summary>One who has entered a tournament.</summary>
public sealed class Entrant
{
    internal Entrant(EntryPurse purse, bool isDouble) => (Purse, IsDouble) = (purse, isDouble);

    public Account Player => Purse.Player;

    /// <summary>His stack after his last hand, with what he has bought since.</summary>
    public long Chips { get; internal set; }

    public bool IsDouble { get; }

    /// <summary>A double rebuy counts twice.</summary>
    public int Rebuys { get; internal set; }

    public bool HasAddOn { get; internal set; }

    /// <summary>0 while he plays.</summary>
    public int Place { get; internal set; }

    public bool IsOut => Place > 0;

    /// <summary>Null until he has been paid one.</summary>
    public VLF_PrizeTable? Prize { get; internal set; }

    internal EntryPurse Purse { get; }

    /// <summary>The lobby has called him to his table.</summary>
    internal bool IsCalled { get; set; }
}
