namespace Mythloom.Game.Config;

/// <summary>The progress that each feature requires before it is unlocked.</summary>
public sealed class ConfigMechanicUnlockRequirement : SingleDataCreator<ConfigMechanicUnlockRequirement>
{
    public int version;

    /// <summary>The campaign map whose completion unlocks it.</summary>
    public int campaignMapToUnlockDailyQuest;
    public int campaignMapToUnlockAchievement;
    public int campaignMapToUnlockGodEvent;
    public int campaignMapToUnlockEndless;
    public int campaignMapToUnlockMirage;
    public int campaignMapToUnlockGacha;
    public int campaignMapToUnlockChallenge;

    /// <summary>The endless stage that must be cleared.</summary>
    public int ciStageDiffLevelToUnlockSecretLibrary;
    public int ciDiffLevelToUnlockAutoMode;
    public int ciDiffLevelToUnlockDungeon = 240;
    public int heroLevelToUnlockCustomDeck;

    /// <summary>The bonus is unlocked above this tier and applies from this tier on.</summary>
    public int dungeonTierToUnlockDungeonDailyTierClearing;
}
