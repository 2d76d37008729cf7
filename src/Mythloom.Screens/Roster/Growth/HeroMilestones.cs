using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Screens.Growth;

/// <summary>What a level brings beside higher stats.</summary>
static class HeroMilestones
{
    /// <summary>The first level above this one that brings anything, and what; none when all is reached.</summary>
    public static (int Level, string Gains)? Next(ConfigCharacterRecord hero, int level)
    {
        for (int next = level + 1; next <= GameConfig.instance.GetMaxEnhanceLevel((int)hero.tier); next++)
            if (At(hero, next) is { Length: > 0 } gains) return (next, gains);
        return null;
    }

    /// <summary>Empty for a level that brings nothing.</summary>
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
