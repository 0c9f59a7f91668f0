using Skivo.Protocol.GameCommon;

namespace Skivo.House.Games.Dealing;

/// <summary>The points and the rake-back that every hand of a ring game brings, the levels that they lead to, and the bonus for a new one.</summary>
internal sealed class Experience(TableSetup setup, Places places)
{
    /// <summary>What a hand adds to the rake-back: a twentieth of the big blind, in whole chips as screens show them, from 1 to 100.</summary>
    private long RakeBack => 1_000 * Math.Clamp(setup.Stakes.BigBlind * setup.Stakes.Unit / 20_000, 1, 100);

    /// <param name="players">Who played the hand.</param>
    /// <param name="newMessage">Makes an empty message of the game's own class.</param>
    public void Reward(IEnumerable<Place> players, Func<ResultUsersBody> newMessage)
    {
        var bonuses = new long[setup.Seats];
        foreach (var place in setup.Stakes.IsTournament ? [] : players)
        {
            bonuses[place.Seat] = Reward(place);
        }

        var (levels, rates) = (places.BySeat(place => place.Level, default), places.BySeat(place => places.View(place).WinningRate, default));
        places.TellEach(own =>
        {
            var message = newMessage();
            levels.CopyTo(message.bChangedLevel, 0);
            rates.CopyTo(message.bRingWinningRate, 0);
            message.n64LevelUpBonusMoney = own < 0 ? 0 : bonuses[own];
            return message;
        });
    }

    /// <summary>For a game whose messages tell of no levels.</summary>
    public void GiveRakeBack(Place place)
    {
        if (!place.IsBot && setup.Club == 0)
        {
            place.Player.Change(rakeBack: RakeBack);
        }
    }

    /// <summary>Returns the bonus, in the table's unit.</summary>
    private long Reward(Place place)
    {
        if (place.IsBot)
        {
            // Bots have no account to grow, but now and then somebody at the table should rise.
            if (setup.Random.Next(400) == 0)
            {
                place.Level++;
            }

            return 0;
        }

        if (setup.Club != 0)
        {
            // What is played in a club leaves the player's own account alone.
            return 0;
        }

        place.Player.Change(points: 100 + Math.Min(10_000, setup.Stakes.BigBlind / 1_000), rakeBack: RakeBack);
        var level = (byte)place.Player.Balance.Level;
        var bonus = level > place.Level ? 10_000L * level / setup.Stakes.Unit : 0;
        if (bonus > 0)
        {
            place.Player.Change(chips: bonus * setup.Stakes.Unit);
        }

        place.Level = level;
        return bonus;
    }
}
