using Mythloom.Game.Combat;
using Mythloom.Game.Config;

namespace Mythloom.Game.Run;

/// <summary>All effects of a run, by what they do. Nothing here is saved: passives and relics bring their effects along again.</summary>
public sealed class WorldEffectManager
{
    /// <summary>Those that change the run itself, for as long as they are here.</summary>
    readonly List<IEffectProvider> WorldEffectProviders = [];

    readonly List<IEffectProvider> BattleEffectProvider = [];
    readonly List<IInsertRewardTreasure> InsertCombatRewardEffect = [];

    public void AddEffect(IEffectProvider effect)
    {
        if (effect is IInsertRewardTreasure reward) InsertCombatRewardEffect.Add(reward);
        else if (effect is IWorldAction action) WorldInformation.AppendPendingAction(action);
        else if (effect.type == WorldEffectType.ProvideBattleEffect) BattleEffectProvider.Add(effect);
        else WorldEffectProviders.Add(effect);
    }

    public void RemoveEffect(IEffectProvider effect)
    {
        if (effect is IInsertRewardTreasure reward) InsertCombatRewardEffect.Remove(reward);
        BattleEffectProvider.Remove(effect);
        WorldEffectProviders.Remove(effect);
        effect.OnDispose();
    }

    /// <summary>A battle begins.</summary>
    public void ActiveWorldBattleItem(IUnit unit)
    {
        foreach (var effect in BattleEffectProvider.ToArray())
            if (effect.IsAllowToActive()) effect.ActiveEffect(unit, 1);
    }

    /// <summary>What effects add to the rewards of the battle that was won. Some roll for it, and some count: ask once.</summary>
    public InsertCombatTreasureData CreateReward()
    {
        InsertCombatTreasureData rewards = new();
        foreach (var effect in InsertCombatRewardEffect)
            if (effect.IsAllowToActive()) effect.CreateReward(rewards);
        return rewards;
    }
}
