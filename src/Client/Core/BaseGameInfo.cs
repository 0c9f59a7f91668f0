namespace Skivo.Client.Core;

/// <summary>What is known about the table of a server id, whether or not it has been joined yet.</summary>
public sealed class BaseGameInfo
{
    private const int NoClub = -1;

    private Define.eTableOption _eTableOption;
    private int _ClubID = NoClub;

    public int ServerID { get; set; } = -1;

    public long lTournamentRebuyMoney { get; set; }

    public long lTournamentRebuyChips { get; set; }

    public long lTournamentAddonMoney { get; set; }

    public long lTournamentAddonChips { get; set; }

    public bool isTounaFinalTable { get; set; }

    /// <summary>The player is all-in in the tournament.</summary>
    public bool isTounaAllinUser { get; set; }

    public long lClubAnte { get; set; }

    public long lClubTableNo { get; set; }

    /// <summary>The table's kind. A club table has a club, number 0 while it is unknown.</summary>
    public Define.eTableOption eTableOption
    {
        get => _eTableOption;
        set
        {
            _eTableOption = value;
            if (value == Define.eTableOption.CLUB && _ClubID < 0)
            {
                _ClubID = 0;
            }
        }
    }

    /// <summary>The club of a club table, -1 for none. A table of a club stays a club table until its kind is set.</summary>
    public int ClubID
    {
        get => _ClubID;
        set
        {
            if (_ClubID >= 0)
            {
                _eTableOption = Define.eTableOption.CLUB;
            }

            _ClubID = value;
        }
    }

    public bool IsClub => _ClubID >= 0 || _eTableOption == Define.eTableOption.CLUB;

    /// <summary>Starts afresh for another table.</summary>
    public void Init()
    {
        ServerID = -1;
        lTournamentRebuyMoney = lTournamentRebuyChips = lTournamentAddonMoney = lTournamentAddonChips = 0;
        isTounaFinalTable = isTounaAllinUser = false;
        lClubAnte = lClubTableNo = 0;
        _eTableOption = Define.eTableOption.BASIC;
        _ClubID = NoClub;
    }
}
