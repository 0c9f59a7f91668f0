using System.Text;
using Skivo.House.Accounts;
using Skivo.Protocol.Lobby;

namespace Skivo.House.Clubs;

/// <summary>A club of players. Its tables are in no list of the lobby. Only the <see cref="ClubBook"/> changes it, under its lock.</summary>
/// <param name="emblem">The name of a stock emblem, or the address that a player has given.</param>
/// <param name="password">What its private table asks for.</param>
internal sealed class Club(int number, string name, string emblem, string words, Account founder, DateOnly since, string password)
{
    public int Number => number;

    public string Name => name;

    public string Emblem => emblem;

    public Account Founder => founder;

    public DateOnly Since => since;

    public string Password => password;

    public bool IsActive { get; init; } = true;

    /// <summary>Whether applications are accepted.</summary>
    public bool Accepts { get; init; } = true;

    /// <summary>The notice as the founder wrote it, and as strangers read it.</summary>
    public string Words => words;

    /// <summary>No message lets the founder tell the password, so the notice does. Where his words leave no room for it there is no private table.</summary>
    public bool TellsPassword => Encoding.UTF8.GetByteCount(WordsAndPassword) < VLDefineMC.MD_MAX_CLUB_NOTICE;

    public Dictionary<Account, Membership> People { get; } = new() { [founder] = new(Standing.Member, Grade.Founder) };

    public IEnumerable<Account> Members => People.Where(entry => entry.Value.Standing == Standing.Member).Select(entry => entry.Key);

    /// <summary>Opened when the first member looks.</summary>
    public IReadOnlyList<ClubTable> Tables { get; set; } = [];

    private string WordsAndPassword => $"{words} The password of the {ClubTable.PrivateName} is {password}.".TrimStart();

    public string NoticeFor(Account player) => Admits(player) && TellsPassword ? WordsAndPassword : words;

    public Standing StandingOf(Account player) => People.GetValueOrDefault(player)?.Standing ?? Standing.None;

    public bool Admits(Account player) => IsActive && StandingOf(player) == Standing.Member;
}
