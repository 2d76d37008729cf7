using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Combat;

/// <summary>What a battle asks of the game around it. The rooms above fill the places when they start; until then a plain fight is possible.</summary>
public static class BattleHost
{
    /// <summary>Between two runs.</summary>
    public static IBattleMode NoMode { get; } = new PlainMode();

    public static IBattleRun NoRun { get; } = new PlainRun();

    public static IBattleMode Mode { get; set; } = NoMode;

    public static IBattleRun Run { get; set; } = NoRun;

    sealed class PlainMode : IBattleMode;

    sealed class PlainRun : IBattleRun;
}

/// <summary>The mode that a battle belongs to.</summary>
public interface IBattleMode
{
    int DiffLevel => 1;

    int MonsterEnhanceLevel => 1;

    /// <summary>Empty for modes whose music goes on.</summary>
    string GetCombatBackgroundMusicId() => "";

    int GetPlayerLevel() => 1;

    int GetPlayerLevelEnhance() => 1;

    int GetLoopLevel() => 0;

    int GetLocalStage(int stage) => stage;

    bool IsFinalMap() => false;

    IReadOnlyList<int> GetDiffCurseIndices() => [];

    IReadOnlyList<int> GetFinalBossCurseIndices() => [];

    IReadOnlyList<int> GetMapCurseIndices() => [];

    /// <summary>A restart goes on from here.</summary>
    void SaveCurrentGameState() => DataAPIController.SaveTempData();
}

/// <summary>The run that a battle belongs to.</summary>
public interface IBattleRun
{
    /// <summary>The hero.</summary>
    int IdCharacter => 0;

    /// <summary>-1 outside a battle.</summary>
    int EnemyID => -1;

    void SetIDEnemy(int id)
    {
    }

    void ActiveWorldBattleItem(PlayerUnit unit)
    {
    }

    void SaveIfDirty()
    {
    }

    int GetStackUsableItem(UsableConsumableItemType itemType, bool isFromCarryInventory) => 0;

    /// <summary>Under this name the run counts how many of an item effects have granted; empty when it doesn't.</summary>
    string GetUniqueKey(UsableConsumableItemType itemType) => "";

    /// <summary>How many of a usable item effects may grant in all.</summary>
    int GetMaxUsabbleItemStackGainableByEffect(string key) => int.MaxValue;

    /// <summary>Rolls and stores what the battle will pay.</summary>
    void RollReward(EnemyTier tier)
    {
    }

    void SetReward(ConfigFixedBattleEventRecord battle)
    {
    }

    void RollDungeonReward(EnemyTier tier, IReadOnlyList<Item> items)
    {
    }

    /// <summary>The battle is won: gives what it pays, then answers with <see cref="CombatController.OnFinishSelectingReward"/>.</summary>
    void SetTreasure(CombatController battle) => battle.OnFinishSelectingReward();
}
