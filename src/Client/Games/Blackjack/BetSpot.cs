using Skivo.Platform.Scene;

namespace Skivo.Client.Games.Blackjack;

/// <summary>
/// The place of one bet, a hand's or the insurance. It knows the amount also where no chips are drawn, as for a hand that was bust
/// before the player came: then there is nothing to move.
/// </summary>
public sealed class BetSpot : FeltPiece
{
    private BlackJackChip? _chip;

    /// <summary>What has been bet here in this round.</summary>
    public long Money { get; private set; }

    public bool IsDoubled { get; private set; }

    private BlackJackBox Box => field ??= Object.GetAbove<BlackJackBox>()!;

    /// <summary>Takes over a bet of a snapshot.</summary>
    public void Preset(long money, bool isDoubled = false, bool hasChips = true)
    {
        (Money, IsDoubled) = (money, isDoubled);
        if (hasChips)
        {
            Create_Chip().SetBettingChip(money, isDoubled);
        }
    }

    /// <summary>A bet comes from the player, in the place of one that lies here.</summary>
    public void Bet(long money)
    {
        (Money, IsDoubled) = (money, false);
        Create_Chip().Action_Betting(money, Box.Player);
    }

    public void Double(long added)
    {
        (Money, IsDoubled) = (Money + added, true);
        _chip?.Action_Double(Money, Box.Player);
    }

    public void Return() => Release()?.Action_Win(Box.Player);

    public void Lose() => Release()?.Action_Lose(Box.Dealer);

    public void Surrender() => Release()?.Action_Surrender(Box.Player, Box.Dealer, Box.Middle);

    /// <summary>The dealer adds what is missing to the payout; when nothing is, the bet stays where it lies.</summary>
    public void Pay(long payout)
    {
        if (payout > Money)
        {
            var hasRoom = !Box.IsSplit && this != Box.Insurance;
            Release()?.DealerAction_WinMoney(payout - Money, Box.Dealer, Box.Player, hasRoom ? Box.Middle : null);
        }
    }

    /// <summary>All chips are gone at once, also those on their way.</summary>
    public void Clear()
    {
        (Money, IsDoubled, _chip) = (0, false, null);
        foreach (var stack in Object.Children.ToArray())
        {
            stack.DestroyNow();
        }
    }

    private BlackJackChip Create_Chip()
    {
        Release()?.Object.DestroyNow();
        return _chip = Stage.Instantiate<BlackJackChip>("BlackJackChip", Object);
    }

    private BlackJackChip? Release()
    {
        (var chip, _chip) = (_chip, null);
        return chip;
    }
}
