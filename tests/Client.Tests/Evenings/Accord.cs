/*
 * Reads the same facts from the client's app and from the practice house, writes both as text and
 * reports the pairs that differ. Look covers the account, the club, tournaments, waiting lists and
 * missing tables, while LookAtTables covers seats, stacks, cards and turns at the open tables.
 * Nothing here waits, so the caller must choose a moment at which both sides are at rest.
 * LookAtTables remembers what has agreed and never forgets it, so one object serves for one
 * standstill.
 */
using Skivo.Client.Core;
using Skivo.Client.Core.Lists;
using Skivo.Client.Events.Clubs;
using Skivo.Client.Games;
using Skivo.Client.Lobby;
using Skivo.Client.Shell.Login;
using Skivo.Client.Table;
using Skivo.House;
using Skivo.House.Games;
using Skivo.Protocol;
using Skivo.Protocol.Lobby;
using HouseTable = Skivo.House.Games.Table;

namespace Skivo.Client.Tests.Evenings;

/// <summary>What a client believes beside what the house knows, at rest.</summary>
internal sealed class Accord(PracticeHouse house, TestPlayer player)
{
    /// <summary>
    /// In seconds. It counts only at tables where somebody is asked to act.
    /// </summary>
    private const double LeastTime = 5;

    /// <summary>
    /// Holds subjects, which contain the table and game number, so agreement at one table excuses
    /// nothing at another.
    /// </summary>
    private readonly HashSet<string> _agreed = [];

    /// <summary>
    /// Empty without an open game scene. There are then no table facts to compare, rather than an
    /// error.
    /// </summary>
    private BaseGame[] Open => player.App.SceneManager.goOpenScene?.Get<GameSceneManager>()?.listEnterRoom.Values.ToArray() ?? [];

    private IEnumerable<HouseTable> Floor => house.Floor.Of(Family.Velora).Concat(house.Floor.Of(Family.Quarmel));

    /// <summary>What differs now of what he owns, and where he is expected.</summary>
    public IReadOnlyList<string> Look() => [.. Facts().Where(fact => fact.Client != fact.House).Select(Tell)];

    /// <summary>Nobody's time is about to run out at his tables.</summary>
    public bool HasTime => Open.Select(Held).OfType<HouseTable>().Select(table => table.SightOf(player.Account)).All(table => table.Asked.Length == 0 || table.SecondsLeft > LeastTime);

    /// <summary>What differs now at his tables, which stand still. His own time may run out there: what has agreed once needn't do so again.</summary>
    public IReadOnlyList<string> LookAtTables()
    {
        // Read once into an array, because the iterator would otherwise read both sides anew for
        // the second pass.
        var facts = Tables().ToArray();
        // If the turn agrees at the first look and his time then runs out, the second look finds a
        // difference but leaves it out.
        _agreed.UnionWith(facts.Where(fact => fact.Client == fact.House).Select(fact => fact.Subject));
        return [.. facts.Where(fact => !_agreed.Contains(fact.Subject)).Select(Tell)];
    }

    private static string Tell((string Subject, string Client, string House) fact) => $"{fact.Subject}: {fact.Client}, in the house {fact.House}";

    private IEnumerable<(string Subject, string Client, string House)> Facts()
    {
        var (app, account) = (player.App, player.Account);
        if (app.Stage.Root.GetBelow<LoginScene>() != null || app.DataHelper.Find<MS_DBLoginInfo4>() is not { } me)
        {
            // Who isn't logged in believes nothing.
            yield break;
        }

        var balance = account.Balance;
        // Both parts must match, not just their sum: 900 + 100 differs from 1000 + 0.
        yield return ("money", $"{me.n64TotalAccount} + {me.n64TotalPlayMoney}", $"{balance.Chips} + {balance.InPlay}");
        yield return ("gems, tickets", $"{me.n64Diamond}, {me.wTicketCount}", $"{balance.Diamonds}, {account.Tickets.Count}");
        yield return ("level, rake-back", $"{me.bUserLevel}, {me.n64RakeBack}", $"{balance.Level}, {balance.RakeBack}");
        // The house has no such count, so the expected value is fixed: at rest no loading
        // indicator may be left.
        yield return ("indicator", $"{app.PopupManager.LoadingCount}", "0");

        // A club's money is asked for whenever it is to be seen.
        if (app.PopupManager.GetPopup<ClubLobbyUI>() != null && app.DataHelper.Find<DmClubMoney>()?.Find(app.GameManager.ClubState.JoinedClubID) is { } money)
        {
            var held = house.Floor.Clubs.Of(app.GameManager.ClubState.JoinedClubID, account);
            yield return ("club's money", $"{money.n64ClubTotalAccount} + {money.n64ClubInplayMoney}", $"{held.Money} + {held.InPlay}");
        }

        foreach (var tournament in house.Tournaments.All)
        {
            // A tournament that the client's list doesn't hold gives no fact, so its absence isn't
            // reported.
            if (app.DataHelper.Find<TournamentList>()?.mlist.GetValueOrDefault(tournament.Number) is { } row)
            {
                yield return ($"registration {tournament.Number}", $"{row.info.bParticipated != 0}", $"{tournament.Entrants.Any(entrant => entrant.Player == account)}");
            }
        }

        yield return ("waiting lists", Numbers(app.LobbyManager.listWaitInfo.Select(entry => (int)entry.wTableNo)),
            Numbers(house.Floor.Of(Family.Velora).Where(table => table.Queue.Contains(account)).Select(table => (int)table.Number)));
        // Takes the tables where the house has him seated and removes those open in the client.
        // With seats at 5 and 9 and only 5 open, "9" is left against the expected empty text. A
        // table he merely watches is no difference.
        yield return ("tables with my seat that are not open",
            Numbers(Floor.Where(table => table.HasSeated(account)).Select(NumberOf).Except(Open.Where(table => !table.IsTournament).Select(table => table.TableNo))), "");
    }

    private IEnumerable<(string Subject, string Client, string House)> Tables()
    {
        foreach (var table in Open)
        {
            // An open table without a counterpart in the house is passed over.
            if (Held(table) is not { } held)
            {
                continue;
            }

            var (subject, seen, real) = ($"table {table.TableNo} of game {table.SINo}", SeenTable.Read(table), held.SightOf(player.Account));
            // Without a seat the house side is -1, and the client must say the same.
            yield return ($"my seat at {subject}", $"{table.bMySeat}", $"{held.Sitters.FirstOrDefault(sitter => sitter.Player == player.Account)?.Seat ?? -1}");
            yield return ($"stacks at {subject}", string.Join(' ', seen.Stacks), string.Join(' ', real.Stacks));
            yield return ($"cards at {subject}", Cards(seen), Cards(real));
            yield return ($"turn at {subject}", Numbers(seen.Asked), Numbers(real.Asked));
        }
    }

    /// <summary>
    /// For a tournament TableNo is looked up as the tournament's number, and the player's present
    /// table there is taken.
    /// </summary>
    private HouseTable? Held(BaseGame table) => table.IsTournament
        ? house.Tournaments.Find(table.TableNo)?.TableOf(player.Account)
        : Floor.FirstOrDefault(other => NumberOf(other) == table.TableNo);

    /// <summary>
    /// The house numbers tables within a family, while the client shifts Quarmel numbers. Without
    /// the shift the two couldn't be matched.
    /// </summary>
    private static int NumberOf(HouseTable table) => table.Number + (table.Family == Family.Quarmel ? Define.CHAGE_QM_ROOM_NUM : 0);

    private static string Numbers(IEnumerable<int> numbers) => string.Join(' ', numbers.Order());

    /// <summary>
    /// Zeros are dropped but an empty hand keeps its place, so hands of 5 6 and nothing with 7 in
    /// the middle read "5 6 |  | 7". A hand shown at the wrong seat therefore differs.
    /// </summary>
    private static string Cards(TableSight table) => string.Join(" | ", table.Cards.Append(table.Middle).Select(cards => string.Join(' ', cards.Where(card => card != 0))));
}
