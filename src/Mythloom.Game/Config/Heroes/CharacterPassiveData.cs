namespace Mythloom.Game.Config;

/// <summary>A passive that a character gains at an enhance level.</summary>
public sealed class CharacterPassiveData(int id, int unlockLevel)
{
    public readonly int id = id;
    public readonly int unlockLevel = unlockLevel;

    /// <summary>Reads "passive~level".</summary>
    public static CharacterPassiveData FromString(string text)
    {
        string[] parts = text.Split('~');
        return new(int.Parse(parts[0]), int.Parse(parts[1]));
    }
}

/// <summary>Passives joined by ";".</summary>
public class JsonConvertCharacterPassive : CellConverter
{
    public override bool CanConvert(Type objectType) => objectType == typeof(List<CharacterPassiveData>);

    protected override object? Read(string text, Type type, Action<string> report) =>
        text.Length == 0 ? null : text.Split(';').Select(CharacterPassiveData.FromString).ToList();
}
