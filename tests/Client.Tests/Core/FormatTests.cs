/*
 * Pins down how values become the texts, picture names and numbers that the player sees: money,
 * cards, times, places, grades, flags, bets and blackjack totals. Nearly all of it goes through
 * the GameManager of a KnownClient, and some results depend on the client's state, such as a
 * table's option, the language or the four-colour deck. Tests that change such state don't disturb
 * others, as xUnit makes a new instance, and so a new client, for each case.
 */
using Skivo.Client.Core;
using Skivo.Client.Core.Formats;
using static Skivo.Client.Core.Define.eMoneyType;

namespace Skivo.Client.Tests.Core;

public sealed class FormatTests : IDisposable
{
    private readonly KnownClient _client = new();

    private GameManager Manager => _client.App.GameManager;

    /// <summary>
    /// Amounts are in thousandths, and decimals are cut, not rounded: 12_345 gives 12.34. The cut
    /// goes downwards, so -12_345 gives -12.35. From 1_000_000, which is 1,000, the decimals
    /// vanish. Tournament money is not divided, and 15 of MONEY_QM is shown as 150.
    /// </summary>
    [Theory]
    [InlineData(12_345, MONEY_NONE, true, "$  12.34")]
    [InlineData(12_345, MONEY_NONE, false, " 12.34")]
    [InlineData(70, MONEY_NONE, true, "$  0.07")]
    [InlineData(500, MONEY_NONE, true, "$  0.5")]
    [InlineData(999_999, MONEY_NONE, true, "$  999.99")]
    [InlineData(1_000_000, MONEY_NONE, true, "$  1,000")]
    [InlineData(1_234_567, MONEY_NONE, true, "$  1,234")]
    [InlineData(-12_345, MONEY_NONE, true, "$  -12.35")]
    [InlineData(1_500, MONEY_TOURNA, true, "1,500")]
    [InlineData(long.MaxValue, MONEY_NONE, true, "$  9,223,372,036,854,775")]
    [InlineData(15, MONEY_QM, true, "$  150")]
    public void Money_is_cut_to_thousands(long amount, Define.eMoneyType kind, bool isDollar, string expected) =>
        Assert.Equal(expected, Manager.ToStringMoney(amount, kind, isDollar));

    [Fact]
    public void Chips_of_club_tables_are_no_dollars()
    {
        // The option belongs to server 3 alone: -1 still gives dollars, and server 4 keeps the
        // chip picture by number.
        Manager.FindBaseGameInfo(3).eTableOption = Define.eTableOption.CLUB;

        Assert.Equal("12.34", Manager.ToLabelMoney(12_345, MONEY_NONE, iServerID: 3));
        Assert.Equal("$12.34", Manager.ToLabelMoney(12_345, MONEY_NONE, iServerID: -1));
        Assert.Equal("chip_club", Manager.GetChipSpriteNameFromTableOption(7, 3));
        Assert.Equal("chip_7", Manager.GetChipSpriteNameFromTableOption(7, 4));
    }

    /// <summary>
    /// Bars disappear in pairs and only around a number; empty pairs, words and a single bar stay
    /// as they are.
    /// </summary>
    [Theory]
    [InlineData("Sunday |1000000| Special", "Sunday 1,000,000 Special")]
    [InlineData("|500| and |2500|", "500 and 2,500")]
    [InlineData("empty ||, word |big| and |10|", "empty ||, word |big| and 10")]
    [InlineData("|100| then | alone", "100 then | alone")]
    [InlineData("plain", "plain")]
    public void Amounts_in_tournament_names_are_written_out(string name, string expected) =>
        Assert.Equal(expected, Manager.ToStringTournament(name));

    /// <summary>
    /// Counting from 1, thirteen cards make a suit: 23 is 22 / 13 = 1, hearts, with remainder 9,
    /// the ten. The four-colour deck has other pictures for clubs and diamonds, while hearts and
    /// spades keep theirs. Numbers outside the deck, such as 0 and 128, give the back.
    /// </summary>
    [Theory]
    [InlineData(1, "ca", "4color_ca", "[0c571e]♣A[-]")]
    [InlineData(23, "h10", "h10", "[a60d0d]♥10[-]")]
    [InlineData(27, "da", "4color_da", "[134085]♦A[-]")]
    [InlineData(52, "sk", "sk", "[121212]♠K[-]")]
    [InlineData(0, "card_back", "card_back", "card_back")]
    [InlineData(128, "card_back", "card_back", "card_back")]
    public void Cards_have_names(int card, string picture, string fourColors, string text)
    {
        Assert.Equal(picture, Manager.GetCardFileName(card, b4ColorDeck: false));
        Assert.Equal(fourColors, Manager.GetCardFileName(card, b4ColorDeck: true));
        Assert.Equal(text, Manager.GetCardNameToString(card));
    }

    [Fact]
    public void The_four_colour_deck_changes_the_small_suits()
    {
        // Card 38 is the queen of diamonds: 37 / 13 = 2, remainder 11. The option is looked up at
        // the call, so the same card changes its colour and pattern at once.
        Assert.Equal(("[a60d0d]Q[-]", "cardback_dia"), Manager.GetCardNumberAndPatternImgName(38));
        Manager.SetOption(stOPTION_DATA.eGameOption.GAME_OPTION_4COLORDECK);
        Assert.Equal(("[2964AE]Q[-]", "cardback_dia_b"), Manager.GetCardNumberAndPatternImgName(38));
    }

    /// <summary>
    /// The value 0 has a name for kind 6 but none for 1 and 101. 0xFFFF has none even for kind 6.
    /// </summary>
    [Theory]
    [InlineData(0u, 6, "STRING_PKHAND_TOP")]
    [InlineData(0u, 1, null)]
    [InlineData(0u, 101, null)]
    [InlineData(512u, 1, "STRING_PKHAND_FOURCARD")]
    [InlineData(0xFFFFu, 6, null)]
    [InlineData(3u, 1, "STRING_PKHAND_TOP")]
    public void Hands_have_names(uint hand, int kind, string? key) => Assert.Equal(key, TextKeys.OfHand(hand, kind));

    /// <summary>
    /// Minutes run on past 59, as in 3_725 = 62 * 60 + 5, and fractions of a second are dropped.
    /// The sign has to be written separately, since -15 seconds have 0 minutes, which can't carry
    /// it.
    /// </summary>
    [Theory]
    [InlineData(125.7, "02:05")]
    [InlineData(3_725, "62:05")]
    [InlineData(-75, "-01:15")]
    [InlineData(-15, "-00:15")]
    public void Times_are_minutes_and_seconds(double seconds, string expected) => Assert.Equal(expected, Manager.ToStringTime(seconds));

    /// <summary>
    /// The last two digits go before the last one: 111 and 1013 take "th" although they end in 1
    /// and 3. In Japanese the bare number is expected, hence the two letters cut off.
    /// </summary>
    [Theory]
    [InlineData(1, "1st")]
    [InlineData(2, "2nd")]
    [InlineData(3, "3rd")]
    [InlineData(4, "4th")]
    [InlineData(11, "11th")]
    [InlineData(22, "22nd")]
    [InlineData(111, "111th")]
    [InlineData(112, "112th")]
    [InlineData(1013, "1013th")]
    public void Places_have_endings_in_English(int place, string expected)
    {
        Assert.Equal(expected, Manager.GetOrdinalSuffix(place));
        _client.App.GlobalDefine.eLanguage = E_LANGUAGE.eLanguage_JP;
        Assert.Equal(expected[..^2], Manager.GetOrdinalSuffix(place));
    }

    [Theory]
    [InlineData(0, "", "")]
    [InlineData(10, "i", "iron")]
    [InlineData(11, "b", "bronze")]
    [InlineData(50, "p", "platinum")]
    [InlineData(99, "d", "dia")]
    public void Levels_have_grades(int level, string letter, string word)
    {
        Assert.Equal(letter, Manager.getUserGrade(level));
        Assert.Equal(word, Manager.getUserGradeToString(level, isID: true));
    }

    /// <summary>
    /// The first two letters decide, so KRX counts as KR. Unknown or shorter codes get nation_0.
    /// </summary>
    [Theory]
    [InlineData("KR", "nation_1")]
    [InlineData("KRX", "nation_1")]
    [InlineData("RE", "nation_76")]
    [InlineData("??", "nation_0")]
    [InlineData("K", "nation_0")]
    public void Countries_have_flags(string country, string picture) => Assert.Equal(picture, Manager.GetFlag(country));

    /// <summary>
    /// The whole text must be the emoticon; with more words around it, it is ordinary chat and
    /// gives -1.
    /// </summary>
    [Theory]
    [InlineData("(hi!)", 0)]
    [InlineData("(sad!)", 15)]
    [InlineData("(hi!) all", -1)]
    [InlineData("", -1)]
    public void Emoticons_travel_as_texts(string text, int index) => Assert.Equal(index, Manager.GetEmoticonIndex(text));

    /// <summary>
    /// The bet is the minimum plus the share of the range, cut down to a step: 0.75 gives 100 + 675
    /// = 775, then 750. A step of 0 must not divide and leaves the amount as it is. A position
    /// beyond 1 gives 0.
    /// </summary>
    [Theory]
    [InlineData(0f, 50, 100)]
    [InlineData(0.5f, 50, 550)]
    [InlineData(0.75f, 50, 750)]
    [InlineData(0.8f, 50, 800)]
    [InlineData(0.5f, 0, 550)]
    [InlineData(1f, 50, 1_000)]
    [InlineData(1.1f, 50, 0)]
    public void A_slider_steps_through_bets(float position, long step, long expected) =>
        Assert.Equal(expected, Manager.GetStepSlider(100, 1_000, step, position));

    [Fact]
    public void A_slider_without_a_range_offers_nothing() => Assert.Equal(0, Manager.GetStepSlider(1_000, 100, 50, 0.5f));

    /// <summary>
    /// Up to 250_000 the factor for kind 1 is 100, and just above it 200; for kind 7 it is 80
    /// there, as 250_001 * 80 = 20_000_080.
    /// </summary>
    [Theory]
    [InlineData(250_000, 1, 25_000_000)]
    [InlineData(250_001, 1, 50_000_200)]
    [InlineData(250_001, 7, 20_000_080)]
    public void The_buy_in_follows_the_blind(long seed, int kind, long expected) => Assert.Equal(expected, Manager.GetDefaultBuyin(seed, kind));

    /// <summary>
    /// One ace at most counts 11: two aces make 2 or 12. Both totals are shown while the higher one
    /// stays within 21, but a higher total of exactly 21 stands alone. The cut score keeps the
    /// higher one, and the plain number is the lower one where two are shown. Cards of 0 add
    /// nothing.
    /// </summary>
    [Theory]
    [InlineData(new byte[] { 1, 6 }, "7/17", "17", 7, 17)]
    [InlineData(new byte[] { 1, 13 }, "21", "21", 21, 21)]
    [InlineData(new byte[] { 1, 6, 10 }, "17", "17", 17, 17)]
    [InlineData(new byte[] { 1, 14 }, "2/12", "12", 2, 12)]
    [InlineData(new byte[] { 10, 13, 0, 0 }, "20", "20", 20, 20)]
    public void Blackjack_totals_count_aces_both_ways(byte[] cards, string shown, string cut, int number, int cutNumber)
    {
        Assert.Equal(shown, Manager.GetBlackJackScore(cards, isCutScore: false));
        Assert.Equal(cut, Manager.GetBlackJackScore(cards, isCutScore: true));
        Assert.Equal(number, Manager.GetBlackJackScoreToInt(cards, isCutScore: false));
        Assert.Equal(cutNumber, Manager.GetBlackJackScoreToInt(cards, isCutScore: true));
    }

    public void Dispose() => _client.Dispose();
}
