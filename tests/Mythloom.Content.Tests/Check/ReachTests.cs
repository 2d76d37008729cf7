using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Run;

namespace Mythloom.Tests.Config.Content;

/// <summary>Finds what was authored but can never be met, because nothing in the content leads to it.</summary>
public class ReachTests
{
    /// <summary>The endless mode offers its gate itself, and the others are no events but signs for the map.</summary>
    static readonly StageEventType[] NeedNoTable =
        [StageEventType.SecretGate, StageEventType.Skip, StageEventType.ConvertReward, StageEventType.Block, StageEventType.DangerousZone];

    /// <summary>Heroes who fight, and the figures of special events, are called by the rules.</summary>
    const int FirstEnemy = 600, LastEnemy = 799;

    /// <summary>The campaign gives them before a duel.</summary>
    static readonly string[] RelicsOfTheCampaign = ["mirror_of_truth", "the_epoch_shard"];

    /// <summary>Written, but in no pool yet: enemies get up once.</summary>
    const int CurseInReserve = 101;

    readonly ContentCheck _named;
    readonly SpecialEventCollection _stories;

    public ReachTests()
    {
        ConfigController.InitConfig().GetAwaiter().GetResult();
        _named = new(TableFiles.All);
        _named.Run();
        _stories = new(SpecialEventCollection.Scripts, Assert.Fail);
    }

    [Fact]
    public void Every_card_is_in_a_pool_a_pack_a_story_or_made_by_an_effect()
    {
        EffectCheck effects = new(TableFiles.All);
        effects.Run();
        var given = _stories.ActionRecords.OfType<InsertDeckActionSO>().SelectMany(action => action.Cards).Select(card => card.Id).ToHashSet();
        AssertMet(_named.Unnamed(ConfigController.ConfigCardData).Select(row => ((ConfigCardDataRecord)row.Record).id)
            .Where(card => !effects.Cards.Contains(card) && !given.Contains(card)).Select(card => $"card {card.x}, variant {card.y}"));
    }

    [Fact]
    public void Every_relic_is_dropped_made_or_given()
    {
        var given = _stories.ActionRecords.OfType<AddWorldItemActionSO>().SelectMany(action => action.itemData).Select(item => item.key)
            .Concat(UniqueRelicCrafter.SoulEssenceAction.Recipes.Concat(UniqueRelicCrafter.GoldenFurAction.Recipes).Select(recipe => recipe.Key))
            .Concat(RelicsOfTheCampaign).ToHashSet();
        AssertMet(ConfigController.ConfigWorldItem.Records.Where(relic => relic.dropWeight <= 0 && !given.Contains(relic.key)).Select(relic => relic.key));
    }

    [Fact]
    public void Every_enemy_stands_on_a_map() =>
        AssertMet(_named.Unnamed(ConfigController.ConfigMonsterData).Select(row => ((ConfigMonsterDataRecord)row.Record).id)
            .Where(id => id is >= FirstEnemy and <= LastEnemy).Select(id => $"monster {id}"));

    [Fact]
    public void Every_daily_quest_is_in_a_pool()
    {
        var drawn = ConfigController.ConfigDailyQuestPool.Records.SelectMany(pool => pool.questPools).ToHashSet();
        AssertMet(ConfigController.ConfigDailyQuest.Records.Where(quest => !drawn.Contains(quest.id)).Select(quest => $"daily quest {quest.id}"));
    }

    [Fact]
    public void Every_curse_lies_on_a_map_or_in_a_pool() =>
        AssertMet(_named.Unnamed(ConfigController.ConfigMapCurse).Select(row => ((ConfigMapPassiveRecord)row.Record).id)
            .Where(curse => curse != CurseInReserve).Select(curse => $"curse {curse}"));

    [Fact]
    public void Every_event_happens_somewhere() =>
        AssertMet(Enum.GetValues<StageEventType>().Except(NeedNoTable).Where(type => !_named.Members.Contains(type)).Select(type => $"event {type}"));

    static void AssertMet(IEnumerable<string> unmet)
    {
        string names = string.Join('\n', unmet);
        Assert.True(names == "", $"No player can meet these:\n{names}");
    }
}
