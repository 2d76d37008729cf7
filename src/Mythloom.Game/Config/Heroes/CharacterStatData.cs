namespace Mythloom.Game.Config;

/// <summary>A stat and how it grows.</summary>
public sealed class CharacterStatData
{
    public StatType statType;
    public float statBase;

    /// <summary>The first entry counts: the share of the base that each further level of a run adds.</summary>
    public List<float> levelFactor = [];

    /// <summary>The first entry counts: what each further enhance level adds to the base.</summary>
    public List<float> enhanceFactor = [];

    public CharacterStatData()
    {
    }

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
        string[] parts = text.Split('~');
        List<float> Factors(int i) => [.. parts[i].Split(',').Select(float.Parse)];
        return new((StatType)int.Parse(parts[0]), float.Parse(parts[1]), levelFactor: Factors(3), enhanceFactor: Factors(2));
    }
}

/// <summary>Stats joined by ";". One that doesn't exist is reported and left out.</summary>
public class JsonConvertCharacterStatData : CellConverter
{
    public override bool CanConvert(Type objectType) => objectType == typeof(List<CharacterStatData>);

    /// <summary>The same without forgiveness.</summary>
    public static List<CharacterStatData> DeserializeStatData(string dataString) => [.. dataString.Split(';').Select(CharacterStatData.FromString)];

    protected override object Read(string text, Type type, Action<string> report) =>
        text.Split(';', StringSplitOptions.RemoveEmptyEntries).Where(stat => Exists(stat.Split('~')[0], report)).Select(CharacterStatData.FromString).ToList();

    protected override string Write(object value) => throw new NotImplementedException();

    static bool Exists(string type, Action<string> report)
    {
        bool exists = Enum.IsDefined((StatType)int.Parse(type));
        if (!exists) report($"Cannot convert {type} to stat Type");
        return exists;
    }
}
