namespace Mythloom.Engine;

/// <summary>
/// Reads a value over a life from 0 to 1: "0 1.2 1 0" with even steps, or "0:0 .2:1.2 1:0". It starts fast, settles softly and never
/// overshoots its keys.
/// </summary>
public static class CurveText
{
    public static Curve Read(string text)
    {
        string[][] words = [.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(word => word.Split(':'))];
        if (words.Length == 0) throw new FormatException("a curve needs a value");
        float[] times = [.. words.Select((word, i) => word.Length > 1 ? ShapeText.Number(word[0]) : i / Math.Max(1f, words.Length - 1))];
        float[] values = [.. words.Select(word => ShapeText.Number(word[^1]))];
        return new([.. times.Select((time, i) => Key(i))]);

        Curve.Key Key(int i)
        {
            float before = i > 0 ? Slope(i - 1) : 0, after = i < times.Length - 1 ? Slope(i) : 0;
            float steep = i == 0 ? 1.8f * after : i == times.Length - 1 ? .4f * before : before * after <= 0 ? 0 : 2 * before * after / (before + after);
            return new(times[i], values[i], steep, steep);
        }

        float Slope(int i) => (values[i + 1] - values[i]) / Math.Max(.001f, times[i + 1] - times[i]);
    }
}
