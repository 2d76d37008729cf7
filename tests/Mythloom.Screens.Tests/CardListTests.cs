using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Battle;
using Mythloom.Screens.Cards;
using Mythloom.Screens.Run;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;
using static Mythloom.Tests.Screens.ShoppingTrip;

namespace Mythloom.Tests.Screens;

public sealed class CardListTests : IDisposable
{
    readonly ShoppingTrip _trip = new();

    public void Dispose() => _trip.Dispose();

    [Fact]
    public void The_deck_is_read_to_its_end_and_escape_closes_the_card_before_the_list()
    {
        for (int id = 1; id <= 11; id++) DataAdventureAPI.AddCardToAdventureDeck(new(new Int2(id, 0)) { gems = [2] });
        int closed = 0;
        Ui.ShowDeck(onHide: () => closed++);
        _trip.Stage.Run(1);
        _trip.Stage.Picture("deck-list");
        // Cards show the number for this hero, not the share of a stat.
        Assert.DoesNotContain("% Might", string.Concat(InSight.Words()));
        _trip.Tap("Listed card 1");
        _trip.Stage.Picture("deck-card");
        _trip.Stage.Escape();
        _trip.Stage.Wheel("Listed card 1", -30);
        _trip.Stage.Run(1);
        _trip.Tap($"Listed card {RunDeck.Count - 1}");
        Assert.Equal(PopupIndex.IngameCardInfoPopup, PopupController.instance.GetTopPopupIndex());
        _trip.Stage.Escape();
        Assert.Equal(0, closed);
        _trip.Stage.Press(Key.Escape);
        _trip.Stage.Escape();
        Assert.Equal((1, null), (closed, PopupController.instance.TopPopup));
    }

    [Fact]
    public void The_piles_of_a_battle_are_read()
    {
        _trip.Enter(StageEventType.Monster, 601);
        var battle = RunScene.Current!.Views.GetView<CombatView>(ViewIndex.CombatView)!;
        _trip.Stage.RunUntil(() => battle.StartingHand.IsAsking);
        battle.StartingHand.OnKeep();
        _trip.Stage.Run(4);
        foreach (var (pile, count) in new[] { (DeckIndex.InDrawPipe, RunDeck.Count - battle.playerDeck.listCard.Count), (DeckIndex.InDiscardPipe, 0) })
        {
            _trip.Stage.Tap(battle.Pile(pile));
            _trip.Stage.Run(1);
            _trip.Stage.Picture($"pile-{count}");
            Assert.Equal(count, Ui.CardLayer.Children.OfType<PilePopupUIManager>().Single(list => list.IsOpen).List.Cards.Count);
            _trip.Tap("Leave list");
        }
    }

    [Theory]
    [InlineData(1, "3")]
    [InlineData(2, "3 1")]
    public void No_more_cards_are_picked_than_allowed_and_they_are_told_once(int most, string expected)
    {
        List<string> told = [];
        List<CardInHandData> offer = [.. Enumerable.Range(1, 4).Select(id => new CardInHandData(new Int2(id, 0)))];
        IRunView.Current.PickCards(offer, most, picked => told.Add(string.Join(' ', picked.Select(card => card.id.x))));
        _trip.Stage.Run(1);
        _trip.Stage.Escape();
        _trip.Tap("Listed card 2", "Listed card 1", "Listed card 3", "Listed card 1", "Listed card 0");
        _trip.Stage.Picture("pick-cards");
        _trip.DoubleClick("Confirm cards");
        Assert.Equal([expected], told);
    }

    [Fact]
    public void The_explanation_of_a_card_hides_no_other_and_names_the_rare_words_first()
    {
        const int poisonous = 1047;
        IRunView.Current.PickCards([.. new[] { 1, poisonous, 2, 3 }.Select(id => new CardInHandData(new Int2(id, 0)))], 2, _ => { });
        _trip.Stage.Run(1);
        _trip.Stage.RestOn("Listed card 1", 1);
        _trip.Stage.Picture("explained-card");
        var tooltip = InSight.Named<Node>("Tooltip")!;
        var (low, _, high, _) = tooltip.ScreenCorners;
        foreach (var card in InSight.Seen<CardContainerUI>())
        {
            var (from, _, to, _) = card.ScreenCorners;
            Assert.False(low.X < to.X && high.X > from.X && low.Y < to.Y && high.Y > from.Y, "The explanation lies over a card.");
        }
        var panels = tooltip.Children.OfType<TooltipPanel>().Where(static panel => panel.On)
            .OrderBy(static panel => panel.Place.X).ThenByDescending(static panel => panel.Place.Y).ToList();
        Assert.Equal([false, true, true], panels.Select(static panel => panel.IsNote));
        Assert.Contains("Poison", InSight.Words(panels[0]));
    }

    [Fact]
    public void The_explanations_of_a_card_close_when_it_is_picked()
    {
        Ui.ShowRemoveCard(new Smith());
        _trip.Stage.Run(1);
        _trip.Stage.RestOn("Listed card 3", .5);
        Assert.True(TooltipSystem.instance.IsActive);
        _trip.Tap("Listed card 3");
        Assert.False(TooltipSystem.instance.IsActive);
    }

    [Fact]
    public void Several_cards_burn_together_and_a_gem_that_is_taken_out_is_shown()
    {
        Smith smith = new();
        Ui.ShowRemoveCard(smith);
        _trip.Stage.Run(1);
        _trip.Tap("Listed card 0", "Picked card 0");
        _trip.Tap("Listed card 0", "Listed card 1", "Listed card 2", "Listed card 3", "Listed card 4", "Listed card 5", "Listed card 1");
        _trip.Stage.Picture("remove-cards");
        _trip.Tap("Confirm work");
        Ui.ShowCardModifyGem([new(new Int2(1, 0)) { gems = [2] }], new() { type = CardModifyGemState.Remove }, smith, true);
        _trip.Stage.Run(1);
        _trip.Tap("Listed card 0", "Confirm work");
        _trip.Stage.Run(1);
        Assert.Equal(PopupIndex.ConsumableRewardPopup, PopupController.instance.GetTopPopupIndex());
        _trip.Stage.Escape();
        Assert.Equal(["burnt 5", "Remove 2", "done"], smith.Heard);
    }

    [Fact]
    public void Escape_goes_on_after_a_bead_was_set()
    {
        Smith smith = new();
        DataAdventureAPI.AddConsumableItem(ConsumableItemType.AttachmentGem, 1, 1);
        Ui.ShowCardModifyGem([new(new Int2(1, 0))], new() { type = CardModifyGemState.Attach }, smith, true);
        _trip.Stage.Run(1);
        _trip.Tap("Listed card 0", "Gem 1", "Confirm work");
        _trip.Stage.RunUntil(static () => InSight.Words().Contains(Texts.General("click_to_go_on")));
        _trip.Stage.Escape();
        Assert.Equal(["Attach 1", "done"], smith.Heard);
    }

    sealed class Smith : IRemoveCardManager, ICardModifyGemManager
    {
        public List<string> Heard { get; } = [];

        public bool IsAllowToRemoveMultipleStack => true;

        public ICostUIDriven Cost => CurrencyCost.Free;

        public List<CardInHandData> GetCardData() => RunDeck;

        public ICostUIDriven GetCost(int amount) => Cost;

        public void OnRemove(List<CardInHandData> cards)
        {
            Heard.Add($"burnt {cards.Count}");
            Ui.HideRemoveCard();
        }

        public bool OnAction(CardModifyGemState state, CardInHandData card, int gemId, out CardModifyGemStatus status)
        {
            Heard.Add($"{state} {gemId}");
            status = CardModifyGemStatus.Success;
            return false;
        }

        public void OnLeave() => Heard.Add("left");

        public void OnReturn() => Heard.Add("left");

        public void OnAutoReturn() => Heard.Add("done");
    }
}
