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

    /// <summary>The founder's words and, since no message lets him tell it, the password.</summary>
    public string Notice { get; } = WithEnd(words, $"The password of the {ClubTable.PrivateName} is {password}.");

    public Dictionary<Account, Membership> People { get; } = new() { [founder] = new(Standing.Member, Grade.Founder) };

    public IEnumerable<Account> Members => People.Where(entry => entry.Value.Standing == Standing.Member).Select(entry => entry.Key);

    /// <summary>Opened when the first member looks.</summary>
    public IReadOnlyList<ClubTable> Tables { get; set; } = [];

    public Standing StandingOf(Account player) => People.GetValueOrDefault(player)?.Standing ?? Standing.None;

    public bool Admits(Account player) => IsActive && StandingOf(player) == Standing.Member;

    // Words that leave no room for the end lose their last letters.
    private static string WithEnd(string words, string end)
    {
        var room = VLDefineMC.MD_MAX_CLUB_NOTICE - 2 - end.Length;
        return $"{string.Concat(words.EnumerateRunes().TakeWhile(letter => (room -= letter.Utf8SequenceLength) >= 0))} {end}".TrimStart();
    }
}
