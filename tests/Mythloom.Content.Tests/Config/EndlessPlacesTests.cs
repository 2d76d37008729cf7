using Mythloom.Game.Config;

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
}
