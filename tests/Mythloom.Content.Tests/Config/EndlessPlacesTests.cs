using Mythloom.Game.Config;
using Mythloom.Game.Maps.NodeMapGen;

namespace Mythloom.Tests.Config;

public class EndlessPlacesTests
{
    public EndlessPlacesTests() => ConfigController.InitConfig().GetAwaiter().GetResult();

    static List<ConfigMapRecord> Maps => ConfigController.ConfigMap.Records;

    [Fact]
    public void No_map_shares_its_place_with_another_or_with_the_final_boss()
    {
        var lairs = ConfigController.ConfigEndlessDifficultyLevel.Records.Select(difficulty => difficulty.bgName).Distinct();
        Assert.Distinct(Maps.Select(map => map.bgName).Concat(lairs));
    }

    [Fact]
    public void Each_region_and_the_final_boss_have_music_of_their_own()
    {
        var regions = Maps.GroupBy(map => map.stageRange, map => (map.idBGM, map.idBGMCombat)).Select(region => Assert.Single(region.Distinct())).ToList();
        Assert.Distinct(regions.Select(region => region.idBGM).Concat(regions.Select(region => region.idBGMCombat)).Append(GameConfig.instance.config.idBGM));
    }

    /// <summary>A loop has ten stages in its camp, and the camp is the only part of a loop that the player can't choose.</summary>
    [Fact]
    public void The_next_loop_seldom_begins_with_the_enemies_of_the_last()
    {
        const float seldom = .15f;
        var camps = ConfigController.ConfigEndlessDifficultyLevel.Records.Select(difficulty => PeopleOf(MapGeneration.GetLoopMap(difficulty.id))).ToList();
        foreach (var (last, next) in camps.Zip(camps.Skip(1)))
        {
            Assert.InRange(ChanceToMeetAgain(last.normalMonsterCollection, next.normalMonsterCollection), 0, seldom);
            Assert.InRange(ChanceToMeetAgain(last.eliteMonsterCollection, next.eliteMonsterCollection), 0, seldom);
            Assert.InRange(ChanceToMeetAgain(last.bossCollection, next.bossCollection), 0, .5f);
        }

        static float ChanceToMeetAgain(List<ConfigMonsterWeight> last, List<ConfigMonsterWeight> next) =>
            last.Join(next, monster => monster.id, monster => monster.id, (before, again) => before.weight * again.weight).Sum()
                / (last.Sum(monster => monster.weight) * next.Sum(monster => monster.weight));
    }

    [Fact]
    public void Every_map_has_three_elites_for_the_stage_that_offers_only_elites() =>
        Assert.Empty(Maps.Where(map => PeopleOf(map.id).eliteMonsterCollection.DistinctBy(elite => elite.id).Count() < 3).Select(map => map.id));

    static ConfigMonsterCollectionRecord PeopleOf(int map) =>
        ConfigController.ConfigMonsterCollection.GetRecordByKeySearch(ConfigController.ConfigMapPools.GetRecordByKeySearch(map)!.idMonsterCollection)!;
}
