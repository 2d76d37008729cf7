using Mythloom.Game.Config;
using Mythloom.Spare;
using Newtonsoft.Json;

namespace Mythloom.Tests.Config;

/// <summary>Tables, cells and searches that are not used by the game's own content.</summary>
public class UnloadedTableTests
{
    [Fact]
    public void Tables_are_read_in_the_order_of_their_fields()
    {
        Assert.True(TableFiles.Read<ConfigSample>("id\n7\n").HasRecord(7));
        var skill = TableFiles.Read<ConfigSkillData>("id,player,enemy\n3,\"1,2\",8\n").GetRecordByKeySearch(3)!;
        Assert.Equal([[1, 2], [8]], new[] { skill.listIdExecuterEffectOnPlayer, skill.listIdExecuterEffectOnEnemy });
        var mark = TableFiles.Read<ConfigWeeklyPass>("id,points,normal,premium\n1,40,1~1~5,1~2~9\n").GetRecordByKeySearch(1)!;
        Assert.Equal((40, 5, 9), (mark.pointRequired, mark.normalReward.amount, mark.premiumReward.amount));
        Assert.Equal(6, TableFiles.Read<ConfigWorldEffect>("id,effects\n2,3~2~6~2\n").GetRecordByKeySearch(2)!.activeEffectData[0].idEffect);
        Assert.Equal(8, TableFiles.Read<ConfigMonsterEnhancePassiveData>("id,effects\n2,3~1~8\n").GetRecordByKeySearch(2)!.passiveData[0].idEffect);
        Assert.Equal(30, TableFiles.Read<ConfigForgottenLakeEvent>("reward,30").reward);
    }

    [Fact]
    public void A_collection_filled_out_of_order_is_found_by_key()
    {
        ConfigFixEventCollection collection = new();
        ConfigFixEvent events = new();
        collection.Records.AddRange([new() { id = 9, fixedEventData = events }, new() { id = 2 }, new() { id = 5 }]);
        collection.OnEnable();
        Assert.Same(events, collection.GetRecordByKeySearch(9)?.fixedEventData);
    }

    [Fact]
    public void An_older_gem_is_drawn_from_its_own_rarity_only()
    {
        var gems = TableFiles.Read<ConfigAttachmentGem>("id,rarity,rate,price\n1,Common,9,10\n2,Rare,0,20\n");
        Assert.Equal([-1, 1, 2, 0], new[] { ItemRarity.None, ItemRarity.Common, ItemRarity.Rare, ItemRarity.Epic }.Select(gems.GetRandomCardReward));
    }

    [Fact]
    public void A_key_drop_without_a_readable_key_gives_the_first() => Assert.Equal([new(.5f, 2, 3), new(1, 4, 1), new(1, 1, 1)],
        JsonConvert.DeserializeObject<List<ConfigDungeonKeyDrop>>("\"0.5~2~3;;1~4;1~1~x\"", new ConfigDungeonKeyDrop.JsonConverter())!);

    [Fact]
    public void The_highest_stats_share_a_tie_and_never_include_health()
    {
        var stats = JsonConvert.DeserializeObject<List<StatData>>("\"2~7~1;3~99~1;0~7~0.5,2;1~6~1;4~50~1\"", new JsonConvertMonsterStatFactorData())!;
        Assert.Equal([.5f, 2], stats[2].StatFactor);
        Assert.Equal([ComboType.BlueCombo, ComboType.GreenCombo], StatUlti.GetMaxValue(stats));
        Assert.Equal(["K_Str"], StatUlti.GetMaxValue(new Dictionary<string, float> { ["K_Hp"] = 9, ["K_Agi"] = 1, ["K_Str"] = 2 }));
        Assert.Equal([StatType.MagicalPower, StatType.PhysicalResistance], StatUlti.GetMaxValue([1f, 3, 2, 0, 0, 80, 3]));
        Assert.Throws<ArgumentException>(() => StatUlti.GetMaxValue(Array.Empty<float>()));
    }

    [Fact]
    public void A_link_of_several_targets_is_read_in_order()
    {
        var paths = JsonConvert.DeserializeObject<Link>("""{ "paths": "4=12~3;0=" }""")!.paths;
        Assert.Equal(["OPEN_POPUP 12 3", "GOTO_VIEW "], new GotoViewData("", paths).paths.Select(path => $"{path.type} {string.Join(' ', path.listParam)}"));
    }

    [Fact]
    public void Build_settings_are_read_from_json()
    {
        var settings = JsonConvert.DeserializeObject<PlatformSetting>("""{ "platforms": [{ "platform": 2, "scenes": [{ "scenePath": "Boot" }] }] }""")!;
        Assert.Equal((Platform.Mobile, "Boot"), (settings.Platforms[0].platform, settings.Platforms[0].scenes[0].scenePath));
    }

    [Theory]
    [InlineData("leech", true)]
    [InlineData("attacked", true)]
    [InlineData("120", true)]
    [InlineData("12", false)]
    public void A_passive_is_found_by_its_whole_id_or_a_part_of_its_kinds(string search, bool isFound) => Assert.Equal(isFound,
        new ConfigPassiveDataRecord { id = 120, passiveType = PassiveType.LeechSeed, passiveCondition = PassiveConditionType.BeingAttacked }.IsMatch(search));

    [Fact]
    public void A_card_is_matched_by_number_cost_consumption_and_colour()
    {
        ConfigCardDataRecord card = new() { id = new(2005, 1), costType = CardCostType.HP, cardConsumeType = CardConsumeType.Purge };
        Assert.Equal((true, false), (card.IsMatch("2005"), card.IsMatch("200")));
        Assert.Equal([1, 3, 2, -1, -1], EnumExtensions.GetAllItems<GemCondition>(GemCondition.ByCardColor)
            .Select(condition => Enumerable.Range(0, 5).FirstOrDefault(param => CardGemGen.Get(card, condition, param), -1)));
        Assert.Equal((999, 999), (ConfigBasicDeck.GetDexIndex(ComboType.RedCombo), ConfigBasicDeck.GetDexIndex([ComboType.BlueCombo, ComboType.PureCombo])));
    }

    sealed class Link
    {
        [JsonConverter(typeof(JsonConverterGotoViewData))] public List<SingleGotoViewData> paths = [];
    }
}
