/*
 * Plays one scripted hand of stud between an invented player and the one who joins, then checks
 * what the recorded messages told. Both tests go through PlayAsync, which fixes the deck and the
 * other player's moves before the join and returns a mirror after one finished hand. The stack of
 * the other player is the only thing in which their hands differ.
 */
using Skivo.Cards;
using Skivo.House.Rules;
using Skivo.Protocol;
using Skivo.Protocol.GameCommon;
using Skivo.Protocol.Stud;
using static Skivo.Protocol.GameCommon.VLDefine;

namespace Skivo.House.Tests.Games;

public sealed class StudTableTests : TableTest
{
    // My cards, those of a player whose kings open every street, and then street by street.
    private const string Deck = "2c 3d 4h As Ah Ks 2d Kd 2h Qh 7c 9h 2s 9d";

    [Fact]
    public async Task Before_the_showdown_I_learn_only_the_open_cards_of_another()
    {
        var mirror = await PlayAsync(stack: 0);
        var told = mirror.Seen.TakeWhile(message => message is not MPSC_SC_Choice7GuInfo).SelectMany(CardsIn).Where(card => CardDefine.IS_VALID_CX_CARD_INDEX(card));
        // Of the other player's seven cards As, Ah and 9d must be missing: the first two and the
        // last stay hidden, while Ks, Kd, Qh and 9h lie open. Distinct is needed because a card
        // may be told in more than one message.
        Assert.Equal(CardText.Parse("2c 3d 4h 2d 2h 7c 2s Ks Kd Qh 9h").Order(), told.Distinct().Order());
        Assert.DoesNotContain(mirror.Seen, message => message is MPSC_TimeBankUseInfo or MPSC_TimeBankUseReq);

        // Index 0 is the ante message itself, so index 1 demands that the pots follow directly,
        // with nothing in between.
        var afterAntes = mirror.Seen.SkipWhile(message => message is not MPSC_SC_AnteInfo).ElementAt(1);
        Assert.Equal([4_000, 0, 0, 0, 0], Assert.IsType<MPSC_SC_ChipTableInfo>(afterAntes).n64CurPot);
    }

    [Fact]
    public async Task My_hands_are_named_street_by_street_also_when_all_chips_are_in()
    {
        var mirror = await PlayAsync(stack: 2_000);
        Assert.Equal(
            [
                (HandCategory.HighCard, HandCategory.HighCard), (HandCategory.OnePair, HandCategory.OnePair), (HandCategory.ThreeOfAKind, HandCategory.ThreeOfAKind),
                (HandCategory.ThreeOfAKind, HandCategory.OnePair), (HandCategory.FourOfAKind, HandCategory.OnePair),
            ],
            mirror.Seen.OfType<MPSC_SC_CardHandInfo>().Where(hand => hand.rCardHand.bEnableLo == 1)
                .Select(hand => ((HandCategory)hand.rCardHand.dwPKHandHi, (HandCategory)hand.rCardHand.dwPKHandLo)));
    }

    /// <summary>
    /// A message type that carries cards needs an arm here, or its cards are left out of the
    /// comparison.
    /// </summary>
    private static IEnumerable<byte> CardsIn(ZN_PK_HEADER message) => message switch
    {
        MPSC_SC_PCard3Info first => first.bCard.Cast<byte>(),
        MPSC_SC_PCard1Info next => next.bCard,
        MPSC_SC_Choice3GuRes chosen => chosen.bCard,
        MPSC_SC_Choice3GuInfo open => open.bCard,
        MPSC_SC_PCardInfo shown => shown.rPCard.bCard,
        _ => [],
    };

    /// <param name="stack">Of the other player, 0 for the usual one.</param>
    private async Task<TableMirror> PlayAsync(long stack)
    {
        var table = Open(MD_CLIENTTYPE_SC_HL, 5, 1_000);
        table.Come(House.Accounts.Invented.First(), 2, stack > 0 ? stack : table.Stakes.UsualBuyIn);
        table.Script.Deal(CardText.Parse(Deck));
        // One check for each of the five betting rounds, from the third card to the seventh.
        for (var street = 0; street < 5; street++)
        {
            table.Script.Then(2, Buttons.Check);
        }

        var (_, mirror) = await JoinAsync(table, SignUp("player"), MD_APST_SITDOWN | MD_APST_BUYIN, 0);
        await mirror.HandsAsync(1);
        return mirror;
    }
}
