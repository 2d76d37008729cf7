using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Run;

/// <summary>An effect on the run that lasts as long as the hero has its source: a relic, or a passive of the hero, a class or a god.</summary>
public interface IEffectProvider
{
    WorldEffectType type { get; }

    bool IsAllowToActive() => true;

    /// <summary>Called at the start of a battle, for effects that act in battles.</summary>
    void ActiveEffect(IUnit self, int executeTime) { }

    /// <summary>Called when the effect starts to apply to the run.</summary>
    void OnActive() { }

    /// <summary>Undoes the changes to the run.</summary>
    void OnDispose() { }
}

/// <summary>Adds to the rewards of a won battle.</summary>
public interface IInsertRewardTreasure : IEffectProvider
{
    void CreateReward(InsertCombatTreasureData data);
}

/// <summary>Gems and usable items that effects add to the reward of a battle.</summary>
public sealed class InsertCombatTreasureData
{
    public List<PlayerConsumableItem> attachmentGem = [];

    public void Add(ConsumableItemType type, int id, int stack)
    {
        if (stack < 1) return;
        if (attachmentGem.Find(item => item.type == type && item.id == id) is { } same) same.stack += stack;
        else attachmentGem.Add(new(type, id, stack));
    }
}
