/*
 * Checks how the amount of a transfer is kept within what the account allows, whether it comes
 * from the slider, the keys or typing. Accounts are in thousandths of the units that are chosen.
 * The least is 10,000 units, the most is 10,000,000 or what the account holds, and an account
 * below the least gives 0.
 */
using Skivo.Client.Social.Transfer;

namespace Skivo.Client.Tests.Social;

public sealed class TransferAmountTests
{
    private const long Most = 10_000_000;

    /// <summary>
    /// 20,000,999 is cut to 20,000 units; 9,999,999 is cut to 9,999, one short of the least, so
    /// nothing can be chosen.
    /// </summary>
    [Theory]
    [InlineData(25_000_000_000, Most, 10_000)]
    [InlineData(20_000_999, 20_000, 10_000)]
    [InlineData(10_000_000, 10_000, 10_000)]
    [InlineData(9_999_999, 9_999, 0)]
    [InlineData(0, 0, 0)]
    public void It_begins_with_the_smallest_transfer_that_the_account_can_bear(long account, long most, long units)
    {
        var amount = new TransferAmount(account);
        Assert.Equal((most, units, units * 1_000, 0f), (amount.Most, amount.Units, amount.Money, amount.Place));
    }

    /// <summary>
    /// With 12,345 units there are two whole steps above 10,000: 0.5 × 2 = 1 gives 11,000, while
    /// 0.49 and 0.999 are cut to 0 and 1 step. Place 1 gives the odd rest too.
    /// </summary>
    [Theory]
    [InlineData(12_345_000, 0.49f, 10_000)]
    [InlineData(12_345_000, 0.5f, 11_000)]
    [InlineData(12_345_000, 0.999f, 11_000)]
    [InlineData(12_345_000, 1f, 12_345)]
    [InlineData(12_345_678_000, 0.5f, 5_005_000)]
    [InlineData(12_345_678_000, 1f, Most)]
    [InlineData(10_000_000, 0.7f, 10_000)]
    [InlineData(9_999_999, 1f, 0)]
    public void The_slider_gives_whole_thousands_and_everything_at_its_end(long account, float place, long units)
    {
        var amount = new TransferAmount(account);
        amount.MoveTo(place);
        Assert.Equal(units, amount.Units);
    }

    [Fact]
    public void The_keys_go_by_thousands_and_stop_at_both_ends()
    {
        var amount = new TransferAmount(12_345_000);
        Assert.Equal([11_000, 12_000, 12_345, 12_345], Enumerable.Range(0, 4).Select(_ => Press(amount.Add)));
        Assert.Equal(1, amount.Place);
        // Subtracting does not go back to round thousands: 12,345 gives 11,345.
        Assert.Equal([11_345, 10_345, 10_000, 10_000], Enumerable.Range(0, 4).Select(_ => Press(amount.Subtract)));

        var poor = new TransferAmount(9_999_999);
        poor.Add();
        poor.Subtract();
        Assert.Equal(0, poor.Units);

        long Press(Action key)
        {
            key();
            return amount.Units;
        }
    }

    [Theory]
    [InlineData("15000", 15_000)]
    [InlineData("$15,001", 15_001)]
    [InlineData(" $ 15 001 ", 15_001)]
    [InlineData("１５０００", 15_000)]
    [InlineData("5000", 10_000)]
    [InlineData("0", 10_000)]
    [InlineData("30000", 20_000)]
    [InlineData("99999999999999999999999999", 20_000)]
    [InlineData("", 12_000)]
    [InlineData("$", 12_000)]
    [InlineData("all", 12_000)]
    [InlineData("-15000", 12_000)]
    [InlineData("15000.5", 12_000)]
    public void A_typed_amount_is_taken_as_near_as_it_is_allowed(string typed, long units)
    {
        var amount = new TransferAmount(20_000_000);
        // 12,000 is neither the least nor the most, so it shows that an unreadable text has
        // changed nothing.
        amount.Type("12000");
        amount.Type(typed);
        Assert.Equal(units, amount.Units);
    }
}
