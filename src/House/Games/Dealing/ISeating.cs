using Skivo.House.Accounts;
using Skivo.House.Net;
using Skivo.Protocol;

namespace Skivo.House.Games.Dealing;

/// <summary>Decides who sits at a table, and with what: a <see cref="RingGame"/>, or a tournament. It is called under the table's lock.</summary>
internal interface ISeating
{
    /// <summary>Nothing speaks against the next hand.</summary>
    bool AllowsHand { get; }

    /// <summary>Hands are dealt also while nobody looks.</summary>
    bool PlaysUnwatched => false;

    /// <summary>One who has no seat here has come, and has not seen the table yet.</summary>
    void Admit(Entry entry)
    {
    }

    /// <summary>Somebody has come, and has seen the table.</summary>
    void Welcome(Entry entry);

    /// <summary>Gets all that visitors send.</summary>
    void Hear(Connection connection, Account player, ZN_PK_HEADER message);

    /// <summary>His connection has ended without a goodbye.</summary>
    void Lose(Place place)
    {
    }

    /// <inheritdoc cref="Table.Come"/>
    bool Come(Account player, int seat, long chips) => false;

    /// <inheritdoc cref="Table.Go"/>
    void Go()
    {
    }

    /// <summary>He leaves of his own accord.</summary>
    void StandUp(Place place);

    /// <summary>Does what had to wait for the end of the hand.</summary>
    void BetweenHands();
}
