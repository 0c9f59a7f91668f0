namespace Skivo.House.Rules;

/// <summary>What a seat can do or post, with the bits that stand for it on the wire.</summary>
[Flags]
public enum Buttons : uint
{
    None = 0,
    SmallBlind = 0x1,
    BigBlind = 0x2,
    Post = 0x4,
    Dead = 0x8,
    Check = 0x10,
    Bet = 0x20,
    Call = 0x40,
    Raise = 0x80,
    AllInCall = 0x100,
    AllInRaise = 0x200,
    Fold = 0x400,
    Pot = 0x1000,
    TwoThirdsPot = 0x2000,
    HalfPot = 0x4000,
    HighMultiple = 0x8000,
    MiddleMultiple = 0x10000,
    LowMultiple = 0x20000,
    Ante = 0x800000,
    RunItTwice = 0x4000000,
}
