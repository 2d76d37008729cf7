using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Widgets;
using static Mythloom.Tests.Screens.ShoppingTrip;

namespace Mythloom.Tests.Screens;

public sealed class MerchantScreenTests
{
    static MerchantEventData Offer => DataAPIController.GetData<MerchantEventData>(DataPath.DATA_MERCHANT_EVENT);

    static int PriceOf(int card) => ConfigController.ConfigCardData.GetRecordByKeySearch(Offer.lsCard[card].idCard)!.price;

    [Theory]
    [InlineData(1920, 1080)]
    [InlineData(1280, 720)]
    [InlineData(2560, 1080)]
    public void The_player_buys_by_click_and_by_carrying_and_finds_the_gaps_when_he_comes_back(int width, int height)
    {
        using ShoppingTrip trip = new(width, height);
        trip.Enter(StageEventType.Merchant);
        int cards = RunDeck.Count, stage = Mode.CurrentStage;
        Coins = 0;
        trip.Tap("Goods for sale 2", "Removal service", "Cards", "Card for sale 0", "Take card");
        Assert.Equal(cards, RunDeck.Count);

        Coins = 30 + PriceOf(0) + PriceOf(2) + Offer.lsAttachmentGem[2].price;
        trip.Tap("Price of card 0");
        trip.Stage.Picture($"merchant-card-{width}");
        trip.DoubleClick("Take card");
        trip.Stage.Drag("Card for sale 1", "Restock");
        trip.Stage.Run(.5);
        trip.Stage.Drag("Card for sale 2", "Counter");
        trip.Stage.Run(1);
        trip.Stage.Picture($"merchant-cards-{width}");
        trip.Tap("Goods");
        trip.DoubleClick("Goods for sale 2");
        trip.LeaveAndReturn();
        trip.Stage.Picture($"merchant-goods-{width}");
        Assert.Equal((30, cards + 2), (Coins, RunDeck.Count));
        Assert.Equal([true, false, true, false], Offer.lsCard.Select(card => card.isBought));

        trip.Tap("Restock");
        Assert.DoesNotContain(Offer.lsAttachmentGem, item => item.isBought);
        trip.DoubleClick("Leave shop");
        Assert.Equal(stage + 1, Mode.CurrentStage);
        Assert.Empty(trip.Complaints);
    }

    [Fact]
    public void A_merchant_with_cards_only_shows_them_until_they_are_sold_out()
    {
        using ShoppingTrip trip = new();
        trip.Enter(StageEventType.MerchantCardOnly);
        Assert.Contains(Texts.General("only_cards_today"), InSight.Words());
        trip.Stage.Picture("merchant-no-goods");
        int cards = RunDeck.Count;
        Coins = 999;
        trip.Tap("Cards");
        for (int i = 0; i < 4; i++) trip.Tap($"Card for sale {i}", "Take card");
        trip.Stage.Picture("merchant-restock");
        Assert.Contains(Texts.General("last_restock"), InSight.Words());
        trip.Tap("Goods");
        Assert.False(InSight.Seen<Tabs>().Single()[1].isAvailable);
        trip.Tap("Cards");
        Assert.Contains(Texts.General("only_cards_today"), InSight.Words());
        trip.Stage.Picture("merchant-sold-out");
        Assert.DoesNotContain(Texts.General("service_used"), InSight.Words());
        trip.Tap("Removal service");
        Assert.Equal((cards + 4, true), (RunDeck.Count, Ui.removeCardPopupUIManager.IsOpen));
        Assert.Empty(trip.Complaints);
    }

    [Fact]
    public void A_card_is_removed_and_a_gem_is_set_for_their_price_and_going_back_costs_nothing()
    {
        using ShoppingTrip trip = new();
        trip.Enter(StageEventType.Merchant);
        int cards = RunDeck.Count, bead = ConfigController.ConfigCardData.GetRecordByKeySearch(RunDeck[^1].id)!.listAvailableGem[0];
        Coins = 100;
        trip.Tap("Gem service");
        Assert.Contains(Texts.General("no_card_takes_gem"), InSight.Words());
        trip.DoubleClick("Leave list");
        trip.Tap("Removal service");
        trip.DoubleClick("Leave list");
        trip.Tap("Removal service", "Listed card 0");
        trip.Stage.Escape();
        Assert.Equal((100, cards, ViewIndex.MerchantShopView), (Coins, RunDeck.Count, View));

        DataAdventureAPI.AddConsumableItem(ConsumableItemType.AttachmentGem, bead, 1);
        trip.Tap("Removal service", "Listed card 0", "Listed card 4");
        trip.Stage.Picture("remove-card");
        trip.Stage.Tap("Confirm work");
        trip.Stage.Press(Key.Escape);
        trip.DoubleClick("Confirm work");
        Assert.Equal((90, cards - 1), (Coins, RunDeck.Count));

        trip.Tap("Gem service", "Listed card 0", "Confirm work", $"Gem {bead}");
        trip.Stage.Picture("gems");
        trip.DoubleClick("Confirm work");
        trip.Stage.Picture("gems-set");
        // Who clicks the finished work away twice buys none of the goods that lie behind it.
        Coins += 500;
        trip.Stage.DoubleClick(InSight.Named<Node>("Goods for sale 0")!.ScreenPlace, apart: .25, pause: 2);
        trip.Tap("Removal service", "Gem service");
        trip.Stage.Picture("merchant-used");
        Assert.Equal((590 - GameConfig.instance.GetAttachGemCost.amount, 1, 0), (Coins, RunDeck.Count(card => card.GetGemID() == bead), Gems.Count));
        Assert.False(Ui.removeCardPopupUIManager.On || Ui.CardModifyGem.On);
        Assert.Empty(trip.Complaints);
    }

    [Fact]
    public void The_tooltip_of_the_card_for_a_bead_leaves_the_hint_free()
    {
        const int ouroboros = 1048;
        using ShoppingTrip trip = new();
        trip.Enter(StageEventType.Merchant);
        Coins = 100;
        DataAPIController.SetData<List<CardInHandData>>([.. Enumerable.Range(0, 12).Select(static _ => new CardInHandData(new Int2(ouroboros, 0)))],
            DataPath.LIST_DECK_DATA_CHARACTER);
        int bead = ConfigController.ConfigCardData.GetRecordByKeySearch(new Int2(ouroboros, 0))!.listAvailableGem[0];
        DataAdventureAPI.AddConsumableItem(ConsumableItemType.AttachmentGem, bead, 1);
        trip.Tap("Gem service", "Listed card 0", $"Gem {bead}");
        trip.Stage.Hover("Picked card");
        trip.Stage.Run(1);
        trip.Stage.Picture("bead-explained");
        var hint = InSight.Seen<Label>().Single(static label => label.Text == Texts.General("attach_gem_hint"));
        var (low, _, _, _) = InSight.Named<Node>("Tooltip")!.ScreenCorners;
        var end = hint.ToScreen(hint.LetterAt(hint.Length - 1).TopRight);
        Assert.True(low.X > end.X || low.Y > end.Y, $"{low} {end}");
    }
}
