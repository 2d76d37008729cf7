namespace Mythloom.Game.Services;

/// <summary>A hero and its level.</summary>
public readonly struct HeroInfo(int id, int level)
{
    public readonly int id = id;
    public readonly int level = level;
}

/// <summary>The result of enhancing a hero.</summary>
public enum EnchanceHeroCode
{
    HAVENT_UNLOCK_YET = 0,
    SUCCESS = 1,
    MAX_LEVEL = 2,
    NOT_ENOUGHT_MATERIAL = 3,
}
