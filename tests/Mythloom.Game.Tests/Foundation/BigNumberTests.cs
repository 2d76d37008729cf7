/*
 * Pins down how damage, money and powers of ten are shortened to text.
 */
namespace Mythloom.Tests.Foundation;

public class BigNumberTests
{
    /// <summary>
    /// Digits are cut, not rounded: 9999999 stays 9999K. Only fractions below one grow, to 1 or -1,
    /// so that a small hit isn't shown as 0.
    /// </summary>
    [Theory]
    [InlineData(0, "0")]
    [InlineData(.3f, "1")]
    [InlineData(-.3f, "-1")]
    [InlineData(-2500, "-2500")]
    [InlineData(9999, "9999")]
    [InlineData(12345.6f, "12K")]
    [InlineData(9999999, "9999K")]
    [InlineData(10000000, "10M")]
    [InlineData(1.5e12f, "1500B")]
    public void Damage_is_told_in_four_digits(float value, string text) => Assert.Equal(text, BigNumberVisualizer.Convert(value));

    [Theory]
    [InlineData(999999, "999999")]
    [InlineData(-5000000, "-5000000")]
    [InlineData(1000000, "1000K")]
    [InlineData(12345678, "12M")]
    [InlineData(int.MaxValue, "2147M")]
    public void Money_is_exact_up_to_a_million(int value, string text) => Assert.Equal(text, BigNumberVisualizer.ConvertCurrency(value));

    /// <summary>
    /// Names change every three powers. From 255 to 258 dc is followed by de, so dd is skipped.
    /// </summary>
    [Theory]
    [InlineData(12, "-12T")]
    [InlineData(255, "-12dc")]
    [InlineData(258, "-12de")]
    [InlineData(399, "-12ez")]
    public void Every_power_has_its_name(int exp, string text) => Assert.Equal(text, new BigNumberVisualizer(-12, exp).ToString());
}
