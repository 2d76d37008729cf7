using System.Globalization;

namespace Mythloom.Engine;

/// <summary>
/// Formats the values of a text by the rules of its language: a number in {0:N0}, the form of a word that goes with it in {0:card|cards}, the number as a word
/// in {0:twice}, and in Turkish a suffix that follows the number in {0:’si}.
/// </summary>
sealed class TextFormat(string language) : IFormatProvider, ICustomFormatter
{
    const string HardBlank = "\u00A0";

    readonly NumberFormatInfo _numbers = language.Split('-')[0] switch
    {
        "de" or "es" or "pt" or "id" or "vi" or "tr" => Separated(".", ","),
        "fr" or "ru" or "pl" => Separated(HardBlank, ","),
        _ => NumberFormatInfo.InvariantInfo,
    };

    public string Language => language;

    public object? GetFormat(Type? type) => type == typeof(NumberFormatInfo) ? _numbers : type == typeof(ICustomFormatter) ? this : null;

    public string Format(string? format, object? value, IFormatProvider? provider)
    {
        if (format?.Contains('|') == true) return Plurals.Choose(format, value, language);
        if (format is not null && NumberWords.Write(format, value, language) is { } words) return words;
        if (format?.IndexOf('’') is >= 0 and int suffix)
        {
            string plain = Format(format[..suffix], value, provider);
            return plain + '’' + (language == "tr" ? TurkishSuffix.Behind(plain.Trim('%'), format[(suffix + 1)..]) : format[(suffix + 1)..]);
        }
        string text = value is IFormattable number ? number.ToString(format, _numbers) : value?.ToString() ?? "";
        return format?.Contains('%') == true ? PlacePercent(text) : text;
    }

    /// <summary>Puts the sign where the language writes it, however the format did: "50%", "50 %", "%50".</summary>
    string PlacePercent(string text)
    {
        string share = text.Replace("%", "").Trim(), sign = share.StartsWith('+') || share.StartsWith('-') ? share[..1] : "";
        return language.Split('-')[0] switch
        {
            "de" or "es" or "fr" => share + HardBlank + '%',
            "tr" => sign + '%' + share[sign.Length..],
            _ => share + '%',
        };
    }

    static NumberFormatInfo Separated(string thousands, string fraction) => new() { NumberGroupSeparator = thousands, NumberDecimalSeparator = fraction };
}
