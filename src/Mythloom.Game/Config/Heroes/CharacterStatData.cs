namespace Mythloom.Game.Config;

/// <summary>A stat and how it grows.</summary>
public sealed class CharacterStatData
{
    public StatType statType;
    public float statBase;

    /// <summary>Only the first entry is used: the share of the base that each further level of a run adds.</summary>
    public List<float> levelFactor = [];

    /// <summary>Only the first entry is used: what each further enhance level adds to the base.</summary>
    public List<float> enhanceFactor = [];

    public CharacterStatData() { }

    public CharacterStatData(StatType statType, float statBase, List<float> levelFactor, List<float> enhanceFactor)
    {
        this.statType = statType;
        this.statBase = statBase;
        this.levelFactor = levelFactor;
        this.enhanceFactor = enhanceFactor;
    }

    /// <summary>Reads "type~base~enhance~level", both kinds of growth as lists.</summary>
    public static CharacterStatData FromString(string text)
    {
        Pieces parts = new(text, '~');
        return new((StatType)parts.Member(0, typeof(StatType)), parts.Decimal(1), levelFactor: parts.Decimals(3), enhanceFactor: parts.Decimals(2));
    }
}

/// <summary>Stats joined by ";". One that doesn't exist is reported and left out.</summary>
public class JsonConvertCharacterStatData : CellConverter
{
    /// <summary>Like the converter, but throws if a stat can't be read.</summary>
    public static List<CharacterStatData> DeserializeStatData(string dataString) => [.. dataString.Split(';').Select(CharacterStatData.FromString)];

    protected override object Read(string text, Type type, Action<string> report) =>
        text.Split(';', StringSplitOptions.RemoveEmptyEntries).Where(stat => Exists(stat, report)).Select(CharacterStatData.FromString).ToList();

    static bool Exists(string stat, Action<string> report)
    {
        int type = new Pieces(stat, '~').Member(0, typeof(StatType));
        if (Enum.IsDefined((StatType)type)) return true;

        report($"Cannot convert {type} to stat Type");
        return false;
    }
}
