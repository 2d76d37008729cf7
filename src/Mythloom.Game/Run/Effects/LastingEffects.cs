using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Save;

namespace Mythloom.Game.Run;

/// <summary>Raises the number of one usable item that the hero can carry.</summary>
sealed class ChangeConsumableMaxStackProvider(UsableConsumableItemType thing, int amount) : IEffectProvider
{
    public WorldEffectType type => WorldEffectType.IncreaseConsumableMaxStack;

    public void OnActive() => WorldInformation.ChangeMaxUsableStack(thing, amount);

    public void OnDispose() => WorldInformation.ChangeMaxUsableStack(thing, -amount);
}

/// <summary>Raises the limit of what another effect may give in this run.</summary>
sealed class IncreaseConsumableMaxStackGainByKeyProvider(float id, int amount, EffectSource source) : IEffectProvider
{
    readonly string _idEffect = CappedGrant.KeyOf(source, id);

    public WorldEffectType type => WorldEffectType.IncreaseConsumableMaxStack;

    public void OnActive() => WorldInformation.ChangeMaxUsableItemStackGainableByEffect(_idEffect, amount);

    public void OnDispose() => WorldInformation.ChangeMaxUsableItemStackGainableByEffect(_idEffect, -amount);
}

/// <summary>Raises the number of god blessings that the hero can have. It isn't lowered again.</summary>
sealed class IncreaseMaxGodBlessingSkillProvider(int stack) : IEffectProvider
{
    public WorldEffectType type => WorldEffectType.IncreaseMaxGodBlessingSkill;

    public void OnActive() => WorldInformation.instance?.SetBonusMaxGodBlessingSkill(stack);
}

/// <summary>Gives some usable items every few stages, up to a limit for the whole run.</summary>
sealed class AddUniqueConsumableItemByTurnProvider : IEffectProvider, IWorldAction
{
    readonly UsableConsumableItemType itemType;
    readonly int stageMilestone, baseStack;
    readonly string keyCap = "";

    /// <param name="param">The item, the interval in stages, the amount, its multiplier in dungeons, the key of the limit, the limit.</param>
    public AddUniqueConsumableItemByTurnProvider(IReadOnlyList<float> param)
    {
        if (param.Count < 6) return;
        (itemType, stageMilestone) = ((UsableConsumableItemType)(int)param[0], (int)param[1]);
        baseStack = (int)param[2] * (GameManager.CurrentGameMode == GameMode.Dungeon ? (int)param[3] : 1);
        keyCap = StringUtility.ToKey((int)param[4]);
        CappedGrant.Limit(itemType, keyCap, (int)param[5]);
    }

    public WorldEffectType type => WorldEffectType.AddUniqueConsumableItemByTurn;

    public bool IsDone => false;

    public void Do(Action callback)
    {
        int granted = keyCap != "" && EveryAmountStageCondition.GetValue(stageMilestone) ? CappedGrant.Reserve(keyCap, baseStack) : 0;
        if (granted > 0) new AddConsumableItemAction(itemType, granted).Do(callback);
        else callback();
    }

    public void OnDispose()
    {
        WorldInformation.RemovePendingAction(this);
        CappedGrant.Unlimit(itemType, keyCap);
    }
}
