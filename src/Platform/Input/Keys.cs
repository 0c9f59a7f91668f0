namespace Skivo.Platform.Input;

/// <summary>The keys that mean more than the letter they type.</summary>
public enum Key
{
    None,
    Enter,
    Escape,
    Tab,
    Backspace,
    Delete,
    Left,
    Right,
    Up,
    Down,
    Home,
    End,
    PageUp,
    PageDown,
    Space,
    Comma,
    Minus,
    Plus,
    F11,
    A,
    B,
    C,
    D,
    E,
    F,
    G,
    H,
    I,
    J,
    K,
    L,
    M,
    N,
    O,
    P,
    Q,
    R,
    S,
    T,
    U,
    V,
    W,
    X,
    Y,
    Z,
    D0,
    D1,
    D2,
    D3,
    D4,
    D5,
    D6,
    D7,
    D8,
    D9,
}

/// <summary>A key going down.</summary>
/// <param name="Key">Which key.</param>
/// <param name="Shift">Shift is held.</param>
/// <param name="Command">The key for shortcuts is held: Ctrl, or Command on a Mac.</param>
/// <param name="Alt">Alt is held.</param>
/// <param name="IsRepeat">The key is being held down.</param>
public readonly record struct KeyPress(Key Key, bool Shift = false, bool Command = false, bool Alt = false, bool IsRepeat = false);
