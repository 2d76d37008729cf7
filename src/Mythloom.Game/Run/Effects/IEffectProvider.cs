using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Run;

/// <summary>Something that acts on the run as long as the hero has it: a relic, or a passive of the hero, a class or a god.</summary>
public interface IEffectProvider
{
    WorldEffectType type { get; }

    bool IsAllowToActive() => true;

    /// <summary>For those that act as a battle begins.</summary>
    void ActiveEffect(IUnit self, int executeTime)
    {
    }

    /// <summary>Begins to change the run.</summary>
    void OnActive()
    {
    }

    /// <summary>Takes back what it changed.</summary>
    void OnDispose()
    {
    }
}

/// <summary>Adds to the rewards of a won battle.</summary>
public interface IInsertRewardTreasure : IEffectProvider
{
    void CreateReward(InsertCombatTreasureData data);
}

/// <summary>Gems and things to use that effects add to the rewards of a battle.</summary>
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
