namespace Mythloom.Game.Config;

/// <summary>How far the player must have come for each feature to open.</summary>
public sealed class ConfigMechanicUnlockRequirement : SingleDataCreator<ConfigMechanicUnlockRequirement>
{
    public int version;

    /// <summary>The campaign map whose end opens it.</summary>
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

    /// <summary>The bonus opens above this tier and holds from this tier on.</summary>
    public int dungeonTierToUnlockDungeonDailyTierClearing;
}
