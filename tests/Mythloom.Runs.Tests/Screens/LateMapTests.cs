using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Tests.Screens;

/// <summary>The last stage of maps 4 and 5 with the real screens. The stages before it are covered by the balance tests.</summary>
public sealed class LateMapTests
{
    [Theory]
    [InlineData(4, 66)]
    [InlineData(5, 78)]
    public void Beating_the_boss_as_the_last_quest_finishes_the_map_and_wins_its_hero(int map, int hero)
    {
        using StartedGame game = new(1280, 720, map);
        PointerPlayer player = new(game, map) { Map = map };
        player.GrowHeroes();
        for (int before = 1; before < map; before++) DataCampaignModeAPI.OnFinishMap(before, 17);
        var saved = DataAPIController.GetData<CampaignMapData>(DataPath.CAMPAIGN_MAP_DATA, map);
        // All but the boss and the stages.
        foreach (int place in (int[])[0, 1, 3]) saved.questCompleted[place] = true;
        DataAPIController.SetData(saved, DataPath.CAMPAIGN_MAP_DATA, map);
        game.EnterHome();
        game.BeginRun(map, prepare: () =>
        {
            DataAPIController.SetData(ConfigController.ConfigCampaignMap.GetRecordByKeySearch(map)!.mapDuration, DataPath.CURRENT_STAGE_ADVENTURE_DATA);
            DataAPIController.SetData(200f, DataPath.CHARACTER_SOUL_STAT, StatType.PhysicalPower);
        });
        player.PlayToTheEnd();
        Assert.Equal(MapState.Finshed, DataAPIController.GetData<CampaignMapData>(DataPath.CAMPAIGN_MAP_DATA, map).state);
        Assert.NotNull(DataAPIController.GetData<PlayerHeroData?>(DataPath.UNLOCKED_CHARACTERS, hero));
        Assert.Empty(game.Complaints);
    }
}
