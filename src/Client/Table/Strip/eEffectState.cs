namespace Skivo.Client.Table.Strip;

/// <summary>What a slot of the strip says about its hand.</summary>
public enum eEffectState
{
    EFFECT_NONE = 0,
    EFFECT_LOSE = 1,
    EFFECT_WIN = 2,
    EFFECT_FOLD = 3,
    EFFECT_START = 4,
    EFFECT_AWAY = 5,
    EFFECT_WAIT = 6,
    EFFECT_PUSH = 7,
}
