using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Services;
using Mythloom.Screens.Rewards;
using Mythloom.Tests.Save;

namespace Mythloom.Tests.Screens;

public sealed class RewardPopupTests : IDisposable
{
    static readonly Vector2 Anywhere = new(10);

    readonly SavedGame _game = new();
    readonly List<string> _closed = [];

    public RewardPopupTests() => PopupController.PopupCollection = new() { { PopupIndex.RewardPopup, () => new RewardPopup() } };

    Headless Player => _game.Stage;

    static bool IsOpen => PopupController.instance.IsActive(PopupIndex.RewardPopup);

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_reward_asked_for_meanwhile_waits_for_its_turn()
    {
        Show("first", [Item.Currency(CurrencyType.Diamonds, 100)]);
        Show("second", [Item.Shard(17, 5)]);
        Player.Run(.4);
        // A click before the animation of the page has ended does not close it.
        Player.Tap(Anywhere);
        Player.Run(.5);
        Assert.Empty(_closed);
        Player.Tap("100");
        Player.Run(1);
        Assert.Equal(["first"], _closed);
        Player.Tap("5");
        Player.Run(.5);
        Assert.Equal(["first", "second"], _closed);
        Assert.False(IsOpen);
    }

    [Fact]
    public void Who_closes_a_reward_may_show_the_next()
    {
        PopupController.instance.ShowPopup(new RewardPopupParam([Item.Shard(17, 5)], [], () => Show("next", [Item.Shard(18, 6)])));
        Player.Run(1);
        Player.Tap(Anywhere);
        Player.Run(1);
        Assert.True(IsOpen);
        Player.Tap("6");
        Player.Run(.5);
        Assert.Equal(["next"], _closed);
        Assert.False(IsOpen);
    }

    /// <summary>Each hero takes 0.9 s. With more than two heroes, a click after the current one skips the others.</summary>
    [Theory]
    [InlineData(2, 1.9)]
    [InlineData(3, 1)]
    public void Heroes_step_forward_one_by_one(int count, double untilPage)
    {
        Show("heroes", [Item.Currency(CurrencyType.Gold, 7)], [.. new[] { 17, 18, 19 }.Take(count).Select(id => new GachaResultData(Item.Hero(id)))]);
        Player.Run(ClickJudge.Reaction);
        Player.Tap(Anywhere);
        Player.Run(untilPage - .2 - ClickJudge.Reaction);
        Assert.Throws<InvalidOperationException>(() => Player.Hover("7"));
        Player.Run(.4);
        Player.Hover("7");
        Assert.Empty(_closed);
    }

    [Fact]
    public void Heroes_alone_leave_by_themselves()
    {
        Show("heroes", [], [new(Item.Hero(19))]);
        Player.Run(1.3);
        Assert.Equal(["heroes"], _closed);
        Assert.False(IsOpen);
    }

    [Fact]
    public void A_new_hero_who_is_the_only_reward_is_also_on_the_page()
    {
        Show("hero", [Item.Hero(19)], [new(Item.Hero(19))]);
        Player.Run(5);
        Assert.Empty(InSight.Seen<HeroRewardPopupElement>());
        Player.Hover(CharacterNameLocalizer.GetCharacterNameLocalized(19));
        Player.Tap(Anywhere);
        Player.Run(1);
        Assert.Equal(["hero"], _closed);
    }

    /// <summary>A duplicate and surplus shards are converted, each within 2.3 s.</summary>
    [Fact]
    public void What_the_player_has_already_turns_into_something_else()
    {
        Show("converted", [Item.Shard(17, 20)],
            [new(Item.Hero(17), Item.Shard(17, 20)), new(Item.Shard(18, 9), Item.Currency(CurrencyType.Mileage, 4))]);
        Player.Run(1);
        Player.RestOn("Atalanta", 1.2);
        Player.RestOn("x20", 1);
        Player.RestOn("x9", 2);
        Player.Hover("x4");
    }

    [Fact]
    public void Things_of_the_world_have_a_page_of_their_own()
    {
        PopupController.instance.ShowPopup(new RewardPopupParam([Item.Currency(CurrencyType.Gold, 7)], [new Relic()], () => _closed.Add("both")));
        Player.Run(1);
        Player.Tap(Anywhere);
        Player.Run(1);
        Assert.Empty(_closed);
        Player.Tap(Anywhere);
        Player.Run(.5);
        Assert.Equal(["both"], _closed);
    }

    [Fact]
    public void The_purse_hears_what_it_gained()
    {
        List<(int, CurrencyType)> gains = [];
        Action<int, CurrencyType, Vector2> hear = (amount, type, _) => gains.Add((amount, type));
        RewardPopup.Collected += hear;
        Show("money", [Item.Currency(CurrencyType.PhoenixFeather, 20), Item.Currency(CurrencyType.Diamonds, 60), Item.Currency(CurrencyType.Diamonds, 40),
            Item.Shard(17, 5)]);
        Player.Run(1);
        Player.Tap(Anywhere);
        RewardPopup.Collected -= hear;
        Assert.Equal([(100, CurrencyType.Diamonds), (20, CurrencyType.PhoenixFeather)], gains);
    }

    void Show(string name, List<Item> items, List<GachaResultData>? heroes = null) =>
        PopupController.instance.ShowPopup(new RewardPopupParam(items, heroes, () => _closed.Add(name)));

    sealed class Relic : IWorldItemShower;
}
