using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Run;

/// <summary>Gives battles and other lower layers access to the run.</summary>
sealed class RunHost(WorldInformation run) : IRunWorld, IBattleRun
{
    readonly WorldInformation _run = run;

    public int BonusMaxGodBlessingSkill => _run.BonusMaxGodBlessingSkill;

    public int IdCharacter => _run.IdCharacter;

    public int EnemyID => _run.EnemyID;

    public static void Attach(WorldInformation run)
    {
        var host = new RunHost(run);
        (DataAdventureAPI.World, BattleHost.Run) = (host, host);
    }

    /// <summary>Does nothing if another run has already replaced this one.</summary>
    public static void Detach(WorldInformation run)
    {
        if (BattleHost.Run is RunHost host && host._run == run) (DataAdventureAPI.World, BattleHost.Run) = (null, BattleHost.NoRun);
    }

    public void AddPassive(int passiveId, EffectSource source) => _run.WorldCharacterPassiveManager?.AddPassive(passiveId, source);

    public void RemovePassive(int passiveId, EffectSource source) => _run.WorldCharacterPassiveManager?.RemovePassive(passiveId, source);

    public void OnChangeForm(int oldForm, int newForm) => _run.WorldCharacterPassiveManager?.OnChangeForm(oldForm, newForm);

    public void RemoveForm(int form) => _run.WorldCharacterPassiveManager?.RemoveForm(form);

    public int ChangeConsumableItem(UsableConsumableItemType type, int count, bool isFromCarryInventory) =>
        WorldInformation.ChangeConsumableItem(type, count, isFromCarryInventory);

    public void OnAddGem(int count) => WorldInformation.OnAddGem(count);

    public void SetIDEnemy(int id) => _run.SetIDEnemy(id);

    public void ActiveWorldBattleItem(PlayerUnit unit) => WorldInformation.ActiveWorldBattleItem(unit);

    public void SaveIfDirty() => WorldInformation.SaveIfDirty();

    public int GetStackUsableItem(UsableConsumableItemType itemType, bool isFromCarryInventory) =>
        WorldInformation.GetStackUsableItem(itemType, isFromCarryInventory);

    public string GetUniqueKey(UsableConsumableItemType itemType) => UsableConsumableItem.GetUniqueKey(itemType);

    public int GetMaxUsabbleItemStackGainableByEffect(string key) => WorldInformation.GetMaxUsabbleItemStackGainableByEffect(key);

    public void RollReward(EnemyTier tier) => RewardController.instance?.RollCombatReward(tier);

    public void SetReward(ConfigFixedBattleEventRecord battle) => RewardController.instance?.SetCombatReward(battle);

    public void RollDungeonReward(EnemyTier tier, IReadOnlyList<Item> items) => RewardController.instance?.RollCombatReward(tier, items);

    public void SetTreasure(CombatController battle) => new TreasureContainer(battle.OnFinishSelectingReward).Init();
}
