namespace Mythloom.Game.Config;

/// <summary>A character's resistance to an element.</summary>
public sealed class CharacterResistanceData(DamageElemental elemental, int stack)
{
    public readonly DamageElemental elemental = elemental;
    public readonly int stack = stack;

    /// <summary>Reads "element~stack".</summary>
    public static CharacterResistanceData FromString(string text)
    {
        Pieces parts = new(text, '~');
        return new((DamageElemental)parts.Member(0, typeof(DamageElemental)), parts.Whole(1));
    }
}

public class JsonConvertCharacterResistanceData() : EntriesConverter<CharacterResistanceData>(CharacterResistanceData.FromString);
