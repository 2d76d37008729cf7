namespace Mythloom.Game.Gacha;

/// <summary>One row of a table of chances.</summary>
/// <param name="rate">In percent.</param>
/// <param name="star">The hero's tier in the rows of a hero banner, else 0.</param>
/// <param name="range">The smallest and largest amount of shards; (0, 0) for none.</param>
public sealed class ProbabilityData(Item item = default, float rate = 0, int star = 0, bool isHighlight = false, Int2 range = default)
{
    public readonly Item item = item;
    public readonly float rate = rate;
    public readonly int star = star;
    public bool isHighlight = isHighlight;
    public readonly Int2 range = range;

    /// <summary>True for a row that only fills up the shorter of two columns.</summary>
    public bool IsEmpty => item == default;
}
