namespace Mythloom.Game.Config;

/// <summary>A passive that a character gains at an enhance level.</summary>
public sealed class CharacterPassiveData(int id, int unlockLevel)
{
    [Refers(typeof(ConfigCharacterPassive))] public readonly int id = id;
    public readonly int unlockLevel = unlockLevel;

    /// <summary>Reads "passive~level".</summary>
    public static CharacterPassiveData FromString(string text)
    {
        Pieces parts = new(text, '~');
        return new(parts.Whole(0), parts.Whole(1));
    }
}

public class JsonConvertCharacterPassive() : EntriesConverter<CharacterPassiveData>(CharacterPassiveData.FromString, allowsGaps: false);
