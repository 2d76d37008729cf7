using Mythloom.Game.Config;
using Mythloom.Game.Gacha;
using Mythloom.Tests.Save;
using static Mythloom.Tests.Gacha.SummonTables;

namespace Mythloom.Tests.Gacha;

public sealed class OddsTests : IDisposable
{
    const int Pulls = 30_000;

    readonly SavedGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_odds_of_the_games_own_banners_are_those_rolled()
    {
        AssertAgrees(GachaSimulation.OfNormalBanner(PremiumBanner.PREMIUM_ID_CONFIG_BANNER, null)!);
        AssertAgrees(GachaSimulation.OfNormalBanner(BeginnerBanner.ID_CONFIG_BANNER, null)!);
        AssertAgrees(GachaSimulation.OfPack(1)!, pityEvery: 30);
        foreach (var banner in ConfigController.ConfigGachaBanner.Records) AssertAgrees(GachaSimulation.OfSpecialBanner(banner.id)!, banner.pityCount);
    }

    [Theory]
    [InlineData("all tiers")]
    [InlineData("no Epic")]
    [InlineData("wishlist")]
    [InlineData("wishlist without a Legendary")]
    [InlineData("limited")]
    public void The_odds_shown_are_those_rolled_whatever_the_cast(string cast)
    {
        using SummonTables tables = new();
        if (cast != "all tiers") Offer(cast == "no Epic" ? [.. Rare, .. Legendary] : Legendary, "2~1;3~1");
        int[]? wishlist = cast switch { "wishlist" => [EventHero, 606, 607], "wishlist without a Legendary" => [17], _ => null };

        if (cast == "limited") AssertAgrees(GachaSimulation.OfSpecialBanner(LimitedRecord)!, pityEvery: 25);
        else AssertAgrees(GachaSimulation.OfNormalBanner(3, wishlist)!);
    }

    [Fact]
    public void Hero_and_shard_rows_alternate_and_small_chances_are_not_rounded_away()
    {
        using SummonTables tables = new();
        List<ItemWeight> pool = [new(Item.Hero(17), 1, 0), new(Item.Hero(19), 1, 0), new(Item.Hero(18), 1, 0), new(Item.Hero(621), 1, 0)];
        pool.AddRange([new(Item.Shard(17, 3), 3, 0), new(Item.Shard(601, 3), 1, 0)]);

        var rows = ProbabilityAPI.GetSummonProbabilityData(pool, [76, 20, 4], .03f, .97f, 1, [Item.Shard(601, 0)]);

        Assert.Equal([Item.Hero(18), Item.Shard(601, 3), Item.Hero(19), Item.Shard(17, 3), Item.Hero(17), default], rows.Select(row => row.item));
        Assert.Equal([.12, 24.25, .6, 72.75, 2.28, 0], rows.Select(row => Math.Round(row.rate, 4)));
        Assert.Equal((new Int2(2, 4), true), (rows[1].range, rows[1].isHighlight));
        Assert.Equal([33.3f, 33.3f, 33.4f], ProbabilityAPI.GetRateTier(pool));
    }

    [Theory]
    [InlineData(0, new[] { 20, 5 })]
    [InlineData(5, new[] { 5 })]
    public void Treasure_rows_stand_by_kind_and_an_amount_picks_the_highlighted_row(int listed, int[] highlighted)
    {
        var gold = Item.Currency(CurrencyType.Gold, 5);
        List<ItemWeight> pool = [new(gold, 13, 0), new(Item.Shard(17, 5), 1, 0), new(Item.Shard(17, 20), 1, 0), new(Item.Hero(18), 1, 0)];

        var rows = ProbabilityAPI.GetTreasureProbabilityData(pool, [Item.Shard(17, listed)]);

        Assert.Equal(Item.Hero(18), rows[0].item);
        Assert.Equal(6.3f, rows[0].rate);
        Assert.Equal(highlighted[0], rows[1].item.amount);
        Assert.Equal(gold, rows[3].item);
        Assert.Equal(81.3f, rows[3].rate);
        Assert.Equal(highlighted, rows.Where(row => row.isHighlight).Select(row => row.item.amount));
    }

    [Fact]
    public void Gems_come_as_often_as_shown_and_only_those_that_the_card_takes()
    {
        var card = ConfigController.ConfigCardData.Records.First(card => card.listAvailableGem.Count >= 2);
        int[] gems = [.. card.listAvailableGem.Take(2)];
        ConfigGachaCardPack shared = new()
        {
            defaultCardTypeWeight = [new(0, 80), new(1, 20)], gemWeightPool = [new(gems[0], 1), new(99, 50), new(gems[1], 3)],
        };
        CardPackGachaResultWeight table = new(new() { cardWeightPool = [new(card.id.x, 1)] }, shared);
        GachaResultGetter getter = new(table);

        var rolled = Enumerable.Range(0, Pulls).CountBy(_ => getter.Gacha(null, out int _).Item.id % 100).ToDictionary();

        Assert.Equal([(0, 80), (gems[0], 5), (gems[1], 15)], table.GetGemChances(card.id.x));
        Assert.All(table.GetGemChances(card.id.x), gem => Assert.Equal(gem.Chance, 100f * rolled[gem.Gem] / Pulls, 1f));
        shared.gemWeightPool = [new(99, 1)];
        Assert.Equal([(0, 100)], table.GetGemChances(card.id.x));
    }

    /// <summary>Allows four and a half standard deviations. The seed is fixed by the virtual clock.</summary>
    static void AssertAgrees(GachaSimulation simulation, int pityEvery = 0)
    {
        for (int i = 0; i < Pulls; i++) simulation.Pull();

        Assert.Equal(pityEvery == 0 ? 0 : Pulls / pityEvery, simulation.PityPulls);
        Assert.Equal(100, simulation.Shown.Values.Sum(), .01);
        Assert.Empty(simulation.Rolled.Keys.Except(simulation.Shown.Keys));
        Assert.InRange(simulation.LargestDeviation, 0, 4.5);
    }
}
