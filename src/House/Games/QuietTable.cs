/*
 * Keeps nothing but the list of who sits at a table without play: Come and Go change it under Gate
 * through Publish, which raises SeatsChanged while the lock is still held. Whatever concerns
 * visitors is refused or ignored.
 */
using Skivo.House.Accounts;
using Skivo.House.Net;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;

namespace Skivo.House.Games;

/// <summary>A table of a game that nobody deals yet: it stands in the lists, people come and go, but it takes no visitors.</summary>
internal sealed class QuietTable(TableSetup setup) : Table(setup)
{
    private readonly Random _random = setup.Random;

    public override bool IsUnwatched => true;

    public override bool Come(Account player, int seat, long chips)
    {
        lock (Gate)
        {
            // A negative seat leaves the choice among all free ones. With 0 and 2 of six taken, -1
            // gives 1, 3, 4 and 5, but 2 or 9 gives none, hence false.
            int[] free = [.. Enumerable.Range(0, Seats).Except(Sitters.Select(sitter => sitter.Seat)).Where(free => seat < 0 || seat == free)];
            if (free.Length == 0 || Sitters.Any(sitter => sitter.Player == player))
            {
                return false;
            }

            Publish([.. Sitters, new Sitter(free[_random.Next(free.Length)], player, chips)]);
            return true;
        }
    }

    public override void Go()
    {
        lock (Gate)
        {
            // Next(0) returns 0, an index that an empty list doesn't have.
            if (Sitters.Count > 0)
            {
                Publish(Sitters.Except([Sitters[_random.Next(Sitters.Count)]]));
            }
        }
    }

    public override void Tell(Account player, ZN_PK_HEADER message)
    {
    }

    public override void SendTo(Account player, Table other)
    {
    }

    /// <summary>
    /// Enter seats nobody, so no visitor has chips to carry over.
    /// </summary>
    internal override long Release(Connection connection) => 0;

    internal override void Enter(Entry entry) => entry.Connection.Send(Refusal.Of(VLDefineString.IDS_TABLE_ENTER_ERROR));

    internal override void Received(Connection connection, ZN_PK_HEADER message)
    {
    }

    internal override void Ended(Connection connection)
    {
    }
}
