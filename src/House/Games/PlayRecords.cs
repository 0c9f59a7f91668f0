using Skivo.House.Accounts;
using Skivo.House.Games.Blackjack;
using Skivo.House.Games.OpenFace;
using Skivo.House.Rules;

namespace Skivo.House.Games;

/// <summary>The statistics of all players, as their accounts keep them. Those of the invented ones are made up when somebody asks.</summary>
/// <param name="kind">Tells records of the same games apart, such as those of tournaments and clubs.</param>
public sealed class PlayRecords(string kind = "")
{
    public PlayRecord Of(Account player, Game game, bool sixPlus = false) => player.Records.Read(NameOf(game, sixPlus), () => player.IsInvented
        ? PlayRecord.Invent(new Random(10 * player.Number + 2 * (int)game + (sixPlus ? 1 : 0)), player.Balance.Level)
        : PlayRecord.None);

    public void Add(Account player, Game game, bool sixPlus, long won, int foldedIn) =>
        player.Records.Write(NameOf(game, sixPlus), Of(player, game, sixPlus).Add(won, foldedIn));

    public BlackjackRecord BlackjackOf(Account player) => player.Records.Read(nameof(Blackjack), () =>
        player.IsInvented ? BlackjackRecord.Invent(new Random(player.Number), player.Balance.Level) : new BlackjackRecord(0, 0, 0));

    public void AddBlackjack(Account player, long gain, bool isBlackjack) =>
        player.Records.Write(nameof(Blackjack), BlackjackOf(player).Add(gain, isBlackjack));

    public OpenFaceRecord OpenFaceOf(Account player) => player.Records.Read(nameof(OpenFace), () =>
        player.IsInvented ? OpenFaceRecord.Invent(new Random(player.Number), player.Balance.Level) : new OpenFaceRecord(PlayRecord.None, 0, 0));

    public void AddOpenFace(Account player, long gain, bool earnsFantasyland, bool isFouled) =>
        player.Records.Write(nameof(OpenFace), OpenFaceOf(player).Add(gain, earnsFantasyland, isFouled));

    private string NameOf(Game game, bool sixPlus) => $"{kind}{game}{(sixPlus ? "SixPlus" : "")}";
}
