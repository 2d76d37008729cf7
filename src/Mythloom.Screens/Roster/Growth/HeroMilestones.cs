using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Screens.Growth;

/// <summary>The unlocks that a hero's level brings in addition to higher stats.</summary>
static class HeroMilestones
{
    /// <summary>The next level above this one with an unlock, and its description; null if there is none.</summary>
    public static (int Level, string Gains)? Next(ConfigCharacterRecord hero, int level)
    {
        for (int next = level + 1; next <= GameConfig.instance.GetMaxEnhanceLevel((int)hero.tier); next++)
            if (At(hero, next) is { Length: > 0 } gains) return (next, gains);
        return null;
    }

    /// <summary>The description of a level's unlocks; empty if there are none.</summary>
    public static string At(ConfigCharacterRecord hero, int level)
    {
        if (!ConfigCharacter.IsAllowToPlay(hero.id)) return "";
        var config = GameConfig.instance.config;
        (bool IsGained, string Entry)[] gains =
        [
            (PlayerHeroData.LEVEL_TO_UNLOCK_CLASS.Contains(level), "gain_class_slot"),
            (hero.HasUniqueSkill() && hero.uniqueSkillID.y == level, "gain_unique_skill"),
            (hero.lsPassiveData.Exists(passive => passive.unlockLevel == level), "gain_passive"),
            (config.levelUnlockEquippedSkillSlot.Contains(level), "gain_skill_slot"),
            (config.skillPointLevel.Contains(level), "gain_skill_point"),
        ];
        return Texts.Join(", ", gains.Where(static gain => gain.IsGained).Select(static gain => Texts.General(gain.Entry)));
    }
}
