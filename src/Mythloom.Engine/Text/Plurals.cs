using System.Globalization;
using System.Text.RegularExpressions;

namespace Mythloom.Engine;

/// <summary>Which form of a word each language uses with a number: of "card|cards", 2 takes "cards".</summary>
public static partial class Plurals
{
    /// <summary>How many forms a translator writes. With 1 there is nothing to choose, and the text contains the word as it is.</summary>
    public static int FormsOf(string language) => Stem(language) switch
    {
        "zh" or "ja" or "ko" or "th" or "vi" or "id" or "tr" => 1,
        "ru" or "pl" => 3,
        _ => 2,
    };

    /// <summary>An English text shown instead of a missing one has two forms, which are chosen by the English rule.</summary>
    internal static string Choose(string forms, object? number, string language)
    {
        string[] each = forms.Split('|');
        return each[Math.Min(Read(number) is { } value ? IndexOf(value, each.Length == FormsOf(language) ? Stem(language) : "") : 2, each.Length - 1)];
    }

    static int IndexOf(double number, string language)
    {
        // Fractions take the form of 2: "1,5 карты".
        bool isFew = number != Math.Floor(number) || number % 10 is >= 2 and <= 4 && number % 100 is < 12 or > 14;
        return language switch
        {
            "fr" => number < 2 ? 0 : 1,
            "ru" => number % 10 == 1 && number % 100 != 11 ? 0 : isFew ? 1 : 2,
            "pl" => number == 1 ? 0 : isFew ? 1 : 2,
            _ => number == 1 ? 0 : 1,
        };
    }

    /// <summary>Numbers also come as text, with tags around them. Null for anything else, such as 12K.</summary>
    internal static double? Read(object? number)
    {
        string text = Tag().Replace(Convert.ToString(number, CultureInfo.InvariantCulture) ?? "", "");
        return double.TryParse(text, NumberStyles.Number, CultureInfo.InvariantCulture, out double value) ? Math.Abs(value) : null;
    }

    static string Stem(string language) => language.Split('-')[0];

    [GeneratedRegex("<[^>]*>")]
    private static partial Regex Tag();
}
