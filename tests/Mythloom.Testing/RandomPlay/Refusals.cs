using Mythloom.Game.App;
using Mythloom.Game.Collection;
using Mythloom.Game.Config;
using Mythloom.Game.Heroes;
using Mythloom.Game.LiveEvents;
using Mythloom.Game.Modes;
using Mythloom.Game.Services;
using Mythloom.Screens.Decks;
using Mythloom.Screens.Home;
using Mythloom.Tests.Save;

namespace Mythloom.Tests.RandomPlay;

/// <summary>Makes a dungeon refuse most heroes: because of a banned class, a borrowed passive that is used up, or a deck with classes that they lack.</summary>
static class Refusals
{
    const int Tier = 8, Decks = 10;

    /// <summary>The screens where these refusals occur.</summary>
    public static readonly Gate[] Places =
    [
        new(null, static () => EnterDungeon()), new(null, static () => EnterDungeon()),
        new(null, static () => Gates.Event.TryEnter(new(LimitedEventAPI.CURRENT_EVENT[EventType.MiniGame]))),
        new(null, static () => EditDeck()),
    ];

    public static void Prepare()
    {
        foreach (var tool in Enum.GetValues<QuarryTool>().Where(static tool => tool > 0)) QuarryFloor.Give(tool, 40);
        QuarryFloor.Lay("10101 01010 10101 01010 00000", (7, QuarryState.NextDoor), (17, QuarryState.NormalChest), (22, QuarryState.NormalChest));
        DungeonRuns.Open(DataInventoryAPI.GetDungeonKeyItems()[0].id, Tier, slot: 0);
        foreach (var key in DataInventoryAPI.GetDungeonKeyItems()) DataInventoryAPI.SubtractItem(key);

        int[] classes = [.. ConfigController.ConfigInitCardDeck.Records.Select(static row => row.RootId).Distinct()];
        var banned = DungeonRuns.BannedClassesOf(DungeonRuns.At(0)!);
        int allowed = classes.Except(banned).First();
        foreach (var (i, hero) in OwnedHeroes.All.Values.Select(static hero => hero.id).ToList().Index())
        {
            Equip(hero, i % 3 == 0 ? banned[0] : allowed);
            if (i % 3 == 1) Borrow(hero);
            else if (i / 3 < Decks) GiveDeck(hero, i / 3, [classes[i % classes.Length], classes[(i + 1) % classes.Length], -1]);
        }
    }

    static void Equip(int id, int rootClass)
    {
        var hero = OwnedHeroes.Copy(id);
        hero.listUnlockedClasses.Add(rootClass);
        (hero.currentClassLevelID[StringUtility.ToKey(rootClass)], hero.currentEquipedClass) = (rootClass, [rootClass, -1, -1]);
        OwnedHeroes.Store(hero);
    }

    static void Borrow(int hero)
    {
        BorrowingDraft draft = new(hero, 0);
        draft.ChooseLender(draft.Candidates()[0].record.id);
        draft.Save();
    }

    /// <summary>Borrowed passives are restored over time, so they are used up again on each visit.</summary>
    static void EnterDungeon()
    {
        const int charges = 6;
        foreach (int hero in OwnedHeroes.All.Values.Select(static hero => hero.id).ToList())
            for (int used = 0; used < charges; used++) DataAdditionalPassiveAPI.SubtractStackWithCurrentHero(hero);
        Gates.Dungeon.TryEnter();
    }

    /// <summary>From the library, because the editor leads back there.</summary>
    static void EditDeck()
    {
        ViewController.instance.OnSwitchView(ViewIndex.CardLibraryView);
        ViewController.instance.OnSwitchView(new CustomDeckViewData(0, -1, 1, null));
    }

    static void GiveDeck(int hero, int slot, int[] classes)
    {
        DeckDraft deck = new(null);
        deck.SetClasses(classes);
        foreach (var card in deck.Pool.Take(10).ToList()) deck.AddCard(card, 2);
        if (deck.TryStore()) DataCustomDeckAPI.EquipCustomDeck(hero, slot);
    }
}
