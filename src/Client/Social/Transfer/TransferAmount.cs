using System.Globalization;

namespace Skivo.Client.Social.Transfer;

/// <summary>The amount that a player chooses to send, in whole units: what screens show as one dollar.</summary>
public sealed class TransferAmount
{
    public const long MIN_CHIP_TRANSFER = 10_000, MAX_CHIP_TRANSFER = 10_000_000;

    /// <summary>A unit, as servers count money.</summary>
    public const long NORMAL_UNIT = 1_000;

    /// <summary>A step of slider and keys, as servers count money.</summary>
    public const long MONEY_UNIT = 1_000_000;

    private const long Step = MONEY_UNIT / NORMAL_UNIT;

    /// <summary>Takes an amount as near as it is allowed: none, if the smallest transfer is more than the player has.</summary>
    public TransferAmount(long account, long units = MIN_CHIP_TRANSFER)
    {
        Most = Math.Clamp(account / NORMAL_UNIT, 0, MAX_CHIP_TRANSFER);
        Units = CanSend ? Math.Clamp(units, MIN_CHIP_TRANSFER, Most) : 0;
    }

    public long Units { get; private set; }

    public long Money => Units * NORMAL_UNIT;

    /// <summary>The most that the player may send.</summary>
    public long Most { get; }

    public bool CanSend => Most >= MIN_CHIP_TRANSFER;

    /// <summary>Where the amount lies between the smallest and the largest, from 0 to 1.</summary>
    public float Place => Units > MIN_CHIP_TRANSFER ? (float)(Units - MIN_CHIP_TRANSFER) / (Most - MIN_CHIP_TRANSFER) : 0;

    /// <summary>Takes the whole step at a place of the slider; only its right end gives all that the player may send.</summary>
    public void MoveTo(float place)
    {
        if (CanSend)
        {
            var steps = (Most - MIN_CHIP_TRANSFER) / Step;
            Units = place >= 1 ? Most : MIN_CHIP_TRANSFER + (Step * (long)(place * steps));
        }
    }

    public void Add() => Units = CanSend ? Math.Min(Units + Step, Most) : Units;

    public void Subtract() => Units = CanSend ? Math.Max(Units - Step, MIN_CHIP_TRANSFER) : Units;

    /// <summary>Takes a typed amount as near as it is allowed; what is no whole number changes nothing.</summary>
    public void Type(string text)
    {
        if (Read(text) is { } units)
        {
            Units = units >= Most ? Most : CanSend ? Math.Max(units, MIN_CHIP_TRANSFER) : 0;
        }
    }

    // The field shows an amount with its sign and separators, and an input method may write wide digits. More than the largest transfer is as good as that.
    private static long? Read(string text)
    {
        var (units, hasDigits) = (0L, false);
        foreach (var letter in text.Where(letter => !char.IsWhiteSpace(letter) && letter is not ('$' or ',')))
        {
            var digit = CharUnicodeInfo.GetDecimalDigitValue(letter);
            if (digit < 0)
            {
                return null;
            }

            (units, hasDigits) = (Math.Min((units * 10) + digit, MAX_CHIP_TRANSFER), true);
        }

        return hasDigits ? units : null;
    }
}
