/*
 * Tells the games apart; rules that name none play Holdem.
 */
namespace Skivo.House.Rules;

public enum Game
{
    Holdem,
    Omaha,
    Stud,
}
