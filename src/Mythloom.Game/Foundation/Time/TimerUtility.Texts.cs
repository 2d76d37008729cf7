using System.Globalization;

namespace Mythloom.Game.Foundation;

/// <summary>Formats durations. Each format can also write into a buffer, because countdowns are formatted all the time and rarely change.</summary>
public static partial class TimerUtility
{
    /// <summary>The most characters that these formats write.</summary>
    public const int LongestText = 48;

    /// <summary>The short signs of the units in the player's language.</summary>
    public static string Day => Letter("day_letter");

    public static string Hour => Letter("hour_letter");

    public static string Minute => Letter("minute_letter");

    public static string Second => Letter("second_letter");

    /// <summary>As on a clock: "1D:02:03:04", "01:02:05", "02:05"; empty for combinations that have no format.</summary>
    public static string FloatToTimeString(float t, bool displayHours = false, bool displayMinutes = true, bool displaySeconds = true,
        bool displayMilliseconds = false, bool displayDay = false)
    {
        Span<char> text = stackalloc char[LongestText];
        return new(text[..FloatToTimeString(text, t, displayHours, displayMinutes, displaySeconds, displayMilliseconds, displayDay)]);
    }

    /// <summary>Returns the length of the text.</summary>
    public static int FloatToTimeString(Span<char> into, float t, bool displayHours, bool displayMinutes, bool displaySeconds, bool displayMilliseconds,
        bool displayDay)
    {
        var (days, hours, minutes, seconds) = Split(t, displayDay);
        float hundredths = t * 100 % 99;
        int length = 0;
        _ = (displayHours, displayMinutes, displaySeconds, displayMilliseconds) switch
        {
            (true, true, true, _) when days > 0 => into.TryWrite($"{days}{Day}:{hours:00}:{minutes:00}:{seconds:00}", out length),
            (true, true, true, true) => into.TryWrite($"{hours:00}:{minutes:00}:{seconds:00}.{hundredths:00}", out length),
            (false, true, true, true) => into.TryWrite($"{minutes:00}:{seconds:00}.{hundredths:00}", out length),
            (false, false, true, true) => into.TryWrite($"{seconds:00}.{hundredths:00}", out length),
            (false, false, true, _) => into.TryWrite($"{seconds:00}", out length),
            (true, true, true, _) => into.TryWrite($"{hours:00}:{minutes:00}:{seconds:00}", out length),
            (false, true, true, _) => into.TryWrite($"{minutes:00}:{seconds:00}", out length),
            (true, true, false, _) when days > 0 => into.TryWrite($"{days}{Day}:{hours:00}:{minutes:00}", out length),
            (true, true, false, _) when displayDay => into.TryWrite($"{hours:00}:{minutes:00}:{seconds:00}", out length),
            _ => false,
        };
        return length;
    }

    /// <summary>With letters: "1D:02H 03m 04s", "01H 02m", "02m 05s"; empty for combinations that have no format.</summary>
    public static string FloatToTimeRequired(float t, bool displayHours = false, bool displayMinutes = true, bool displaySeconds = true,
        bool displayDay = false)
    {
        Span<char> text = stackalloc char[LongestText];
        return new(text[..FloatToTimeRequired(text, t, displayHours, displayMinutes, displaySeconds, displayDay)]);
    }

    /// <summary>Returns the length of the text.</summary>
    public static int FloatToTimeRequired(Span<char> into, float t, bool displayHours, bool displayMinutes, bool displaySeconds, bool displayDay)
    {
        var (days, hours, minutes, seconds) = Split(t, displayDay);
        int length = 0;
        _ = (displayHours, displayMinutes, displaySeconds) switch
        {
            (true, true, true) when days > 0 => into.TryWrite($"{days}{Day}:{hours:00}{Hour} {minutes:00}{Minute} {seconds:00}{Second}", out length),
            (true, true, false) => into.TryWrite($"{hours:00}{Hour} {minutes:00}{Minute}", out length),
            (true, true, true) => into.TryWrite($"{hours:00}{Hour} {minutes:00}{Minute} {seconds:00}{Second}", out length),
            (false, true, true) => into.TryWrite($"{minutes:00}{Minute} {seconds:00}{Second}", out length),
            _ => false,
        };
        return length;
    }

    /// <summary>Seconds from "hh:mm:ss:SSS"; a part that is no number counts as 0.</summary>
    [UnusedByGame]
    public static float TimeStringToFloat(string text)
    {
        if (text.Length != 12) throw new FormatException("The time in the TimeStringToFloat method must be specified using a hh:mm:ss:SSS syntax");
        string[] parts = text.Split(':');
        float Part(int i) => float.TryParse(parts.GetSafe(i, ""), CultureInfo.InvariantCulture, out float value) ? value : 0;
        return Part(0) * SECOND_PER_HOUR + Part(1) * SECOND_PER_MINUTE + Part(2) + Part(3) / 1000;
    }

    static string Letter(string entry) => Texts.Get("General", entry);

    static (int Days, int Hours, int Minutes, int Seconds) Split(float t, bool withDays)
    {
        int all = (int)t, days = withDays ? all / SECOND_PER_DAY : 0, rest = all - days * SECOND_PER_DAY;
        return (days, rest / SECOND_PER_HOUR, rest / SECOND_PER_MINUTE % 60, rest % 60);
    }
}
