using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Tests.Save;

namespace Mythloom.Tests.Services;

public sealed class DeckTests : IDisposable
{
    const int Hero = 17;

    readonly SavedGame _game = new();

    public DeckTests() => DataCustomDeckAPI.AddCardsCollection([new(1004, 0, 12), new(1004, 6, 3), new(1001, 0, 2)]);

    public void Dispose() => _game.Dispose();

    static CustomDeckData NewDeck(params int[] classes) =>
        new(0, "Mine", classes, new() { ["1004_0"] = 12, ["1004_6"] = 2 }, isFavorite: false, isErrored: false, isDefault: false);

    [Fact]
    public void A_hero_plays_with_the_deck_that_was_built_until_it_is_gone()
    {
        DataCustomDeckAPI.CreateNewDeck(NewDeck(101, -1, -1));
        DataCustomDeckAPI.CreateNewDeck(NewDeck(201, -1, -1));
        DataCustomDeckAPI.EquipCustomDeck(Hero, 0);
        Assert.True(DataCustomDeckAPI.IsEquippedClassMatchWithEquippedCustomDeckClass(Hero));
        var cards = DataCustomDeckAPI.ToCardInHandData(DataCustomDeckAPI.GetHeroEquippedCustomDeckData(Hero))!;
        Assert.Equal((14, 2), (cards.Count, cards.Count(card => card.gems is [6])));

        DataCustomDeckAPI.EquipCustomDeck(Hero, 1);
        Assert.False(DataCustomDeckAPI.IsEquippedClassMatchWithEquippedCustomDeckClass(Hero));
        DataEndlessModeAPI.OnInitNewData(new() { idCharacter = Hero, startStage = 1 });
        Assert.Equal(12, DataAPIController.GetData<EndlessModeData>(DataPath.ENDLESS_MODE_DATA).adventureData!.playerInventory.listDeck.Count);
        DataCustomDeckAPI.DeleteDeck(1);
        Assert.False(DataCustomDeckAPI.HasEquipCustomDeck(Hero));
        Assert.True(DataCustomDeckAPI.GetHeroEquippedCustomDeckData(Hero).isDefault);
        Assert.Equal(2, DataCustomDeckAPI.GetDeckInDex());
    }

    [Theory]
    [InlineData(0, new[] { 101, -1, -1 }, new int[0], CustomDeckErrorType.None)]
    [InlineData(0, new[] { 101, 201, -1 }, new[] { 201 }, (CustomDeckErrorType)14)]
    [InlineData(0, new[] { 101, -1, -1 }, new[] { 101 }, CustomDeckErrorType.ContainClassBanned)]
    [InlineData(101, new[] { 101, -1, -1 }, new[] { 101 }, CustomDeckErrorType.ContainClassBanned)]
    public void A_deck_may_ask_for_more_than_the_hero_has(int deck, int[] classes, int[] banned, CustomDeckErrorType error)
    {
        DataCustomDeckAPI.CreateNewDeck(NewDeck(classes));
        Assert.Equal(error == CustomDeckErrorType.None, DataCustomDeckAPI.CanEquipDeck(Hero, deck, banned, out _, out var found, out var bannedInDeck));
        Assert.Equal((error, banned.Length), (found, bannedInDeck.Count));
    }

    [Fact]
    public void Heroes_take_the_classes_of_their_deck_as_far_as_they_are_upgraded()
    {
        var hero = DataAPIController.GetData<PlayerHeroData>(DataPath.UNLOCKED_CHARACTERS, Hero);
        hero.listUnlockedClasses.AddRange([201, 2012]);
        DataAPIController.SetData(hero, DataPath.UNLOCKED_CHARACTERS, Hero);
        DataCustomDeckAPI.CreateNewDeck(NewDeck(201, 101, -1));
        DataCustomDeckAPI.EquipCustomDeck(Hero, 0);
        Assert.True(DataCustomDeckAPI.SyncEquippedClassWithCustomDeckClass(Hero));
        Assert.Equal([2012, 101, -1], DataAPIController.GetData<PlayerHeroData>(DataPath.UNLOCKED_CHARACTERS, Hero).currentEquipedClass);
    }

    [Theory]
    [InlineData(201, -1, new[] { 101, -1, 201 }, new[] { 101, 201, -1 })]
    [InlineData(-1, 201, new[] { 101, 201, 304 }, new[] { 101, -1, 201 })]
    [InlineData(201, -1, new[] { 101, -1, 304 }, new[] { 101, 201, 304 })]
    public void A_class_that_a_deck_moves_leaves_its_old_slot(int second, int third, int[] worn, int[] after)
    {
        var hero = OwnedHeroes.Copy(Hero);
        hero.listUnlockedClasses.AddRange([201, 304]);
        (hero.level, hero.currentEquipedClass) = (16, worn);
        OwnedHeroes.Store(hero);
        DataCustomDeckAPI.CreateNewDeck(NewDeck(101, second, third));
        DataCustomDeckAPI.EquipCustomDeck(Hero, 0);
        DataCustomDeckAPI.SyncEquippedClassWithCustomDeckClass(Hero);
        Assert.Equal(after, OwnedHeroes.Find(Hero)!.currentEquipedClass);
    }

    [Fact]
    public void A_card_without_a_number_is_never_stored()
    {
        int before = DataCustomDeckAPI.GetTotalCollectionCards();
        DataCustomDeckAPI.AddCardsCollection([new(0, 0, 5), new(1004, 0, 1)]);
        DataCustomDeckAPI.AddCardCollection(new(-1, 0, 5));
        Assert.Equal(before + 1, DataCustomDeckAPI.GetTotalCollectionCards());
    }

    [Fact]
    public void Burnt_cards_leave_spirit_and_their_decks()
    {
        DataCustomDeckAPI.CreateNewDeck(NewDeck(101, -1, -1));
        DataCustomDeckAPI.RemoveCardsCollection(["1004_0", "1004_6"], [new(9, 3, 12), new(0, 3, 3)], out int spirit);
        Assert.Equal((3 * 5 + 3 * (5 + 12), spirit), (spirit, Item.GetItemAmount(Item.Currency(CurrencyType.CardSpirit, 0))));
        Assert.Equal(["1004_0", "1001_0"], DataAPIController.GetData<Dictionary<string, int>>(DataPath.CARD_COLLECTION_DATA).Keys);
        var deck = DataCustomDeckAPI.GetCustomDeckDataByDeckId(0)!;
        Assert.Equal((9, true), (deck.GetTotalCards(), deck.isErrored));
    }

    [Fact]
    public void A_sample_deck_takes_what_the_player_has()
    {
        var cards = DataCustomDeckAPI.GetSampleCardCollectionData(1, out bool isMissing, out _);
        Assert.True(isMissing);
        Assert.Equal([new(1001, 0, 1, 2), new(1004, 0, 1, 12), new(1002, 0, 1, 0)], cards[..3]);
    }

    [Fact]
    public void Stacks_are_sorted_by_colour_and_rarity()
    {
        List<CardCollectionData> cards = [new(2006, 0, 1), new(1004, 6, 1), new(1004, 0, 1), new(1001, 0, 1)];
        DataCustomDeckAPI.SortCardCollectionByRarity(cards);
        Assert.Equal(["1001_0", "1004_0", "1004_6", "2006_0"], cards.Select(DataCustomDeckAPI.ToCardCollectionKey));
        Assert.False(DataCustomDeckAPI.IsDirty(cards, [.. Enumerable.Reverse(cards)]));
        Assert.True(DataCustomDeckAPI.IsDirty(cards, [.. cards[..3], new(2006, 0, 2)]));
    }
}
