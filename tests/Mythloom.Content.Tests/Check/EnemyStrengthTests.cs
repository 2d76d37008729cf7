using Mythloom.Game.Combat;
using Mythloom.Game.Config;

namespace Mythloom.Tests.Config.Content;

public class EnemyStrengthTests
{
    /// <summary>Its hits would deal 0 damage.</summary>
    [Fact]
    public void No_enemy_hits_with_a_stat_that_it_lacks()
    {
        ConfigController.InitConfig().GetAwaiter().GetResult();
        var harmless =
            from monster in ConfigController.ConfigMonsterData.Records
            let stats = ConfigController.ConfigMonsterStatData.GetRecordByKeySearch(monster.idStatData)!.statData
            let inDungeon = ConfigController.DungeonConfig.MonsterActionTier.GetRecordByKeySearch(monster.id)?.actionIdPool ?? monster.idActionPool
            from queue in new[] { monster.idActionPool, inDungeon }.Distinct().Select(ConfigController.ConfigMonsterActionData.GetRecordByKeySearch)
            from action in queue.actionQueue.SelectMany(static turn => turn.data)
            from step in ConfigController.ConfigCardData.GetRecordByKeySearch(action.id)?.executerData ?? []
            where ConfigController.ConfigExecuter.GetRecordByKeySearch(step.id)?.executerType == ExecuterType.DealDamage && step.parameters.parameters.Count > 1
            let stat = DamageUtility.ElementalTypeToStatType((DamageElemental)step.parameters.parameters[1])
            where !stats.Exists(entry => entry.statType == stat && entry.statBase > 0)
            select $"monster {monster.id}, card {action.id.x}: {stat}";
        Assert.Empty(harmless);
    }

    /// <summary>After the last turn, the first follows again. Cards that do not exist are named by the content check.</summary>
    [Fact]
    public void No_enemy_leaves_the_hero_alone_for_two_turns()
    {
        ConfigController.InitConfig().GetAwaiter().GetResult();
        var idle =
            from queue in ConfigController.ConfigMonsterActionData.Records
            let isIdle = queue.actionQueue.ConvertAll(static turn => !turn.data.Exists(static action => ReachesTheHero(action.id)))
            where isIdle.Index().Any(turn => turn.Item && isIdle[(turn.Index + 1) % isIdle.Count])
            select queue.id;
        Assert.Empty(idle);

        static bool ReachesTheHero(Int2 card) =>
            ConfigController.ConfigCardData.GetRecordByKeySearch(card)?.executerData.Exists(static step => step.target == TargetType.Enemy) ?? true;
    }
}
