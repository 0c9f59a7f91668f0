namespace Skivo.Protocol.Blackjack;

public static class VLDefineMBJ
{
    public const int MD_BJ_HI_VERSION = 1, MD_BJ_LO_VERSION = 0;

    /// <summary>Boxes of a table, cards and hands of a box, decks in the shoe.</summary>
    public const int BJ_MAX_SEAT = 3, BJ_MAX_CARD_LIST = 11, BJ_MAX_SPLIT_COUNT = 2, BJ_CARD_DECK = 6;

    /// <summary>Commands, offered and taken.</summary>
    public const uint MD_BTN_NONE = 0, MD_BTN_HIT = 1, MD_BTN_STAND = 2, MD_BTN_DOUBLE = 4, MD_BTN_SPLIT = 8,
        MD_BTN_INSURANCE = 16, MD_BTN_EVENMONEY = 32, MD_BTN_SKIP = 64, MD_BTN_SURRENDER = 128;

    /// <summary>Table states.</summary>
    public const uint BJ_STATE_NONE = 0, BJ_STATE_BET = 1, BJ_STATE_DEAL = 2, BJ_STATE_INSURANCE = 4,
        BJ_STATE_COMMAND = 8, BJ_STATE_END = 16, BJ_STATE_TRANSFER = 1024;

    public const uint BJG_STATE_PLAYING = BJ_STATE_DEAL | BJ_STATE_INSURANCE | BJ_STATE_COMMAND;

    /// <summary>Bet buttons.</summary>
    public const uint BJ_BTN_MIN_BET = 1, BJ_BTN_REBET = 2, BJ_BTN_DOUBLE_REBET = 4, BJ_BTN_MAX_BET = 8,
        BJ_BTN_BET = 16;
}
