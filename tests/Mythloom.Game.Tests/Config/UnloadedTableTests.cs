using Mythloom.Game.Config;
using Mythloom.Game.Foundation;
using Newtonsoft.Json;

namespace Mythloom.Tests.Config;

/// <summary>Tables, cells and searches that the game's own content does not use.</summary>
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
