using Mythloom.Game.Collection;
using Mythloom.Game.Config;
using Mythloom.Game.Heroes;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Tests.Save;

namespace Mythloom.Tests.Collection;

public sealed class DeckRulesTests : IDisposable
{
    const int Hero = 17, Swallow = 101, Fox = 102, Ox = 201;

    static readonly CardCollectionData Dart = new(1004, 0, 40), Guard = new(1005, 0, 2), Gore = new(2006, 0, 3);

    readonly SavedGame _game = new();
    readonly Func<int, bool> _isEventHero = HeroTemporaryEnhanceHandler.IsEventHero;

    public DeckRulesTests()
    {
        DataAPIController.SetData(new Dictionary<string, int>(), DataPath.CARD_COLLECTION_DATA);
        DataCustomDeckAPI.AddCardsCollection([Dart, Guard, Gore]);
    }

    public void Dispose()
    {
        HeroTemporaryEnhanceHandler.IsEventHero = _isEventHero;
        _game.Dispose();
    }

    [Fact]
    public void A_draft_takes_only_what_is_owned_and_has_room_and_knows_when_it_is_as_stored()
    {
        var draft = Draft(Swallow, Ox);
        Assert.False(draft.IsLoadDeckDirty);
        draft.AddCard(Guard, 5);
        draft.AddCard(Gore, 1);
        draft.AddCard(Dart, 40);
        Assert.Equal(2, draft.GetCardCopyCount(Guard));
        Assert.Equal(27, draft.GetCardCopyCount(Dart));
        Assert.Equal(13, draft.Available(Dart));
        Assert.True(draft.IsFull);
        Assert.True(draft.TryStore());
        DataCustomDeckAPI.SetFavoriteDeck(0, true);

        draft = new(DataCustomDeckAPI.GetCustomDeckDataByDeckId(0));
        draft.RemoveCard(Gore, 1);
        Assert.True(draft.IsLoadDeckDirty);
        draft.AddCard(Gore, 1);
        Assert.False(draft.IsLoadDeckDirty);
        draft.SetClasses([Ox, -1, -1]);
        draft.TryStore();
        Assert.Equivalent(new { name = "Deck 1", isErrored = true, isFavorite = true }, DataCustomDeckAPI.GetCustomDeckDataByDeckId(0));
        Assert.Equal(["2006_0"], DataCustomDeckAPI.GetCustomDeckDataByDeckId(0)!.cards.Keys);
    }

    [Fact]
    public void Colourless_cards_fit_every_deck_and_stay_when_its_classes_change()
    {
        CardCollectionData plain = new(1, 0, 2);
        DataCustomDeckAPI.AddCardCollection(plain);
        var draft = Draft(Swallow);
        Assert.Equal([Dart, Guard, plain], draft.Pool);
        draft.AddCard(plain, 2);
        draft.AddCard(Dart, 1);

        Assert.Equal([Dart], draft.CardsOutside([Ox, -1, -1]));
        draft.SetClasses([Ox, -1, -1]);
        Assert.Equal([plain], draft.Cards);
    }

    [Fact]
    public void A_deck_with_only_its_last_sub_class_never_fills_a_locked_slot()
    {
        DataInventoryAPI.UnlockClasses([Fox, Ox], Hero);
        var hero = OwnedHeroes.Copy(Hero);
        (hero.level, hero.currentEquipedClass) = (6, [Swallow, Fox, -1]);
        OwnedHeroes.Store(hero);

        HeroDecks.Apply(Hero, Store(Swallow, -1, Ox));

        Assert.Equal([Swallow, Ox, -1], OwnedHeroes.Find(Hero)!.currentEquipedClass);
        Assert.Equal(DeckReadiness.Ready, HeroDecks.Check(Hero, []));
    }

    [Fact]
    public void A_sample_takes_each_card_from_one_stack_and_counts_as_unchanged_only_if_all_of_it_is_owned()
    {
        DataCustomDeckAPI.AddCardCollection(1005, 3, 1);
        Draft(Swallow).TryStore();
        DeckDraft draft = new(DataCustomDeckAPI.GetCustomDeckDataByDeckId(0));
        draft.LoadSample(1);
        Assert.Equal(new() { ["1004_0"] = 1, ["1005_0"] = 2 }, DataCustomDeckAPI.ConvertDataListToDictionary(draft.Cards));
        Assert.True(draft.IsLoadDeckDirty);

        foreach (var card in ConfigController.ConfigSampleDeck.GetRecordByKeySearch(1)!.listCard) DataCustomDeckAPI.AddCardCollection(card.id.x, 0, 9);
        draft = new(DataCustomDeckAPI.GetCustomDeckDataByDeckId(0));
        draft.LoadSample(1);
        Assert.False(draft.IsLoadDeckDirty);
    }

    [Fact]
    public void Each_sample_deck_can_be_used_as_it_is_suggested()
    {
        var samples = ConfigController.ConfigSampleDeck.Records;
        foreach (var card in samples.SelectMany(static sample => sample.listCard)) DataCustomDeckAPI.AddCardCollection(card);
        Assert.Empty(
            from sample in samples
            let draft = Loaded(sample)
            let refused = sample.listCard.FindAll(card => draft.GetCardCopyCount(card) != card.amount).ConvertAll(static card => card.id.x)
            where draft.IsShort || refused.Count > 0
            select $"{sample.id}: {draft.Total} cards, without {string.Join(", ", refused)}");

        static DeckDraft Loaded(ConfigSampleDeckRecord sample)
        {
            var draft = Draft(sample.classId);
            draft.LoadSample(sample.id);
            return draft;
        }
    }

    [Fact]
    public void New_decks_are_numbered_by_their_count_until_no_slot_is_left()
    {
        int most = ConfigController.ConfigCustomDeck.maxDeck;
        for (int i = 0; i < most; i++) Assert.True(Draft(Swallow).TryStore());
        Assert.False(Draft(Swallow).TryStore());
        DataCustomDeckAPI.DeleteDeck(0);
        Draft(Swallow).TryStore();
        Assert.Equal([$"Deck {most}", "Deck 2"], Enumerable.Range(0, 2).Select(slot => DataCustomDeckAPI.GetCustomDeckDataByDeckId(slot)!.name));
    }

    [Theory]
    [InlineData("  Owls ", "Owls")]
    [InlineData("   ", "old")]
    [InlineData("1234567890123456789 and more", "1234567890123456789")]
    public void Names_are_trimmed_and_cut_and_never_empty(string typed, string name) => Assert.Equal(name, DeckLists.CleanName(typed, "old"));

    [Fact]
    public void Using_a_deck_equips_all_its_classes_at_their_level_also_when_one_stands_in_the_other_slot()
    {
        DataInventoryAPI.UnlockClasses([Fox, Ox, 304], Hero);
        new HeroClassEditor(OwnedHeroes.Copy(Hero)).Upgrade(ClassBooks.Record(Ox));
        var hero = OwnedHeroes.Copy(Hero);
        (hero.level, hero.currentEquipedClass) = (16, [Swallow, 304, Fox]);
        OwnedHeroes.Store(hero);
        Assert.True(HeroDecks.Apply(Hero, Store(Swallow, Fox, Ox)));
        Assert.Equal([Swallow, Fox, 2012], OwnedHeroes.Find(Hero)!.currentEquipedClass);
        Assert.Equal(DeckReadiness.Ready, HeroDecks.Check(Hero, []));

        Assert.Equal(DeckReadiness.Unusable, HeroDecks.Check(Hero, [Ox]));
        Assert.All(DeckLists.ForHero(Hero, [Ox]), entry => Assert.Equal([Ox], entry.listBannedClassEquipped));
        Assert.All(DeckLists.ForHero(Hero, [Ox]), entry => Assert.Equal(CustomDeckErrorType.ContainClassBanned, entry.errorType));
        new HeroClassEditor(OwnedHeroes.Copy(Hero)).Remove(2);
        Assert.Equal(DeckReadiness.ClassesDiffer, HeroDecks.Check(Hero, []));
    }

    [Fact]
    public void Slots_opened_by_a_temporary_level_count_for_the_deck_in_endless_runs_only()
    {
        DataInventoryAPI.UnlockClasses([Fox, Ox], Hero);
        HeroDecks.Apply(Hero, Store(Swallow, Fox, Ox));
        Assert.Equal(DeckReadiness.Unusable, HeroDecks.Check(Hero, [], isEndless: true));

        HeroTemporaryEnhanceHandler.IsEventHero = static id => id == Hero;
        DataInventoryAPI.CheckHighestLevelByTier(18, 24, CharacterTier.Rare);
        Assert.True(DataInventoryAPI.CanTriggerTempEnhance());

        Assert.Equal(DeckReadiness.Ready, HeroDecks.Check(Hero, [], isEndless: true));
        Assert.False(DeckLists.ForHero(Hero, [], isEndless: true)[0].HasError);
        Assert.Equal(DeckReadiness.Unusable, HeroDecks.Check(Hero, []));

        new HeroClassEditor(OwnedHeroes.Copy(Hero), HeroTemporaryEnhanceHandler.GetLevel(Hero, isEndless: true)).EquipAll([Ox, Swallow, Fox]);
        Assert.Equal([Ox, Swallow, Fox], OwnedHeroes.Find(Hero)!.currentEquipedClass);
    }

    [Fact]
    public void Missing_classes_are_unlocked_all_or_none()
    {
        var deck = Store(Swallow, Fox, 202);
        DataInventoryAPI.AddItems([Item.ClassShard(Fox, 20), Item.ClassShard(202, 19)]);
        Assert.False(HeroDecks.TryUnlockAll(Hero, deck.id));
        Assert.Equal((2, 20), (HeroDecks.MissingClasses(Hero, deck.id).Count, ClassBooks.Record(Fox).BooksHeld));
        DataInventoryAPI.AddItem(Item.ClassShard(202, 2));
        Assert.True(HeroDecks.TryUnlockAll(Hero, deck.id));
        Assert.Equal((0, 1), (HeroDecks.MissingClasses(Hero, deck.id).Count, ClassBooks.Record(202).BooksHeld));
    }

    [Theory]
    [InlineData(0, Swallow, ClassChange.CannotRemoveMain, Swallow, Fox, -1)]
    [InlineData(2, Swallow, ClassChange.CannotSwapMain, Swallow, Fox, -1)]
    [InlineData(1, Swallow, ClassChange.Done, Fox, Swallow, -1)]
    [InlineData(1, Fox, ClassChange.Done, Swallow, -1, -1)]
    [InlineData(0, Ox, ClassChange.Done, Ox, Fox, -1)]
    public void A_deck_keeps_a_main_class_and_no_class_twice(int slot, int idClass, ClassChange outcome, params int[] after)
    {
        DeckClassChoice choice = new([Swallow, Fox, -1]);
        Assert.Equal(outcome, choice.Equip(slot, idClass));
        Assert.Equal(after, choice.Classes);
    }

    [Fact]
    public void The_common_number_of_copies_skips_stacks_that_are_too_small()
    {
        BurnSelection selection = new();
        selection.SelectAll([Guard, Gore]);
        selection.OnMultipleValueChange(3);
        Assert.Equal((new BurnInfo(1, 1, 2), new BurnInfo(0, 3, 3)), (selection[Guard], selection[Gore]));
        selection.Toggle(Guard, 4);
        Assert.Equal(default, selection[Guard]);
        selection.Toggle(Guard, 4);
        Assert.Equal(new BurnInfo(0, 2, 2), selection[Guard]);
    }

    static DeckDraft Draft(int main, int first = -1, int second = -1)
    {
        DeckDraft draft = new(null);
        draft.SetClasses([main, first, second]);
        return draft;
    }

    static CustomDeckData Store(int main, int first, int second)
    {
        var draft = Draft(main, first, second);
        draft.AddCard(Dart, 12);
        draft.TryStore();
        return DataCustomDeckAPI.GetCustomDeckDataByDeckId(0)!;
    }
}
