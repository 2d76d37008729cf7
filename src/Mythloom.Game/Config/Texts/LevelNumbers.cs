namespace Mythloom.Game.Config;

/// <summary>A number at each level of a class, as class descriptions have it: "20/25/30%", each in a link that is called after its level.</summary>
sealed class LevelNumbers : IFormattable
{
    readonly double[] _numbers;

    LevelNumbers(double[] numbers) => _numbers = numbers;

    /// <summary>A single number if all levels have the same; null if none has one of this name. What begins at a higher level is 0 before it.</summary>
    public static object? Find(IReadOnlyList<object?> levels, string name)
    {
        double?[] numbers = [.. levels.Select(level => RuleNumber.Find(level, name)?.Value)];
        if (Array.TrueForAll(numbers, static number => number is null)) return null;
        return numbers.Distinct().Count() == 1 ? numbers[0] : new LevelNumbers([.. numbers.Select(static number => number ?? 0)]);
    }

    public override string ToString() => ToString(null, null);

    public string ToString(string? format, IFormatProvider? formatProvider)
    {
        bool isShare = format?.Contains('%') == true;
        var sections = _numbers.Select((number, i) =>
            string.Create(formatProvider, $"<link={i + 1}>{(isShare ? Math.Round(number * 100, 2) : number)}</link>"));
        return string.Join('/', sections) + (isShare ? "%" : "");
    }
}
