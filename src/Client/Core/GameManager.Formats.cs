using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using Skivo.Cards;
using Skivo.Client.Art;
using Skivo.Client.Core.Formats;
using Skivo.Client.Core.Lists;
using static Skivo.Client.Core.stOPTION_DATA;

namespace Skivo.Client.Core;

/// <summary>Money, cards, names and times as the screens show them; the rules themselves are in Formats.</summary>
public sealed partial class GameManager
{
    /// <summary>An amount in the service's own format, which has blanks before the number. Players read <see cref="ToLabelMoney(long, Define.eMoneyType, int)"/>.</summary>
    public string ToStringMoney(long lMoney, Define.eMoneyType eTypeMoney, bool isDollor) =>
        MoneyText.Format(lMoney, eTypeMoney == Define.eMoneyType.MONEY_QM ? QM_GameMoneyBalance : VL_GameMoneyBalance, eTypeMoney, isDollor);

    /// <summary>An amount as every label and message shows it: "$2,000".</summary>
    /// <param name="lMoney">The amount as servers count it.</param>
    /// <param name="eTypeMoney">The kind of money.</param>
    /// <param name="iServerID">The table that it lies on, if any: chips of tournaments and clubs are no dollars.</param>
    public string ToLabelMoney(long lMoney, Define.eMoneyType eTypeMoney = Define.eMoneyType.MONEY_NONE, int iServerID = -1) =>
        ToLabelMoney(lMoney, eTypeMoney, iServerID < 0 || FindBaseGameInfo(iServerID).eTableOption == Define.eTableOption.BASIC);

    /// <summary>The same, with the sign or without it.</summary>
    [SuppressMessage("ApiDesign", "RS0030", Justification = "The one place that takes the blanks out.")]
    public string ToLabelMoney(long lMoney, Define.eMoneyType eTypeMoney, bool isDollor) =>
        ToStringMoney(lMoney, eTypeMoney, isDollor).Replace(" ", "", StringComparison.Ordinal);

    /// <summary>The name of a tournament as far as it is known.</summary>
    public string NameOfTournament(int number) =>
        App.DataHelper.Find<TournamentList>()?.Find(number)?.strName is { Length: > 0 } name ? ToStringTournament(name) : App.StringPack.GetString("STRING_STATIC_TOURNAMENT");

    /// <summary>A tournament's name with its amounts written out.</summary>
    public string ToStringTournament(string name)
    {
        if (!MoneyText.TryFillAmounts(name, amount => ToLabelMoney(amount, Define.eMoneyType.MONEY_TOURNA), out var filled))
        {
            App.Log.Error("Error ToStringTournamentName '|' ");
        }

        return filled;
    }

    public string GetChipSpriteNameFromTableOption(int chip, int iServerID) =>
        FindBaseGameInfo(iServerID).eTableOption == Define.eTableOption.CLUB ? "chip_club" : "chip_" + chip.ToString(CultureInfo.InvariantCulture);

    public string GetCardNumber(int card) => CardText.GetCardNumber(card);

    public string GetCardFileName(int card, bool b4ColorDeck) => CardText.GetCardFileName(card, b4ColorDeck);

    public string GetCardNameToString(int card) => CardText.GetCardNameToString(card);

    public (string Number, string Pattern) GetCardNumberAndPatternImgName(int card) =>
        CardText.GetCardNumberAndPatternImgName(card, GetOption(eGameOption.GAME_OPTION_4COLORDECK));

    /// <summary>The name of a hand from its rank bit.</summary>
    public string GetStringJokbo(uint hand, int kind) => Text(TextKeys.OfHand(hand, kind));

    public string ToStringTime(double seconds) => Numbers.ToStringTime(seconds);

    /// <summary>A place: "1st" in English, else the number.</summary>
    public string GetOrdinalSuffix(int place) => App.GlobalDefine.eLanguage == E_LANGUAGE.eLanguage_Eng
        ? Numbers.ToEnglishPlace(place)
        : place.ToString(CultureInfo.InvariantCulture);

    /// <summary>The letter of a level's grade in picture names.</summary>
    public string getUserGrade(int level) => Grade.Of(level)?.Letter ?? "";

    /// <summary>A level's grade: its English word as an id, or its name on the screen.</summary>
    public string getUserGradeToString(int level, bool isID) => isID ? Grade.Of(level)?.Word ?? "" : Text(Grade.Of(level)?.Key);

    public string ToStringChannel(byte step) => Text(TextKeys.OfChannel(step));

    public string GetGameString(int kind) => Text(TextKeys.OfNewGame(kind));

    public string ToStringGameKind(int kind) => Text(TextKeys.OfGame(kind));

    /// <summary>A short mark for the servers in use, shown behind the version.</summary>
    public string SimpleServerKindName() => App.NetworkManager.eServerKind switch
    {
        E_SERVER.DEVELOPER => "T",
        E_SERVER.QA => "Q",
        E_SERVER.REAL => "R",
        E_SERVER.PUKAR_DEV => "Tq",
        E_SERVER.OLMO_DEV => "Tz",
        _ => "",
    };

    public int GetEmoticonIndex(string text) => Emoticons.GetEmoticonIndex(text);

    public string? GetEmoticonMsg(int index) => Emoticons.GetEmoticonMsg(index);

    public long GetStepSlider(long lMin, long lMax, long lStep, float f)
    {
        if (lMax < lMin)
        {
            App.Log.Error(string.Create(CultureInfo.InvariantCulture, $"GameManager::GetStepSlider lMin:{lMin} lMax:{lMax} lStep:{lStep} f:{f}"));
        }

        return BetAmounts.GetStepSlider(lMin, lMax, lStep, f);
    }

    public int GetNear(long l1, long l2, long lValue) => BetAmounts.GetNear(l1, l2, lValue);

    public long GetDefaultBuyin(long lSeedMoney, int kind) => BetAmounts.GetDefaultBuyin(lSeedMoney, kind);

    public int GetBlackJackCardScore(int card) => BlackJackScore.GetBlackJackCardScore(card);

    public string GetBlackJackScore(ReadOnlySpan<byte> cards, bool isCutScore) => BlackJackScore.GetBlackJackScore(cards, isCutScore);

    public int GetBlackJackScoreToInt(ReadOnlySpan<byte> cards, bool isCutScore) => BlackJackScore.GetBlackJackScoreToInt(cards, isCutScore);

    /// <summary>Picks what belongs to the layout of a table with so many seats.</summary>
    public T GetPosTargetObject<T>(int seats, T five, T six, T nine) => seats switch
    {
        5 => five,
        6 => six,
        _ => nine,
    };

    /// <summary>The place at the bottom of the table, where the player sees himself.</summary>
    public int GetUserCenterIdx(int seats) => GetPosTargetObject(seats, 2, 3, 4);

    /// <summary>The first board card that is dealt again when a hand is run twice from that state on.</summary>
    public int GetBoardCardIdx_RunitTwice(uint state) => state switch
    {
        8 => 3,
        16 => 4,
        32 => 5,
        _ => 0,
    };

    public string MD5Hash(string text) => Numbers.MD5Hash(text);

    /// <summary>The picture of a country's flag, from its two letters.</summary>
    public string GetFlag(string country) =>
        "nation_" + (country.Length < 2 ? 0 : Flags.NumberOf(country[..2])).ToString(CultureInfo.InvariantCulture);

    private string Text(string? key) => key == null ? "" : App.StringPack.GetString(key);
}
