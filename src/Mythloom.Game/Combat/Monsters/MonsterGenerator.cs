using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Combat;

/// <summary>Chooses the enemies of a map and creates the enemy of the next battle.</summary>
public sealed partial class MonsterGenerator(int monsterCollectionId)
{
    readonly ConfigMonsterCollectionRecord _currentMonsterRecord = ConfigController.ConfigMonsterCollection.GetRecordByKeySearch(monsterCollectionId)!;

    public int GetEnemyID(EnemyTier tier, params ICollection<int> met) => GetEnemyID(tier, _currentMonsterRecord, met);

    /// <summary>0 if the collection has no monster of that tier.</summary>
    /// <param name="met">Monsters that were already met. They are chosen only if no others are left.</param>
    public static int GetEnemyID(EnemyTier tier, ConfigMonsterCollectionRecord enemyCollection, params ICollection<int> met)
    {
        var monsters = GetMonsterCollectionFromEnemyTier(tier, enemyCollection);
        if (monsters.FindAll(monster => !met.Contains(monster.id)) is { Count: > 0 } others) monsters = others;
        return RandomFromWeight<int>.GetRandomIndexFromListRate(monsters, static monster => monster.weight, i => monsters[i].id);
    }

    public static (int Id, int Variant) GetEnemyCharacterIdWithVariant(EnemyTier tier, ConfigMonsterCollectionRecord enemyCollection, SeededRandom random)
    {
        var monsters = GetMonsterCollectionFromEnemyTier(tier, enemyCollection);
        int place = RandomFromWeight<int>.GetRandomIndexFromListRate(random, monsters, static monster => monster.weight);
        return monsters.Count == 0 ? (0, 0) : (monsters[place].id, monsters[place].variant);
    }

    public static List<ConfigMonsterWeight> GetMonsterCollectionFromEnemyTier(EnemyTier tier, ConfigMonsterCollectionRecord enemyCollection) => tier switch
    {
        EnemyTier.Monster => enemyCollection.normalMonsterCollection,
        EnemyTier.EliteMonster => enemyCollection.eliteMonsterCollection,
        _ => enemyCollection.bossCollection,
    };

    /// <summary>The value of a stat at an enhancement level and a level, both counted from 1.</summary>
    public static float GetMonsterStat(CharacterStatData data, int levelEnhance, int level)
    {
        float value = data.statBase;
        if (data.enhanceFactor.Count > 0) value += data.enhanceFactor[0] * (levelEnhance - 1);
        if (data.levelFactor.Count > 0) value *= data.levelFactor[0] * (level - 1) + 1;
        return value;
    }

    public static Dictionary<string, float> CreateMonsterSoulStats(ConfigMonsterStatDataRecord statRecord, int level, int initDiff, EnemyTier tier) =>
        GetStats(BattleHost.Mode.GetMonsterStats(statRecord, tier).statData, level, initDiff + BattleHost.Mode.MonsterEnhanceLevel);

    public static Dictionary<string, float> CreateMonsterSoulStats(DungeonMonster dungeonMonster, int level, int enhanceLevel) =>
        GetStats(ConfigController.ConfigMonsterStatData.GetRecordByKeySearch(dungeonMonster.statId.ToCompositeId())!.statData, level, enhanceLevel);

    /// <summary>Also determines who has the first turn.</summary>
    /// <param name="selfTurn">Whether the hero can have the first turn. A fast monster takes it anyway.</param>
    public static DataEnemyInCombat CreateMonsterData(int id, EnemyTier tier, int level, bool selfTurn)
    {
        var monster = FindMonster(id);
        SetTurnOrder(selfTurn && !monster.ActsFirst);
        return CreateMonsterData(monster, tier, level, 0);
    }

    public static DataEnemyInCombat CreateMonsterData(ConfigMonsterDataRecord monsterData, EnemyTier tier, int level, int initDiff)
    {
        var stats = CreateMonsterSoulStats(ConfigController.ConfigMonsterStatData.GetRecordByKeySearch(monsterData.idStatData)!, level, initDiff, tier);
        return CreateEnemy(stats, monsterData.idCharacter, monsterData.id, tier, level, monsterData.levelEnhance);
    }

    /// <summary>For fixed battles: the enhancement level unlocks passives but does not increase the stats.</summary>
    public static DataEnemyInCombat CreateMonsterData(int id, EnemyTier tier, int level, int levelEnhance)
    {
        var monster = FindMonster(id);
        var enemy = CreateMonsterData(monster, tier, level, initDiff: 0);
        enemy.levelMonsterEnhance = levelEnhance;
        enemy.turnCD = monster.ActsFirst ? 0 : 1;
        return enemy;
    }

    public static DataEnemyInCombat CreateMonsterData(DungeonMonster dungeonMonster, int level)
    {
        int enhance = BattleHost.Mode.MonsterEnhanceLevel;
        return CreateEnemy(CreateMonsterSoulStats(dungeonMonster, level, enhance), dungeonMonster.id.characterId, dungeonMonster.id.ToCompositeId(),
            dungeonMonster.config.Tier, level, enhance);
    }

    /// <summary>The stats at a level and an enhancement level, both counted from 1.</summary>
    public static Dictionary<string, float> GetStats(List<CharacterStatData> statData, int level, int enhance)
    {
        Dictionary<string, float> stats = [];
        foreach (var stat in statData) stats[stat.statType.ToKey()] = GetMonsterStat(stat, enhance, level);
        return stats;
    }

    static DataEnemyInCombat CreateEnemy(Dictionary<string, float> stats, int character, int monster, EnemyTier tier, int level, int enhance) => new()
    {
        monsterCharacterId = character,
        idMonsterData = monster,
        levelMonster = level,
        levelMonsterEnhance = enhance,
        monsterTier = tier,
        soulStat = stats,
        currentHp = stats.GetValueOrDefault(StatType.MaxHP.ToKey()),
    };

    /// <summary>Returns a default monster for an unknown id, because a battle needs an enemy.</summary>
    static ConfigMonsterDataRecord FindMonster(int id)
    {
        if (ConfigController.ConfigMonsterData.GetRecordByKeySearch(id) is { } monster) return monster;
        var other = ConfigController.ConfigMonsterData.Records[0];
        Log.Error($"There is no monster {id}; {other.id} takes its place.");
        return other;
    }
}
