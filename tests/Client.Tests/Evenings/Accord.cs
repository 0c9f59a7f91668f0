using Skivo.Client.Core;
using Skivo.Client.Core.Lists;
using Skivo.Client.Games;
using Skivo.Client.Table;
using Skivo.House;
using Skivo.Protocol;
using HouseTable = Skivo.House.Games.Table;

namespace Skivo.Client.Tests.Evenings;

/// <summary>What a client believes beside what the house knows, at rest.</summary>
internal sealed class Accord(PracticeHouse house, TestPlayer player)
{
    private readonly HashSet<string> _agreed = [];

    /// <summary>What differs now. Tables play on, and the house tells of their chips between hands: it is enough if they have agreed once.</summary>
    public IReadOnlyList<string> Look()
    {
        var items = Facts().Select(fact => (fact.Subject, fact.Client, fact.House, Counts: true))
            .Concat(Tables().Select(table => (table.Subject, table.Client, table.House, Counts: !_agreed.Contains(table.Subject)))).ToArray();
        _agreed.UnionWith(items.Where(item => item.Client == item.House).Select(item => item.Subject));
        return [.. items.Where(item => item.Counts && item.Client != item.House).Select(item => $"{item.Subject}: {item.Client}, in the house {item.House}")];
    }

    private BaseGame[] Open => player.App.SceneManager.goOpenScene?.Get<GameSceneManager>()?.listEnterRoom.Values.ToArray() ?? [];

    private IEnumerable<(string Subject, string Client, string House)> Facts()
    {
        var (app, account) = (player.App, player.Account);
        yield return ("money", $"{app.GlobalData.GetTotalAccount(-1)} + {app.GlobalData.GetPlayMoney(-1)}", $"{account.Balance.Chips} + {account.Balance.InPlay}");
        yield return ("indicator", $"{app.PopupManager.LoadingCount}", "0");
        foreach (var tournament in house.Tournaments.All)
        {
            if (app.DataHelper.Find<TournamentList>()?.mlist.GetValueOrDefault(tournament.Number) is { } row)
            {
                yield return ($"registration {tournament.Number}", $"{row.info.bParticipated != 0}", $"{tournament.Entrants.Any(entrant => entrant.Player == account)}");
            }
        }

        int[] shown = [.. Open.Where(table => !table.IsTournament).Select(table => table.TableNo)];
        int[] taken = [.. house.Floor.Of(Family.Velora).Concat(house.Floor.Of(Family.Quarmel))
            .Where(table => table.Sitters.Any(sitter => sitter.Player == account)).Select(NumberOf)];
        yield return ("tables with my seat that are not open", string.Join(' ', taken.Except(shown)), "");
    }

    private IEnumerable<(string Subject, string Client, string House)> Tables()
    {
        foreach (var table in Open)
        {
            var held = table.IsTournament
                ? house.Tournaments.All.FirstOrDefault(tournament => tournament.Number == table.TableNo)?.TableOf(player.Account)
                : house.Floor.Of(Family.Velora).Concat(house.Floor.Of(Family.Quarmel)).FirstOrDefault(other => NumberOf(other) == table.TableNo);
            if (held != null)
            {
                yield return ($"seats at table {table.TableNo} of game {table.SINo}", Seats(table), Seats(held));
            }
        }
    }

    private static int NumberOf(HouseTable table) => table.Number + (table.Family == Family.Quarmel ? Define.CHAGE_QM_ROOM_NUM : 0);

    // The own seat has a star.
    private static string Seats(BaseGame table) => string.Join(' ', ((SeatedGame)table).Players.Boxes.Take(table.SeatCount)
        .Select((box, seat) => box.lUserMoney > 0 ? $"{seat}{(seat == table.bMySeat ? "*" : "")}:{box.lUserMoney}" : "").Where(text => text.Length > 0));

    private string Seats(HouseTable table) => string.Join(' ', table.Sitters.OrderBy(sitter => sitter.Seat).Where(sitter => sitter.Chips > 0)
        .Select(sitter => $"{sitter.Seat}{(sitter.Player == player.Account ? "*" : "")}:{sitter.Chips / table.Stakes.Unit}"));
}
