namespace Mythloom.Game.Config;

/// <summary>How well a character bears an element.</summary>
public sealed class CharacterResistanceData(DamageElemental elemental, int stack)
{
    public readonly DamageElemental elemental = elemental;
    public readonly int stack = stack;

    /// <summary>Reads "element~stack".</summary>
    public static CharacterResistanceData FromString(string text)
    {
        string[] parts = text.Split('~');
        return new((DamageElemental)int.Parse(parts[0]), int.Parse(parts[1]));
    }
}

/// <summary>Resistances joined by ";".</summary>
public class JsonConvertCharacterResistanceData : CellConverter
{
    public override bool CanConvert(Type objectType) => objectType == typeof(List<CharacterResistanceData>);

    protected override object Read(string text, Type type, Action<string> report) =>
        text.Split(';', StringSplitOptions.RemoveEmptyEntries).Select(CharacterResistanceData.FromString).ToList();
}
