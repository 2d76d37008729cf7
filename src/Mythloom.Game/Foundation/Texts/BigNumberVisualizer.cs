using System.Globalization;

namespace Mythloom.Game.Foundation;

/// <summary>A large number in at most four digits and a suffix: 12K, 9999M.</summary>
public class BigNumberVisualizer
{
    public const int MIL = 1000000, TEN_CUBED = 1000, TEN_QUADED = 10000;

    /// <summary>The suffix for each power of ten, which is written as text.</summary>
    public static readonly Dictionary<string, string> powTenToName = NamePowers();

    int value, exp;
    readonly bool negative;

    public BigNumberVisualizer(float value, int exp = 0)
    {
        negative = value < 0;
        this.exp = exp;
        (this.value, this.exp) = Shorten((long)MathF.Abs(value), exp);
    }

    /// <summary>For damage, healing and counters: any value except 0 shows at least 1.</summary>
    public static string Convert(float value)
    {
        var (digits, exp) = Shorten((long)UtilitiesFunction.CapFloor(MathF.Abs(value)), 0);
        return $"{(value < 0 ? "-" : "")}{digits}{NameOf(exp)}";
    }

    /// <summary>For amounts owned or paid: exact up to a million; negative amounts are always written in full.</summary>
    public static string ConvertCurrency(int value)
    {
        if (value < MIL) return value.ToString(CultureInfo.InvariantCulture);
        var (digits, exp) = Shorten(value, 0);
        return $"{digits}{NameOf(exp)}";
    }

    [UnusedByGame]
    public void Normalize() => (value, exp) = Shorten(value, exp);

    [UnusedByGame]
    public string GetValue() => value.ToString(CultureInfo.InvariantCulture);

    [UnusedByGame]
    public string GetExp() => exp.ToString(CultureInfo.InvariantCulture);

    [UnusedByGame]
    public string GetExpName() => NameOf(exp);

    public override string ToString() => $"{(negative ? "-" : "")}{value}{NameOf(exp)}";

    /// <summary>The next suffix begins at 10000 of the previous one, so that 9999K is still written that way.</summary>
    static (int Digits, int Exp) Shorten(long number, int exp)
    {
        while (number >= TEN_QUADED)
        {
            number /= TEN_CUBED;
            exp += 3;
        }
        return ((int)number, exp);
    }

    static string NameOf(int exp) => powTenToName.GetValueOrDefault(exp.ToString(CultureInfo.InvariantCulture), "");

    static Dictionary<string, string> NamePowers()
    {
        IEnumerable<string> pairs = from first in "abcde" from second in "abcdefghijklmnopqrstuvwxyz" select $"{first}{second}";
        string[] names = ["", "K", "M", "B", "T", .. pairs.Where(static pair => pair != "dd")];
        return names.Index().ToDictionary(static name => (name.Index * 3).ToString(CultureInfo.InvariantCulture), static name => name.Item);
    }
}
