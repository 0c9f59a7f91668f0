namespace Skivo.House.Rules;

/// <summary>Whose answer a hand waits for.</summary>
public enum HandWait
{
    Start,
    OpenCards,
    Turn,
    Insurance,
    Declarations,
    Over,
}
