using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Screens.Information;
using MapNode = Mythloom.Game.Save.NodeMapGen.Node;

namespace Mythloom.Screens.Island;

/// <summary>The content of a region, as its details show it.</summary>
/// <param name="Place">Name of the location.</param>
/// <param name="Curses">Active curses come first.</param>
/// <param name="CurseLoop">The loop that determines the level of the curses.</param>
/// <param name="Coins">Null for the goal.</param>
/// <param name="Cards">Null for the goal.</param>
public sealed record NodeContents(
    string Title, string Description, Artwork? Place, List<(int Id, EnemyTier Tier)> Enemies, List<int> Curses, int CurseLoop,
    List<WeightElement>? Coins, List<Int2>? Cards)
{
    public static bool IsGoal(MapNode node) => node.IdNode < 0;

    public static ConfigEndlessDifficultyLevelRecord Difficulty =>
        ConfigController.ConfigEndlessDifficultyLevel.GetDiffByStage(WorldInformation.instance?.CurrentStage ?? 1);

    public static NodeContents Of(MapNode node, int loopCount)
    {
        if (IsGoal(node))
        {
            return new(Texts.General("final_boss_title"), Texts.General("final_boss_des"), ResourceLoader.instance.GetMapBackgroundSprite(Difficulty.bgName),
                [.. Difficulty.mapBossPhases.Select(phase => (phase, EnemyTier.Boss))], [.. BattleHost.Mode.GetFinalBossCurseIndices()],
                PassiveInfoUIElement.AnyLoop, null, null);
        }
        var map = ConfigController.ConfigMap.GetRecordByKeySearch(node.IdNode)!;
        var pools = ConfigController.ConfigMapPools.GetRecordByKeySearch(node.IdNode)!;
        var monsters = ConfigController.ConfigMonsterCollection.GetRecordByKeySearch(pools.idMonsterCollection)!;
        List<(int, EnemyTier)> enemies =
        [
            (node.BlueprintID, EnemyTier.Boss),
            .. monsters.eliteMonsterCollection.Select(elite => (elite.id, EnemyTier.EliteMonster)),
            .. monsters.normalMonsterCollection.Select(monster => (monster.id, EnemyTier.Monster)),
        ];
        return new(LocalizeUtility.MapName(map.id), Texts.CampaignMode($"map_{map.id:00}_des"), ResourceLoader.instance.GetMapBackgroundSprite(map.bgName),
            enemies, [.. map.mapCurse.OrderBy(id => ConfigController.ConfigMapCurse.GetRecordByKeySearch(id)!.loopToApply > loopCount)], loopCount,
            map.classCurrencyDropable.FindAll(drop => drop.id > 0), ConfigController.ConfigCardReward.GetRecordByKeySearch(pools.idCardPool)!.cardPool);
    }
}
