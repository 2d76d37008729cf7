namespace Mythloom.Game.Foundation;

/// <summary>Calculations with amounts. They stop at the limits of an int, where an overflow would turn riches into debts.</summary>
public static class AmountMath
{
    public static int Fit(long amount) => (int)Math.Clamp(amount, int.MinValue, int.MaxValue);

    public static int Total(IEnumerable<int> amounts) => Fit(amounts.Sum(static amount => (long)amount));
}
