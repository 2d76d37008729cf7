namespace Mythloom.Game.Config;

/// <summary>A start value and the factors of its growth. What they are multiplied by depends on the rule that uses them.</summary>
public sealed class SimpleFormularData(int init, List<float> factor)
{
    public int init = init;
    public List<float> factor = factor;

    public SimpleFormularData() : this(0, []) { }

    [UnusedByGame]
    public int Init => init;

    [UnusedByGame]
    public List<float> Factor => factor;

    /// <summary>Reads "10~0.5,2".</summary>
    public static SimpleFormularData FromString(string text)
    {
        Pieces parts = new(text, '~');
        return new(parts.Whole(0), parts.Decimals(1));
    }
}

public class JsonConverSimpleFormularData() : EntryConverter<SimpleFormularData>(SimpleFormularData.FromString);
