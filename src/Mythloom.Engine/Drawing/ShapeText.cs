using System.Globalization;
using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>
/// Reads outlines as authors write them. Points are "x,y" in units of the figure, y down, and '|' joins several shapes:
/// <list type="bullet">
/// <item>cut "x,y x,y! x,y": closed and smooth, sharp where a point ends in '!'</item>
/// <item>rib "x,y,width x,y,width @r": a band along its middle; '@r' rolls the end up into a scroll, to the left when r is negative</item>
/// <item>circle "o x,y,radius"</item>
/// <item>icon "Name x,y,size,turn"</item>
/// </list>
/// </summary>
public static class ShapeText
{
    /// <summary>Reads a single shape of any kind.</summary>
    public static SKPath Read(string text)
    {
        text = text.Trim();
        if (text.Length == 0) throw Wrong(text, "is empty");
        if (text.StartsWith("o ")) return Circle(text);
        if (char.IsLetter(text[0])) return Icon(text);
        return text.Split(' ')[0].Split(',').Length == 3 ? Rib(text) : Cut(text);
    }

    public static IEnumerable<SKPath> ReadAll(string? text) => text == null ? [] : text.Split('|').Select(Read);

    public static SKPath Cut(string text)
    {
        string[] points = Words(text);
        if (points.Length < 3) throw Wrong(text, "needs three points");
        return Outlines.Smooth([.. points.Select(point => Place(Numbers(point.TrimEnd('!'), 2)))], [.. points.Select(point => point.EndsWith('!'))]);
    }

    public static SKPath Rib(string text) => Spine(text).Outline();

    public static Ribbon Spine(string text)
    {
        string[] words = Words(text);
        bool scroll = words.Length > 2 && words[^1][0] == '@';
        var points = (scroll ? words[..^1] : words).Select(word => Numbers(word, 3)).Select(v => (Place(v), v[2])).ToList();
        if (points.Count < 2) throw Wrong(text, "needs two points");
        if (scroll) points.AddRange(Ribbon.Scroll(points[^2], points[^1], Number(words[^1][1..])));
        return new(points);
    }

    /// <summary>Numbers separated by commas, at least as many as required.</summary>
    public static float[] Numbers(string text, int least)
    {
        float[] numbers = [.. text.Split(',').Select(Number)];
        return numbers.Length >= least ? numbers : throw Wrong(text, $"needs {least} numbers");
    }

    public static SKPoint Place(string text) => Place(Numbers(text, 2));

    public static float Number(string text) =>
        float.TryParse(text, CultureInfo.InvariantCulture, out float number) ? number : throw Wrong(text, "is no number");

    static SKPoint Place(float[] numbers) => new(numbers[0], numbers[1]);

    static SKPath Circle(string text)
    {
        float[] numbers = Numbers(text[2..], 3);
        return Outlines.Circle(numbers[0], numbers[1], numbers[2]);
    }

    static SKPath Icon(string text)
    {
        string[] words = Words(text);
        if (words.Length != 2 || !Icons.TryFind(words[0], out var icon)) throw Wrong(text, "names no icon with a place");
        float[] numbers = Numbers(words[1], 3);
        return Icons.Outline(icon, numbers[0], numbers[1], numbers[2], numbers.Length > 3 ? numbers[3] : 0);
    }

    static string[] Words(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    static FormatException Wrong(string text, string why) => new($"“{text}” {why}");
}
