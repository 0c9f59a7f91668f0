using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;

namespace Skivo.House.Accounts;

/// <summary>One player: somebody who signed up, or one of those whom the house invented.</summary>
public sealed class Account
{
    private readonly Lock _gate = new();
    private readonly Action<Account> _moneyChanged;
    private readonly TimeProvider _clock;
    private byte[] _token = [];

    internal Account(int number, string id, string nickname, Balance balance, TimeProvider clock, Action<Account> moneyChanged)
    {
        (Number, Id, Nickname, Balance) = (number, id, nickname, balance);
        (_clock, _moneyChanged) = (clock, moneyChanged);
        Avatar = Avatar.All[number % 4];
        Avatars.Add(Avatar.Number);
    }

    public int Number { get; }

    /// <summary>
    /// What the servers of the second family call him. Both count their players by themselves: there, his number in the first
    /// one belongs to somebody else.
    /// </summary>
    public int QuarmelNumber => QuarmelNumberOf(Number);

    /// <summary>What the player logs in with; invented players have none.</summary>
    public string Id { get; }

    public bool IsInvented => Id.Length == 0;

    public string Nickname { get; internal set; }

    public string Email { get; internal set; } = "";

    public bool IsEmailConfirmed { get; internal set; }

    public Avatar Avatar { get; set; }

    /// <summary>Who the player says he is at the social network; 0 for nobody.</summary>
    public long NetworkId { get; internal set; }

    /// <summary>Whose picture he has fetched from there; 0 for none.</summary>
    public long NetworkPicture { get; internal set; }

    public bool IsProfileOpen { get; set; } = true;

    public bool TakesMessages { get; set; } = true;

    /// <summary>Set by the lobby when the player comes and goes.</summary>
    public bool IsOnline { get; set; }

    /// <summary>The kind of game at whose table the player sits; 0 in the lobby.</summary>
    public int GameKind { get; set; }

    /// <summary>When set, every login with the right password ends with this code.</summary>
    public LoginResult? Refusal { get; set; }

    public Balance Balance { get; private set; }

    public SharedSet<int> Friends { get; } = new();

    /// <summary>The chips that he has sent to other players, and they to him.</summary>
    public SharedSet<Transfer> Transfers { get; } = new();

    public SharedSet<int> BlockedChat { get; } = new();

    public SharedSet<int> BlockedEmoticons { get; } = new();

    /// <summary>Numbers of the avatars that the player owns.</summary>
    public SharedSet<int> Avatars { get; } = new();

    public SharedSet<Message> Messages { get; } = new();

    public SharedSet<Gift> Gifts { get; } = new();

    public SharedSet<Ticket> Tickets { get; } = new();

    /// <summary>The tickets of tournaments in which he is not out yet.</summary>
    internal SharedSet<Ticket> TicketsInPlay { get; } = new();

    public SharedSet<SportsBet> Bets { get; } = new();

    /// <summary>What the player bought in the store, by order number.</summary>
    public ConcurrentDictionary<string, string> Purchases { get; } = new();

    /// <summary>When the player last reached a level, until he buys what is offered for it.</summary>
    public DateTimeOffset? NewLevelAt { get; internal set; }

    public InvitationCard Invitations { get; } = new();

    public AttendanceCard Attendance { get; } = new();

    /// <summary>The free refills that he has had on the last day on which he had one.</summary>
    internal RefillTally Refills { get; set; } = new(default, 0);

    public WheelTurns Wheel { get; } = new();

    /// <summary>How he has done at the games.</summary>
    public Notebook Records { get; } = new();

    /// <summary>The best hand by kind of game, in the client's own form.</summary>
    public ConcurrentDictionary<int, string> BestHands { get; } = new();

    /// <summary>Leads from each family's number to that of the other.</summary>
    internal static int QuarmelNumberOf(int number) => number ^ 1;

    /// <summary>Adds to what the player owns. False, and nothing happens, when there is not enough of something.</summary>
    public bool Change(long chips = 0, long inPlay = 0, long diamonds = 0, long points = 0, long rakeBack = 0)
    {
        lock (_gate)
        {
            var now = Balance;
            var next = checked(new Balance(now.Sequence + 1, now.Chips + chips, now.InPlay + inPlay,
                now.Diamonds + diamonds, now.Points + points, now.RakeBack + rakeBack));
            if (!next.IsPossible)
            {
                return false;
            }

            Balance = next;
            if (points > 0 && next.Level > now.Level)
            {
                NewLevelAt = _clock.GetUtcNow();
            }
        }

        _moneyChanged(this);
        return true;
    }

    /// <summary>A new token; the one of an earlier login is worth nothing from now on.</summary>
    internal string NewToken()
    {
        var token = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(16));
        _token = Encoding.ASCII.GetBytes(token);
        return token;
    }

    /// <summary>Some clients cut the token to 32 characters, which is its whole length here.</summary>
    public bool HasToken(string token) =>
        _token.Length > 0 && CryptographicOperations.FixedTimeEquals(_token, Encoding.UTF8.GetBytes(token));

    internal Password? Password { get; set; }
}
