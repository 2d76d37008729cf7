namespace Mythloom.Game.Services;

/// <summary>The parts of the game that are unlocked one after another.</summary>
public enum GameFeature
{
    DailyQuest,
    Achievement,
    GodEvent,
    Endless,
    Mirage,
    Gacha,
    Challenge,
    MileageShop,
    SecretLibrary,
    AutoMode,
    Dungeon,
    DungeonDailyTierClearing,
}
