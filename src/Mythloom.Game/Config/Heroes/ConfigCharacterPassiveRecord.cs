namespace Mythloom.Game.Config;

/// <summary>An effect of a character on a whole run.</summary>
public sealed class ConfigCharacterPassiveRecord
{
    [TextKey("Character", "character_passive_{0}")]
    [Picture(ResourcesPath.SPRITE_PASSIVE_CHARACTER + "passive_{0}")]
    public int id;
    public List<WorldEffectType> type = [];

    /// <summary>One group for each entry of <see cref="type"/> that needs numbers, in the same order.</summary>
    public List<ListCollect<float>> param = [];
    public List<PassiveActiveEffectData> activeEffectData = [];
}
