namespace Mythloom.Game.Config;

/// <summary>An enemy that can be drawn, in one of its variants.</summary>
public sealed class ConfigMonsterWeight : WeightElement
{
    public const int DEFAULT_VARIANT = 0;

    public int variant;

    public ConfigMonsterWeight() { }

    public ConfigMonsterWeight(int id, int variant, float weight) : base(id, weight) => this.variant = variant;

    public override object Clone() => new ConfigMonsterWeight(id, variant, weight);

    public override int GetValue() => variant;

    /// <summary>Reads "id,variant~weight"; variant and weight may be missing.</summary>
    public static ConfigMonsterWeight FromString(string text)
    {
        Pieces parts = new(text, '~');
        Pieces monster = new(parts.Text(0), ',');
        return new(monster.Whole(0), monster.Whole(1, DEFAULT_VARIANT), parts.Decimal(1, DEFAULT_WEIGHT));
    }
}

public class ConfigMonsterWeightJsonConverter() : EntriesConverter<ConfigMonsterWeight>(ConfigMonsterWeight.FromString, allowsGaps: false);
