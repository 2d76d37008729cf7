using System.Globalization;
using System.Numerics;

namespace Mythloom.Game.Config;

/// <summary>"1001;1002,1": cards by their number and, where it isn't 0, their variant. An empty cell gives no value.</summary>
public class JsonConvertListVector2Int : CellConverter
{
    protected override object? Read(string text, Type type, Action<string> report)
    {
        if (text.Length == 0) return null;
        var pairs = text.Split(';').Select(Pair).ToList();
        return type.IsArray ? pairs.ToArray() : pairs;
    }

    static Int2 Pair(string text)
    {
        string[] parts = text.Split(',');
        return new(int.Parse(parts[0], CultureInfo.InvariantCulture), parts.Length > 1 ? int.Parse(parts[1], CultureInfo.InvariantCulture) : 0);
    }
}

/// <summary>"5,9": a range. A missing end is open, "," is open to both sides, and an empty cell means exactly 0.</summary>
public class JsonConvertVector2IntDefault : CellConverter
{
    public override bool CanConvert(Type objectType) => objectType == typeof(Int2);

    protected override object Read(string text, Type type, Action<string> report)
    {
        if (text.Length == 0) return default(Int2);
        string[] parts = text.Split(',');
        return new Int2(End(parts, 0, int.MinValue), End(parts, 1, int.MaxValue));
    }

    static int End(string[] parts, int i, int open) =>
        i < parts.Length && int.TryParse(parts[i], NumberStyles.Integer, CultureInfo.InvariantCulture, out int end) ? end : open;
}

/// <summary>"120,40": a place in whole units; y is 0 when it isn't given.</summary>
public class JsonConvertVector2 : CellConverter
{
    protected override object Read(string text, Type type, Action<string> report)
    {
        string[] parts = text.Split(',');
        return new Vector2(int.Parse(parts[0], CultureInfo.InvariantCulture), parts.Length > 1 ? int.Parse(parts[1], CultureInfo.InvariantCulture) : 0);
    }
}
