using System.Globalization;
using Skivo.House.Accounts;
using Skivo.House.Games;
using Skivo.Protocol.GameCommon;
using CreateCode = Skivo.Protocol.Lobby.LMSC_CreateClubRes.eCode;
using JoinCode = Skivo.Protocol.Lobby.LMSC_JoinClubRes.eCode;

namespace Skivo.House.Clubs;

/// <summary>All clubs, and who belongs to which. Whoever reads or changes them holds the book open.</summary>
internal sealed class ClubBook
{
    private const int FirstFounded = 20400, FirstMembers = 35;

    /// <summary>No message lets a founder answer an application, so the house does after this time.</summary>
    private static readonly TimeSpan Deliberation = TimeSpan.FromSeconds(5);

    private readonly List<Club> _clubs = [];
    private readonly HashSet<Account> _known = [];
    private readonly Lock _gate = new();
    private readonly Account[] _invented;
    private readonly Floor _floor;
    private readonly TimeProvider _clock;
    private readonly Random _random;

    public ClubBook(AccountBook accounts, Floor floor, TimeProvider clock, Random random)
    {
        (_invented, _floor, _clock, _random) = ([.. accounts.Invented], floor, clock, random);
        foreach (var (plan, founder) in InventedClubs.All.Zip(_invented))
        {
            Add(new Club(plan.Number, plan.Name, plan.Emblem, plan.Words, founder, plan.Since, NewPassword()) { IsActive = plan.IsActive, Accepts = plan.Accepts }, plan.Members);
        }
    }

    /// <summary>Opens the book for a player's request, until the result is disposed. What has become due by then is entered first.</summary>
    public Lock.Scope OpenFor(Account player)
    {
        lock (_gate)
        {
            Welcome(player);
            Decide();
        }

        return _gate.EnterScope();
    }

    public Club? Find(int number) => _clubs.Find(club => club.Number == number);

    public Club? Find(string name) => _clubs.Find(club => club.Name.Equals(name, StringComparison.OrdinalIgnoreCase));

    /// <summary>The clubs that the player belongs to or has applied to.</summary>
    public IEnumerable<Club> Of(Account player) => _clubs.Where(club => club.People.ContainsKey(player));

    /// <summary>The club's tables, for a player who may sit at them; none for anybody else.</summary>
    public IReadOnlyList<ClubTable> TablesFor(Account player, Club? club) => club?.Admits(player) != true ? []
        : club.Tables.Count > 0 ? club.Tables
        : club.Tables = ClubTable.OpenAll(_floor, club);

    /// <summary>The code with which a table turns a player away; none for one who may come, as anybody may to a table of no club. Opens the book itself.</summary>
    public uint RefusalAt(Table table, Account player, string password)
    {
        if (table.Club == 0)
        {
            return VLDefineString.IDS_NONE;
        }

        using var open = OpenFor(player);
        var club = Find(table.Club);
        return club?.Admits(player) != true ? VLDefineString.IDS_TABLE_ENTER_ERROR
            : club.Tables.Any(own => own.Table == table && own.IsPrivate) && password != club.Password && !table.HasSeated(player) ? VLDefineString.IDS_TABLE_ENTER_PW_ERROR
            : VLDefineString.IDS_NONE;
    }

    public JoinCode Apply(Account player, int number)
    {
        if (Find(number) is not { } club)
        {
            return JoinCode.ER_CLUB_NOT_EXISTS;
        }

        if (club.StandingOf(player) is Standing.Member or Standing.Applicant)
        {
            return JoinCode.ER_MEMBER_NOT_EXISTS_1;
        }

        club.People[player] = new(Standing.Applicant, Decision: _clock.GetUtcNow() + Deliberation);
        return JoinCode.ER_NO;
    }

    /// <summary>A member goes, or an applicant thinks better of it.</summary>
    public JoinCode Leave(Account player, int number)
    {
        if (Find(number) is not { } club || club.Founder == player || club.StandingOf(player) is Standing.None or Standing.Rejected)
        {
            return JoinCode.ER_MEMBER_NOT_EXISTS_2;
        }

        club.People.Remove(player);
        return JoinCode.ER_NO;
    }

    public void ForgetRejection(Account player, int number)
    {
        if (Find(number) is { } club && club.StandingOf(player) == Standing.Rejected)
        {
            club.People.Remove(player);
        }
    }

    public CreateCode Found(Account player, string name, string emblem, string words)
    {
        var code = name.Length is < 4 or > 12 || !name.All(char.IsAsciiLetterOrDigit) || !player.IsEmailConfirmed ? CreateCode.ER_DB
            : _clubs.Exists(club => club.Founder == player) ? CreateCode.ER_ONLY_ONE_CREATE
            : Find(name) != null ? CreateCode.ER_CLUB_NAME_EXISTS
            : CreateCode.ER_NO;
        if (code == CreateCode.ER_NO)
        {
            var number = Math.Max(FirstFounded, _clubs[^1].Number + 1);
            Add(new Club(number, name, emblem, words, player, DateOnly.FromDateTime(_clock.GetUtcNow().UtcDateTime), NewPassword()), 1 + FirstMembers);
            _floor.Clubs.Welcome(number, player);
        }

        return code;
    }

    private string NewPassword() => _random.Next(1_000, 10_000).ToString(CultureInfo.InvariantCulture);

    /// <summary>Invented players join until the club has so many members.</summary>
    private void Add(Club club, int members)
    {
        while (club.People.Count < members)
        {
            club.People.TryAdd(_invented[_random.Next(_invented.Length)], new(Standing.Member));
        }

        _clubs.Add(club);
    }

    private void Enter(Club club, Account player, Membership membership)
    {
        club.People[player] = membership;
        if (membership.Standing == Standing.Member)
        {
            _floor.Clubs.Welcome(club.Number, player);
        }
    }

    private void Welcome(Account player)
    {
        if (!_known.Add(player))
        {
            return;
        }

        foreach (var (plan, club) in InventedClubs.All.Zip(_clubs).Where(pair => pair.First.Newcomer != null))
        {
            Enter(club, player, plan.Newcomer!);
        }
    }

    private void Decide()
    {
        var now = _clock.GetUtcNow();
        foreach (var club in _clubs)
        {
            foreach (var (player, _) in club.People.Where(entry => entry.Value.Standing == Standing.Applicant && entry.Value.Decision <= now).ToList())
            {
                Enter(club, player, new(club.Accepts ? Standing.Member : Standing.Rejected));
            }
        }
    }
}
