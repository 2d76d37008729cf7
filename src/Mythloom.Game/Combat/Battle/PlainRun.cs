using Mythloom.Game.Config;

namespace Mythloom.Game.Combat;

/// <summary>The run of battles outside a run: no items, no rewards.</summary>
public class PlainRun : IBattleRun
{
    public virtual int IdCharacter => 0;

    public virtual int EnemyID => -1;

    public virtual void SetIDEnemy(int id) { }

    public virtual void ActiveWorldBattleItem(PlayerUnit unit) { }

    public virtual void SaveIfDirty() { }

    public virtual int GetStackUsableItem(UsableConsumableItemType itemType, bool isFromCarryInventory) => 0;

    public virtual string GetUniqueKey(UsableConsumableItemType itemType) => "";

    public virtual int GetMaxUsabbleItemStackGainableByEffect(string key) => int.MaxValue;

    public virtual void RollReward(EnemyTier tier) { }

    public virtual void SetReward(ConfigFixedBattleEventRecord battle) { }

    public virtual void RollDungeonReward(EnemyTier tier, IReadOnlyList<Item> items) { }

    public virtual void SetTreasure(CombatController battle) => battle.OnFinishSelectingReward();
}
