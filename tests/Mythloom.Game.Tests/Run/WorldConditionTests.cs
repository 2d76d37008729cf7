using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Tests.Run;

public sealed class WorldConditionTests
{
    /// <summary>Atalanta fights Chiron, a centaur, with 4 gold, 2 gems and a counter for lucky money of 6. There is no world map.</summary>
    [Theory]
    [InlineData(13, "3~5~17 4~18 5~22 14~1 10~2 9~0 16~0", "3~18 4~17 5~1 14 7 10~3 9~1 16~1 17~1 17~99")]
    [InlineData(13, "8 8~4 19~3 20~3 20~12", "8~3 19~4 20~1 20~0 20~13")]
    [InlineData(1, "8~1", "19~1 20~3")]
    [InlineData(3, "11~5~3~0 11~6~3~2 18~1~5~0 18~1~4~3", "11~6~3~0 11~6~3~9 18~1~4~0 18~1~4~4")]
    [InlineData(3, "8", "0~21 1~5 2~1 6~601 12~1 13~1~2 15 99 10")]
    public void Conditions_read_the_run(int stage, string met, string unmet)
    {
        using Journey run = new(stage: stage);
        run.World.SetIDEnemy(22);
        DataAdventureAPI.ChangeCurrency(CurrencyType.Gold, 4);
        WorldInformation.OnAddGem(2);
        DataAPIController.SetData(6f, DataPath.WORLD_INFO_CACHE_DATA, WorldInfoKey.LuckyMoney);
        var holding = $"{met} {unmet}".Split(' ').Where(text => WorldCondition.GetConditionValue(SpecialEventConditionData.FromString(text)));
        Assert.Equal(met, string.Join(' ', holding));
    }

    [Fact]
    public void Conditions_count_the_stages_of_a_dungeon_as_the_player_does()
    {
        using Journey run = new(stage: 3);
        GameManager.CurrentGameMode = GameMode.Dungeon;
        Assert.True(WorldCondition.GetConditionValue(new(WorldConditionType.StageMod10Equal, [4])));
    }

    [Fact]
    public void A_live_condition_follows_the_map_until_it_is_disposed()
    {
        using Journey run = new();
        using var stay = WorldCondition.GetCondition(new(WorldConditionType.StayInMap, []))!;
        var depth = WorldCondition.GetCondition(new(WorldConditionType.MapDepth, [2]))!;
        List<bool> told = [];
        stay.RegisteringMetConditionChanged(told.Add);
        Assert.Equal((true, false), (stay.IsMet(), depth.IsMet()));
        run.World.SetCurrentMapCoord(new(21, new(0, 2)));
        Assert.Equal((false, true), (stay.IsMet(), depth.IsMet()));
        Assert.Equal([false], told);
        depth.Dispose();
        run.World.SetCurrentMapCoord(new(22, new(0, 3)));
        Assert.True(depth.IsMet());
    }
}
