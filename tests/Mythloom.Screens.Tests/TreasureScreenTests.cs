using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Screens.Battle;
using Mythloom.Screens.Goods;
using Mythloom.Screens.Run;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;
using static Mythloom.Tests.Screens.ShoppingTrip;

namespace Mythloom.Tests.Screens;

public sealed class TreasureScreenTests : IDisposable
{
    const string CardTile = "Treasure 4";
    static readonly List<Int2> Offered = [new(1033, 0), new(1012, 0), new(11, 0)];

    readonly ShoppingTrip _trip = new();

    public void Dispose() => _trip.Dispose();

    [Fact]
    public void One_by_one_the_player_empties_the_chest_and_may_put_the_cards_off_until_last()
    {
        var (coins, cards, stage) = Win();
        _trip.Stage.Picture("treasure-chest");
        _trip.DoubleClick("Chest");
        _trip.Stage.RestOn("Treasure 3", .5);
        _trip.Stage.Picture("treasure");
        _trip.Stage.Hover("Coins x22");
        _trip.Tap("Treasure 0", CardTile, "Put reward back", "Treasure 1", "Treasure 2", "Treasure 3");
        Assert.Equal(coins + 22, Coins);
        Assert.Equal(cards, RunDeck.Count);
        Assert.Equal(stage, Mode.CurrentStage);
        Assert.Equal(2, Gems.Single().id);

        _trip.Tap(CardTile, "Reward card 1", "Reward card 0");
        _trip.Stage.Picture("card-reward");
        _trip.DoubleClick("Take reward");
        Assert.Equal((coins + 22, cards + 1, stage + 1), (Coins, RunDeck.Count, Mode.CurrentStage));
        Assert.Contains(RunDeck, card => card.id == Offered[0]);
        Assert.Empty(_trip.Complaints);
    }

    [Fact]
    public void Who_leaves_with_half_the_treasure_finds_the_chest_shut_again_and_is_paid_once()
    {
        var (coins, cards, stage) = Win();
        _trip.Tap("Chest", "Take treasure");
        Assert.Equal((coins + 22, ViewIndex.CardRewardView), (Coins, View));
        _trip.LeaveAndReturn();
        Assert.Equal(coins, Coins);
        Assert.True(RunScene.Current!.Boards.Hero.On);

        _trip.Tap("Chest", "Treasure 0");
        _trip.DoubleClick("Take treasure");
        Assert.Throws<InvalidOperationException>(() => _trip.Tap("Put reward back"));
        _trip.DoubleClick("Skip reward");
        Assert.Equal(coins + 22, Coins);
        Assert.Equal(cards, RunDeck.Count);
        Assert.Equal(stage + 1, Mode.CurrentStage);
        Assert.Equal(1, Gems.Single().stack);
    }

    [Fact]
    public void A_card_offered_after_a_battle_no_longer_counts_its_effects()
    {
        const int Chill = 6;
        var face = Layers.Canvas(LayerOrder.RunViews).Add(new CardContainerUI());
        string usual = Attack();
        Win(() =>
        {
            CombatController.instance.playerUnit.passiveManager.InitBuff(Chill, 5, EffectSource.General);
            Assert.NotEqual(usual, Attack());
        });
        _trip.Tap("Chest", "Take treasure");
        Assert.Equal((ViewIndex.CardRewardView, usual), (View, Attack()));

        string Attack()
        {
            face.Init(new CardInHandData(new Int2(1004, 0)), isShowGem: false);
            return face.Rules;
        }
    }

    [Fact]
    public void The_explanations_of_a_chosen_card_leave_the_button_that_takes_it_free()
    {
        Int2 broodComb = new(4034, 0);
        RunScene.Current!.Views.OnSwitchView(new CardOffer([new(Offered[0]), new(broodComb), new(Offered[1])], static _ => { }));
        _trip.Stage.Run(2);
        _trip.Stage.RestOn("Reward card 1", .5);
        Assert.True(TooltipSystem.instance.IsActive);
        _trip.Tap("Reward card 1");
        Assert.False(TooltipSystem.instance.IsActive && TooltipSystem.instance.Covers(InSight.Named<Node>("Take reward")!));
    }

    [Fact]
    public void An_offer_of_two_cards_wants_exactly_two()
    {
        var (source, cards) = (new TwoCards(), RunDeck.Count);
        RunScene.Current!.Views.OnSwitchView(CardOffer.Of([.. Offered.Select(id => new CardInHandData(id)), new(new Int2(3, 0))], source));
        _trip.Stage.Run(2);
        _trip.DoubleClick("Reward card 0");
        Assert.Throws<InvalidOperationException>(() => _trip.Tap("Take reward"));
        Assert.Throws<InvalidOperationException>(() => _trip.Tap("Skip reward"));
        _trip.Tap("Reward card 1", "Reward card 3", "Reward card 1", "Reward card 2");
        _trip.Stage.Picture("card-reward-two");
        _trip.DoubleClick("Take reward");
        Assert.Equal((1, cards + 2), (source.Ends, RunDeck.Count));
        Assert.All([Offered[0], Offered[2]], taken => Assert.Contains(RunDeck, card => card.id == taken));
    }

    [Fact]
    public void Of_a_choice_the_clicked_tile_stays_chosen_and_only_the_button_takes_it()
    {
        OneOfThem container = new();
        List<OpenRewardData> choice =
        [
            new(TreasureType.ConsumableItem, PlayerConsumableItem.AttachmentGem(5, 1)), OpenRewardData.Of(new("frostseal", 1)),
            new(TreasureType.ConsumableItem, new PlayerConsumableItem(ConsumableItemType.UsableConsumableItem, 2, 2)),
        ];
        IRunView.Current.OpenTreasure(choice, container, isShowAnim: true);
        _trip.Stage.Run(2);
        _trip.Tap("Take treasure", "Treasure 0", "Treasure 1");
        _trip.Stage.RestOn("Treasure 2", .5);
        _trip.Stage.Picture("treasure-choice");
        _trip.DoubleClick("Take treasure");
        Assert.Equal([choice[1]], container.Taken);
    }

    /// <summary>It has three parts, for which there is no room below the relic in German.</summary>
    [Fact]
    public void The_explanation_of_a_relic_does_not_hide_it()
    {
        IRunView.Current.OpenTreasure([OpenRewardData.Of(new("i_eternal_tezcat_artifact", 1)), OpenRewardData.Of(new("frostseal", 1))],
            new TreasureContainer(() => { }), isShowAnim: true);
        _trip.Stage.Run(2);
        Texts.Language = "de";
        try
        {
            _trip.Stage.RestOn("Treasure 0", 1);
            _trip.Stage.Picture("treasure-explained");
            Assert.True(TooltipSystem.instance.IsActive);
            Assert.False(TooltipSystem.instance.Covers(InSight.Named<Node>("Treasure 0")!));
        }
        finally
        {
            Texts.Language = Texts.English;
        }
    }

    [Fact]
    public void A_relic_that_also_does_harm_can_be_left_in_the_chest()
    {
        int ends = 0;
        TreasureContainer container = new(() => ends++);
        List<OpenRewardData> rewards = [.. new[] { "nemean_pelt", "frostseal" }.Select(key => OpenRewardData.Of(new(key, 1)))];
        IRunView.Current.OpenTreasure(rewards, container, isShowAnim: true);
        _trip.Stage.Run(2);
        _trip.Stage.Picture("treasure-with-a-price");
        Assert.Single(InSight.Words(), Texts.General("relic_at_a_price"));
        _trip.Tap("Leave relic");
        Assert.Throws<InvalidOperationException>(() => _trip.Tap("Leave relic"));
        _trip.Tap("Take treasure");
        Assert.Equal(["frostseal"], WorldInformation.instance!.GetAllWorldItem().Select(item => item.worldItemDataSO.key));
        Assert.Equal(1, ends);
    }

    [Fact]
    public void What_the_story_hands_over_is_shown_and_the_run_goes_on_after_it()
    {
        List<string> order = [];
        IRunView.Current.ShowFound(WorldInformation.AddWorldItem([new("frostseal", 1)]), () => order.Add("found"));
        _trip.Stage.Run(3);
        _trip.Stage.Picture("found");
        IRunView.Current.FlyCard(new(Offered[0]), () => order.Add("flown"));
        _trip.Stage.Run(2);
        _trip.Stage.Tap(new Vector2(100, 100));
        _trip.Stage.Run(2);
        Assert.Equal(["flown", "found"], order);
    }

    [Theory]
    [InlineData("cedar_door", "Rewards")]
    [InlineData("sleepless_night", "A Burden")]
    public void A_burden_is_not_announced_as_a_reward(string key, string header)
    {
        IRunView.Current.ShowFound(WorldInformation.AddWorldItem([new(key, 1)]), null);
        _trip.Stage.Run(3);
        Assert.Contains(header, InSight.Words(PopupController.instance.TopPopup));
    }

    (int Coins, int Cards, int Stage) Win(Action? fight = null)
    {
        _trip.Enter(StageEventType.Monster, 601);
        _trip.Stage.RunUntil(() => RunScene.Current!.Views.currentView is CombatView { StartingHand.IsAsking: true });
        ((CombatView)RunScene.Current!.Views.currentView!).StartingHand.OnKeep();
        _trip.Stage.Run(4);
        fight?.Invoke();
        RewardController.SetCombatReward([(CurrencyType.Coin, 22), (CurrencyType.Gold, 21)], Offered, PlayerConsumableItem.AttachmentGem(2, 1), (101, 3));
        CombatController.instance.ForcePhaseEnded(CombatController.instance.playerUnit);
        _trip.Stage.Run(6);
        return (Coins, RunDeck.Count, Mode.CurrentStage);
    }

    sealed class OneOfThem : ITreasureContainer
    {
        public List<OpenRewardData> Taken { get; } = [];

        public bool IsSelectReward => true;

        public bool IsAllowToSelectMore(List<OpenRewardData> rewards) => false;

        public void OnSelectReward(OpenRewardData data, Vector2 pos, Action? callback, Action? onBack) => Taken.Add(data);

        public void OnSelectReward(List<OpenRewardData> datas, List<Vector2> pos, int index) => Taken.Add(datas[index]);

        public void OnFinishSelectReward() => Assert.Fail("The container ends a choice by itself.");
    }

    sealed class TwoCards : ICardRewardManager
    {
        public int Ends { get; private set; }

        public int MaxCardSelect => 2;

        public bool IsSkipable() => false;

        public void OnSelected() => Ends++;
    }
}
