using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Combat;

/// <summary>Creates the enemy of the next battle and its rewards, and saves both.</summary>
public sealed partial class MonsterGenerator
{
    public static DataEnemyInCombat CreateNewMonster(EnemyTier enemyTier, int id, bool isHasTreasure, bool selfTurn)
    {
        var enemy = SaveEnemy(CreateMonsterData(id, enemyTier, BattleHost.Mode.DiffLevel, selfTurn));
        SetReward(enemyTier, isHasTreasure);
        return enemy;
    }

    /// <param name="initDiff">Added to the difficulty of the mode.</param>
    public static DataEnemyInCombat CreateNewMonster(EnemyTier enemyTier, int id, int initDiff, bool isHasTreasure)
    {
        var monster = FindMonster(id);
        var enemy = CreateMonsterData(monster, enemyTier, BattleHost.Mode.DiffLevel, initDiff);
        enemy.diffLevel = initDiff;
        SetTurnOrder(isHeroFirst: !monster.ActsFirst);
        SetReward(enemyTier, isHasTreasure);
        return SaveEnemy(enemy);
    }

    public static DataEnemyInCombat CreateNewMonster(ConfigFixedBattleEventRecord data)
    {
        var enemy = SaveEnemy(CreateMonsterData(data.monsterId, data.monsterTier, data.monsterLevel, data.monsterLevelEnhance));
        SetTurnOrder(isHeroFirst: !FindMonster(data.monsterId).ActsFirst);
        BattleHost.Run.SetReward(data);
        return enemy;
    }

    public static DataEnemyInCombat CreateNewMonster(DungeonMonster dungeonMonster, bool selfTurn)
    {
        var enemy = SaveEnemy(CreateMonsterData(dungeonMonster, BattleHost.Mode.DiffLevel));
        SetTurnOrder(selfTurn && ConfigDungeonMonster.DEFAULT_SPEED < 1);
        // For a boss, the dungeon gives its own rewards.
        if (dungeonMonster.enemyTier != EnemyTier.Boss) BattleHost.Run.RollDungeonReward(dungeonMonster.enemyTier, dungeonMonster.rewardItems);
        return enemy;
    }

    public static DataEnemyInCombat CreateEndlessModeBoss(int id) => CreateNewMonster(EnemyTier.Boss, id, isHasTreasure: true, selfTurn: true);

    /// <param name="phases">The monsters of the boss's phases, in order.</param>
    public static DataEnemyInCombat CreateEndlessModeFinalBoss(List<int> phases)
    {
        var enemy = CreateEndlessModeBoss(phases[0]);
        enemy.enemyPhases = phases;
        return SaveEnemy(enemy);
    }

    static DataEnemyInCombat SaveEnemy(DataEnemyInCombat enemy)
    {
        DataAPIController.SetData(enemy, DataPath.DATA_ENEMY_IN_COMBAT);
        return enemy;
    }

    /// <summary>A round ends with the turn of the side that comes second.</summary>
    public static void SetTurnOrder(bool isHeroFirst)
    {
        DataAPIController.SetData(isHeroFirst ? TargetType.Self : TargetType.Enemy, DataPath.CURRENT_TURN_OWNER);
        DataAPIController.SetData(isHeroFirst ? TargetType.Enemy : TargetType.Self, DataPath.END_ROUND_OWNER);
    }

    static void SetReward(EnemyTier tier, bool isHasTreasure)
    {
        if (isHasTreasure) BattleHost.Run.RollReward(tier);
        else DataAPIController.SetData(new CombatRewardData(), DataPath.COMBAT_REWARD);
    }
}
