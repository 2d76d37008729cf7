using System.Text;

namespace Mythloom.Game.Foundation;

/// <summary>The Roman numerals of levels, tiers and passes.</summary>
public static class NumberUtility
{
    public static readonly int[] INTValue =
    [
        3000, 2000, 1000, 900, 800, 700, 600, 500, 400, 300, 200, 100,
        90, 80, 70, 60, 50, 40, 30, 20, 10, 9, 8, 7, 6, 5, 4, 3, 2, 1,
    ];

    public static readonly string[] RomanSymbol =
    [
        "MMM", "MM", "M", "CM", "DCCC", "DCC", "DC", "D", "CD", "CCC", "CC", "C",
        "XC", "LXXX", "LXX", "LX", "L", "XL", "XXX", "XX", "X", "IX", "VIII", "VII", "VI", "V", "IV", "III", "II", "I",
    ];

    /// <summary>Empty for 0; from 4000 on, every further thousand is written as another M. Throws below 0.</summary>
    public static string IntToRoman(int n)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(n);
        StringBuilder roman = new();
        for (int row = 0; n > 0;)
        {
            if (n < INTValue[row])
            {
                row++;
                continue;
            }
            roman.Append(RomanSymbol[row]);
            n -= INTValue[row];
        }
        return roman.ToString();
    }
}
