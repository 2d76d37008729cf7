using Mythloom.Game.Config;

namespace Mythloom.Game.Combat;

/// <summary>What a battle needs from its run.</summary>
public interface IBattleRun
{
    /// <summary>Id of the hero.</summary>
    int IdCharacter { get; }

    /// <summary>-1 outside a battle.</summary>
    int EnemyID { get; }

    void SetIDEnemy(int id);

    void ActiveWorldBattleItem(PlayerUnit unit);

    void SaveIfDirty();

    int GetStackUsableItem(UsableConsumableItemType itemType, bool isFromCarryInventory);

    /// <summary>The key under which the run counts items of this type that were granted by effects; empty if they are not limited.</summary>
    string GetUniqueKey(UsableConsumableItemType itemType);

    /// <summary>The maximum number of items that effects may grant under this key.</summary>
    int GetMaxUsabbleItemStackGainableByEffect(string key);

    /// <summary>Rolls and stores the rewards of the battle.</summary>
    void RollReward(EnemyTier tier);

    void SetReward(ConfigFixedBattleEventRecord battle);

    void RollDungeonReward(EnemyTier tier, IReadOnlyList<Item> items);

    /// <summary>Gives the rewards of a won battle, then calls <see cref="CombatController.OnFinishSelectingReward"/>.</summary>
    void SetTreasure(CombatController battle);
}
