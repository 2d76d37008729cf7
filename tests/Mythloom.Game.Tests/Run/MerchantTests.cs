using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Tests.Modes;
using Newtonsoft.Json;

namespace Mythloom.Tests.Run;

public sealed class MerchantTests : IDisposable
{
    readonly Traveller _player = new();
    MerchantShop _shop = null!;

    static int Coins => DataAPIController.GetData<int>(DataPath.IN_RUN_CURRENCY_DATA, CurrencyType.Coin);

    static List<CardInHandData> Deck => DataAPIController.GetData<List<CardInHandData>>(DataPath.LIST_DECK_DATA_CHARACTER);

    static List<PlayerConsumableItem> Gems => DataAPIController.GetData<List<PlayerConsumableItem>>(DataPath.ATTACHMENT_GEM);

    public void Dispose() => _player.Dispose();

    [Fact]
    public void Each_thing_is_paid_and_handed_over_once_and_nothing_without_the_coins()
    {
        Visit(coins: 0);
        var card = _shop.Offer.lsCard[0];
        var gem = _shop.Offer.lsAttachmentGem[0];
        var usable = _shop.Offer.lsAttachmentGem[2];
        var cards = Deck.Count;
        Assert.False(_shop.Buy(card) || _shop.Buy(gem) || _shop.Buy(usable) || _shop.Remove(Deck[0]));
        DataAdventureAPI.ChangeCurrency(CurrencyType.Coin, _shop.PriceOf(card) + _shop.PriceOf(gem) + usable.price + 500);
        Assert.True(_shop.Buy(card) && _shop.Buy(gem) && _shop.Buy(usable));
        Assert.False(_shop.Buy(card) || _shop.Buy(gem) || _shop.Buy(usable));
        Assert.Equal((500, cards + 1, gem.idItem), (Coins, Deck.Count, Gems.Single().id));
        Assert.Equal(usable.amount, WorldInformation.GetStackUsableItem((UsableConsumableItemType)usable.idItem, false));
    }

    [Fact]
    public void What_the_bag_cannot_hold_is_not_sold()
    {
        Visit(coins: 500);
        var water = _shop.Offer.lsAttachmentGem[2];
        (water.idItem, water.amount) = (1, 1);
        WorldInformation.ChangeConsumableItem((UsableConsumableItemType)1, 99, false);
        Assert.False(_shop.Buy(water));
        Assert.Equal(500, Coins);
    }

    [Fact]
    public void Services_work_once_a_visit_and_removing_grows_dearer_over_the_run()
    {
        Visit(coins: 500);
        int cards = Deck.Count, bead = ConfigController.ConfigCardData.GetRecordByKeySearch(Deck[^1].id)!.listAvailableGem[0];
        DataAdventureAPI.AddConsumableItem(ConsumableItemType.AttachmentGem, bead, 2);
        for (int i = 0; i < 2; i++)
        {
            _shop.UseRemovalService();
            _shop.UseAttachService();
        }
        Assert.Equal((cards - 1, 490 - _shop.AttachPrice, 15), (Deck.Count, Coins, _shop.RemovalPrice));
        Assert.Equal((1, 1), (Deck.Count(card => card.GetGemID() == bead), Gems.Single().stack));
    }

    [Theory]
    [InlineData(StageEventType.Merchant, 4)]
    [InlineData(StageEventType.MerchantCardOnly, 0)]
    public void The_shelves_are_the_same_after_a_crash_and_gone_when_the_player_has_walked_on(StageEventType type, int goods)
    {
        Visit(coins: 500, type);
        Assert.Equal((4, goods, goods == 0), (_shop.Offer.lsCard.Count, _shop.Offer.lsAttachmentGem.Count, _shop.Offer.isAttachGem));
        ComeBackToTheSame();
        string before = JsonConvert.SerializeObject(_shop.Offer.lsAttachmentGem);
        var stale = _shop.Offer.lsCard[0];
        _shop.Reroll(RerollType.Card);
        var fresh = _shop.Offer.lsCard;
        _shop.Reroll(RerollType.Card);
        Assert.Same(fresh, _shop.Offer.lsCard);
        Assert.Equal(before, JsonConvert.SerializeObject(_shop.Offer.lsAttachmentGem));
        Assert.False(_shop.Buy(stale));
        Assert.True(_shop.Buy(fresh[1]));
        ComeBackToTheSame();
        int stage = _player.Mode.CurrentStage;
        _shop.Leave();
        _shop.Leave();
        _player.Run(3);
        Assert.Equal(stage + 1, _player.Mode.CurrentStage);
        Assert.Empty(DataAPIController.GetData<MerchantEventData>(DataPath.DATA_MERCHANT_EVENT).lsCard);
    }

    [Fact]
    public void A_merchant_who_meets_himself_takes_no_coins()
    {
        Visit(coins: 0, prepare: () => WorldInformation.SetNPCData(NPC.Merchant, new MerchantNPCInfo(true)));
        Assert.True(_shop.Buy(_shop.Offer.lsCard[0]) && _shop.Buy(_shop.Offer.lsAttachmentGem[0]) && _shop.Remove(Deck[0]));
        Assert.Equal((0, 1), (Coins, DataAPIController.GetData<int>(DataPath.CURRENT_REMOVED_CARD)));
    }

    [Theory]
    [InlineData(UsableConsumableItemType.EscapeRune, GameMode.Campaign, false)]
    [InlineData(UsableConsumableItemType.EscapeRune, GameMode.Endless, true)]
    [InlineData(UsableConsumableItemType.HolyWater, GameMode.Campaign, true)] // without a curse
    public void Only_a_rune_that_has_nowhere_to_escape_is_not_sold(UsableConsumableItemType sold, GameMode mode, bool isSold)
    {
        var goods = ConfigController.ConfigMerchantData.consumableItems;
        string[] oneAboveAll = [$"{sold}~999999~40~1", "FortuneToken~1~18~1", "HealingSalve~1~15~1"];
        ConfigController.ConfigMerchantData.consumableItems = [.. oneAboveAll.Select(ConsumableItemMerchantShop.FromString)];
        try
        {
            Visit(coins: 0, prepare: () => GameManager.CurrentGameMode = mode);
        }
        finally
        {
            ConfigController.ConfigMerchantData.consumableItems = goods;
        }
        Assert.Equal(isSold, _shop.Offer.lsAttachmentGem.Skip(2).Any(thing => thing.idItem == (int)sold));
    }

    [Theory]
    [InlineData(3, StageEventType.MerchantCardOnly, 20)]
    [InlineData(3, StageEventType.Merchant, 0)]
    [InlineData(2, StageEventType.MerchantCardOnly, 0)]
    public void Only_where_shopping_is_taught_an_empty_purse_is_filled(int map, StageEventType type, int coins)
    {
        Visit(coins: 0, type, map);
        Assert.Equal(coins, Coins);
    }

    void Visit(int coins, StageEventType type = StageEventType.Merchant, int map = 1, Action? prepare = null)
    {
        _player.Begin(map, hero: 17);
        _player.Shopping = shop => _shop = shop;
        DataAdventureAPI.ChangeCurrency(CurrencyType.Coin, coins - Coins);
        prepare?.Invoke();
        _player.Mode.stageManager.OnEnterNewEvent(type, 0);
        _player.Run(1);
    }

    void ComeBackToTheSame()
    {
        var (left, before) = (_shop, (JsonConvert.SerializeObject(_shop.Offer), Coins, Deck.Count));
        _player.CrashAndReturn();
        _player.Run(3);
        Assert.NotSame(left, _shop);
        Assert.Equal(before, (JsonConvert.SerializeObject(_shop.Offer), Coins, Deck.Count));
    }
}
