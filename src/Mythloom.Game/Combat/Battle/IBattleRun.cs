using Mythloom.Game.Config;

namespace Mythloom.Game.Combat;

/// <summary>The run that a battle belongs to.</summary>
public interface IBattleRun
{
    /// <summary>The hero.</summary>
    int IdCharacter { get; }

    /// <summary>-1 outside a battle.</summary>
    int EnemyID { get; }

    void SetIDEnemy(int id);

    void ActiveWorldBattleItem(PlayerUnit unit);

    void SaveIfDirty();

    int GetStackUsableItem(UsableConsumableItemType itemType, bool isFromCarryInventory);

    /// <summary>Under this name the run counts how many of an item effects have granted; empty when it doesn't.</summary>
    string GetUniqueKey(UsableConsumableItemType itemType);

    /// <summary>How many of a usable item effects may grant in all.</summary>
    int GetMaxUsabbleItemStackGainableByEffect(string key);

    /// <summary>Rolls and stores what the battle will pay.</summary>
    void RollReward(EnemyTier tier);

    void SetReward(ConfigFixedBattleEventRecord battle);

    void RollDungeonReward(EnemyTier tier, IReadOnlyList<Item> items);

    /// <summary>The battle is won: gives what it pays, then answers with <see cref="CombatController.OnFinishSelectingReward"/>.</summary>
    void SetTreasure(CombatController battle);
}
