using Mythloom.Game.Config;

namespace Mythloom.Game.Save;

/// <summary>The enemy's side of a saved battle.</summary>
public sealed class DataEnemyInCombat : SaveRecord<DataEnemyInCombat>
{
    public int monsterCharacterId;
    public int idMonsterData;
    public int levelMonster;
    public int diffLevel;
    public int levelMonsterEnhance;
    public EnemyTier monsterTier;

    /// <summary>Place in the queue of actions; -1 before the first is chosen.</summary>
    public int currentQueueIndex = -1;

    public int turnCD;

    /// <summary>Battle stats under "K_" + stat name.</summary>
    public Dictionary<string, float> soulStat = [];

    public EffectData effectData = new();
    public CounterTable combatCounters = new();
    public Dictionary<string, FixedCounterData> combatFixedCounters = [];

    /// <summary>Modifiers on every card of this side.</summary>
    public List<CardBehaviorModifierData> globalCardModData = [];

    /// <summary>Block.</summary>
    public float shield;

    public float currentHp;

    /// <summary>The phases of a boss that changes during the battle.</summary>
    public List<int> enemyPhases = [];
}
