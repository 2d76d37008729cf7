using Mythloom.Game.Combat;
using Mythloom.Game.Config;

namespace Mythloom.Game.Run;

/// <summary>All effects of a run, grouped by what they do. Nothing here is saved: passives and relics add their effects again after loading.</summary>
public sealed class WorldEffectManager
{
    /// <summary>Effects that change the run itself while they are in this list.</summary>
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

    /// <summary>Called at the start of a battle.</summary>
    public void ActiveWorldBattleItem(IUnit unit)
    {
        foreach (var effect in BattleEffectProvider.ToArray())
            if (effect.IsAllowToActive()) effect.ActiveEffect(unit, 1);
    }

    /// <summary>Adds what effects give to the reward of the won battle. Call it once per battle, because it may roll and count.</summary>
    public void InsertReward(List<OpenRewardData> reward)
    {
        InsertCombatTreasureData rewards = new();
        foreach (var effect in InsertCombatRewardEffect)
            if (effect.IsAllowToActive()) effect.CreateReward(rewards);
        reward.AddRange(OpenRewardData.TreasureFromInsertData(rewards));
    }
}
