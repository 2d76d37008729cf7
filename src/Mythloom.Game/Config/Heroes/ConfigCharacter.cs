namespace Mythloom.Game.Config;

/// <summary>All characters.</summary>
public sealed class ConfigCharacter : KeyedTable<ConfigCharacterRecord>
{
    /// <summary>The merchant: collected like a hero, but he never fights.</summary>
    public const int Merchant = 500;

    /// <summary>Characters that a hero can turn into, though they can't be chosen at the start.</summary>
    static readonly int[] ExtraForms = [505, 506];

    public static List<int> ListNPC { get; private set; } = [];

    public override string KeyCompare => nameof(ConfigCharacterRecord.id);

    public void Init() => ListNPC = [.. records.Where(character => character.isNPC).Select(character => character.id)];

    public static bool IsNotNPC(int characterID) => !ListNPC.Contains(characterID);

    public static bool IsGetableNPC(int characterID) => characterID == Merchant;

    public static bool IsAllowToPlay(int characterID) => !IsGetableNPC(characterID) && IsNotNPC(characterID);

    public List<int> PlayableCharacter() => [.. records.Select(character => character.id).Where(IsAllowToPlay)];

    /// <summary>All characters that a hero can turn into.</summary>
    public List<int> FormCharacter() => [.. records.Select(character => character.id).Where(IsNotNPC), .. ExtraForms];
}
