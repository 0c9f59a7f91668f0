using Skivo.Client.Core.Records;
using Skivo.Client.Web;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Lobby.Players;

/// <summary>
/// Players of one kind, asked for page by page: first the service tells their numbers, then who they are. A list outlives the page
/// that shows it, and an answer fills only the list that has asked. Without an address the device knows the numbers.
/// </summary>
public sealed class PlayerList(App app, WebApiManager.eWebReqAddressType? address = null)
{
    private const int PageSize = 20;

    private int _pages;
    private bool _isWhole;

    /// <summary>A question has ended: the list has changed, or the question has failed.</summary>
    public event Action<PlayerList, WebFailure?>? Answered;

    /// <summary>Who has come so far.</summary>
    public List<stAPI_BUDDY_INFO> Players { get; } = [];

    public bool IsAsking { get; private set; }

    /// <summary>Asks for one page after the other, so that whoever is missing is not among these players.</summary>
    public bool AsksForAll { get; init; }

    /// <summary>Asks for the next page, if there may be one. A page that has failed is asked for again.</summary>
    public void AskForMore()
    {
        if (_isWhole || IsAsking || app.DataHelper.Find<MS_DBLoginInfo4>() is not { } me)
        {
            return;
        }

        IsAsking = true;
        if (address is { } kind)
        {
            app.WebApiManager.Ask(this, kind, $"userUSN={me.nUserNo}&userLoginToken={me.szLoginToken}&pageNo={_pages + 1}&pageSize={PageSize}")
                .Replacing(this).Then(answer => Describe([.. answer["BUDDY_RETURN"].Select(player => player["m_lusn"].Int)]), End);
        }
        else
        {
            Describe(app.RecentPlayers.Numbers);
        }
    }

    /// <summary>Asks for the first page again. The players known so far stay until it has come.</summary>
    public void Renew()
    {
        Drop();
        AskForMore();
    }

    /// <summary>Asks again while pages are missing: the service's list has got longer or shorter, and they begin elsewhere.</summary>
    public void RenewUnlessWhole()
    {
        if (!_isWhole)
        {
            Renew();
        }
    }

    public void Clear()
    {
        Drop();
        Players.Clear();
    }

    private void Drop()
    {
        app.WebApiManager.Drop(this, this);
        (_pages, _isWhole, IsAsking) = (0, false, false);
    }

    private void Describe(IReadOnlyList<int> numbers)
    {
        if (numbers.Count == 0)
        {
            Add([], isLast: true);
            return;
        }

        app.BuddyManager.AskAbout(this, numbers).Replacing(this)
            .Then(answer => Add(stAPI_BUDDY_INFO.ReadList(answer), isLast: address == null || numbers.Count < PageSize), End);
    }

    // Whoever comes or goes meanwhile moves the pages: a player may be on two of them. A page without anybody new ends the list.
    private void Add(List<stAPI_BUDDY_INFO> page, bool isLast)
    {
        if (_pages++ == 0)
        {
            Players.Clear();
        }

        var known = Players.Count;
        Players.RemoveAll(player => page.Exists(newer => newer.iUsn == player.iUsn));
        Players.AddRange(page.DistinctBy(player => player.iUsn));
        _isWhole = isLast || Players.Count == known;
        End(null);
    }

    private void End(WebFailure? failure)
    {
        IsAsking = false;
        if (AsksForAll && failure == null)
        {
            AskForMore();
        }

        Answered?.Invoke(this, failure);
    }
}
