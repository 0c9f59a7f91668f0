using System.Collections.Concurrent;
using Skivo.Client.Core;
using Skivo.Client.Events.Clubs;
using Skivo.Client.Tests.Holdem;
using Skivo.Platform.Scene;
using Skivo.Platform.Widgets;
using Skivo.Protocol;
using Skivo.Protocol.Lobby;

namespace Skivo.Client.Tests.Clubs;

/// <summary>A newcomer on the page of his clubs.</summary>
public abstract class ClubTest : HoldemTest
{
    protected const int NightHarbor = 10231, TallPines = 15063;
    protected const Piece Whole = Piece.First | Piece.Last;

    private readonly ConcurrentQueue<ZN_PK_HEADER> _asked = new();
    private readonly ConcurrentDictionary<Type, ZN_PK_HEADER[]> _answers = new();

    /// <summary>The names on the cards, in their order.</summary>
    protected string[] Cards => [.. App.Stage.Root.AllBelow<ClubListItem>().Select(card => Read("lblClubName", card.Object))];

    protected string[] Rows => [.. App.Stage.Root.AllBelow<ClubTableListItem>().Select(row => Read("lblTableName", row.Object))];

    protected ClubLobbyUI? ClubLobby => App.PopupManager.GetPopup<ClubLobbyUI>();

    public override async ValueTask InitializeAsync()
    {
        await base.InitializeAsync();
        FrameTime = 0.05;
        House.VeloraLobby.Line.Answer = request =>
        {
            _asked.Enqueue(request);
            return _answers.TryRemove(request.GetType(), out var answers) ? answers : null;
        };
        await OpenPageAsync(Me);
    }

    protected static async Task OpenPageAsync(TestPlayer player)
    {
        await player.ClickAsync("btnClubPage");
        await player.SeeAsync("NightHarbor");
    }

    protected static string Read(string label, SceneObject within) => within.FindAnywhere(label)!.Get<Label>()!.Text;

    protected static MS_ClubInfo Club(int number, string name, byte grade = 4, byte standing = 1, byte state = 1) =>
        new() { nID = number, osClubName = name, bMemberGrade = grade, bMemberStatus = standing, bClubStatus = state };

    /// <summary>An amount of a club's chips, which have no sign.</summary>
    protected string Chips(long amount) => App.GameManager.ToLabelMoney(amount, Define.eMoneyType.MONEY_NONE, isDollor: false);

    /// <summary>The next request of this kind gets these answers in place of the house's, or none at all.</summary>
    protected void Answer<TRequest>(params ZN_PK_HEADER[] answers) => _answers[typeof(TRequest)] = answers;

    protected T[] Asked<T>() => [.. _asked.OfType<T>()];

    protected T Widget<T>(string name)
        where T : Widget => Find(name)!.Get<T>()!;

    /// <summary>Until nothing is waited for any more.</summary>
    protected Task RestAsync() => UntilAsync(() => App.PopupManager.LoadingCount == 0, "the end of the indicator");

    /// <summary>Clicks something on the card of a club.</summary>
    protected async Task ClickCardAsync(string club, string key = "btn_Club")
    {
        await UntilAsync(() => Cards.Contains(club), club);
        var target = App.Stage.Root.AllBelow<ClubListItem>().First(card => Read("lblClubName", card.Object) == club).Object.FindAnywhere(key)!;
        await UntilAsync(() => App.Stage.Input.CanClick(target.Get<Button>()!), $"{key} of {club}");
        Screen.Point(target);
        App.Stage.Input.PressPointer();
        App.Stage.Input.ReleasePointer();
    }

    protected async Task ClickTableAsync(string name)
    {
        await UntilAsync(() => Rows.Contains(name), name);
        var row = App.Stage.Root.AllBelow<ClubTableListItem>().First(row => Read("lblTableName", row.Object) == name).Object;
        await ClickAsync(row.Name);
    }

    protected async Task OpenClubAsync(string club)
    {
        await ClickCardAsync(club);
        await UntilAsync(() => ClubLobby != null, "the club's lobby");
    }

    /// <summary>Leaves the page and comes again, which fetches the list anew.</summary>
    protected async Task ComeAgainAsync()
    {
        await ClickAsync("btn_Back");
        await ClickAsync("btnClubPage");
        await RestAsync();
    }

    /// <summary>Waits for a text, and answers its box if it is no toast.</summary>
    protected async Task ToldAsync(string key, params object[] values)
    {
        var text = App.StringPack.Format(key, values);
        await UntilAsync(() => Texts.Any(shown => shown.Trim() == text.Trim()), $"\"{text}\"");
        if (Find("labelText") != null)
        {
            await ClickAsync("_btnOk");
        }

        await RestAsync();
    }

    /// <summary>Presses a key once for each code and once for an answer that never comes: each time the player is told, and the key works again.</summary>
    protected async Task RefuseAsync<TRequest>(Func<Task> press, Func<byte, ZN_PK_HEADER> answer, params (byte Code, string Key)[] refusals)
    {
        Answer<TRequest>();
        var asked = Asked<TRequest>().Length;
        await press();
        await RestAsync();
        foreach (var (code, key) in refusals.Append(((byte)77, "STRING_COMMON_ERRORCODE")))
        {
            Answer<TRequest>(answer(code));
            await press();
            await UntilAsync(() => App.PopupManager.LoadingCount == 0, $"the end of the indicator after code {code}", limit: 1);
            await ToldAsync(key, code);
        }

        Assert.Equal(asked + refusals.Length + 2, Asked<TRequest>().Length);
    }
}
