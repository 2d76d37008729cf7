using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Tests.Save;

namespace Mythloom.Tests.Services;

public sealed class ChangingWeightTests : IDisposable
{
    readonly SavedGame _game = new();

    public ChangingWeightTests()
    {
        DataPath.SetupModePath("adventureData");
        DataAPIController.SetData(new AdventureData(), "adventureData");
    }

    public void Dispose() => _game.Dispose();

    static List<float>? Saved() => DataAPIController.GetData<List<float>?>(DataPath.ADVENTURE_UNSTABLE_WEIGHT, "events");

    static UnstableWeightSystem<StageEventType> Events(string? key) =>
        new(key, i => i == 0 ? StageEventType.Monster : StageEventType.Merchant, type => type == StageEventType.Monster ? 0 : 1);

    [Fact]
    public void An_event_that_was_met_comes_less_often_also_after_a_reload()
    {
        var events = Events("events");
        events.AddIntoSourceList([5, 3]);
        events.Change(StageEventType.Monster, weight => weight - 2);
        Assert.Equal([3, 3], Saved());
        Assert.Equal("Monster: 3\nMerchant: 3\nsum: 6\n", events.ToString());

        var reloaded = Events("events");
        reloaded.AddIntoSourceList(Saved()!);
        reloaded.Change(StageEventType.Monster, _ => 0);
        Assert.Equal(StageEventType.Merchant, reloaded.GetRandomFromList());
        Assert.Equal(3, events.GetWeightValue(StageEventType.Monster));

        reloaded.Dispose();
        Assert.Null(Saved());
    }

    [Fact]
    public void Weights_without_a_key_leave_the_save_alone()
    {
        var heard = _game.Listen(DataPath.ADVENTURE_UNSTABLE_WEIGHT);
        var events = Events(null);
        events.AddIntoSourceList([5, 3]);
        events.Change(0, weight => weight + 1);
        events.Dispose();
        Assert.Empty(heard);
    }

    [Fact]
    public void A_rarity_keeps_its_weight_under_its_name()
    {
        UnstableWeightElementSystem<CardRarity> rarities = new("rewards");
        rarities.AddIntoSourceList([new CardRarityRewardWeightData(CardRarity.Common, 1), new CardRarityRewardWeightData(CardRarity.Epic, 4)]);
        Assert.Equal((1, -1), (rarities.ToIndex(CardRarity.Epic), rarities.ToIndex(CardRarity.Rare)));
        Assert.Equal(4, rarities.GetWeightValue(CardRarity.Epic));
        Assert.Equal(CardRarity.Epic, rarities.GetRandomFromList([new((int)CardRarity.Common, 0)]));
        Assert.Equal([1, 4], DataAPIController.GetData<List<WeightElement>>(DataPath.ADVENTURE_UNSTABLE_WEIGHT_ELEMENT, "rewards").Select(e => e.weight));
    }
}
