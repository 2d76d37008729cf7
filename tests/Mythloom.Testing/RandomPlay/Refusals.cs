using Mythloom.Game.Collection;
using Mythloom.Game.Config;
using Mythloom.Game.Heroes;
using Mythloom.Game.Modes;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Tests.Save;

namespace Mythloom.Tests.RandomPlay;

/// <summary>Makes a dungeon refuse most heroes: for a banned class, for a borrowed passive that is used up, or for a deck of classes that they lack.</summary>
static class Refusals
{
    const int Tier = 8, Decks = 10;

    public static void Prepare()
    {
        foreach (var tool in Enum.GetValues<QuarryTool>().Where(static tool => tool > 0)) QuarryFloor.Give(tool, 40);
        QuarryFloor.Lay("10101 01010 10101 01010 00000", (7, QuarryState.NextDoor), (17, QuarryState.NormalChest));
        DungeonRuns.Open(DataInventoryAPI.GetDungeonKeyItems()[0].id, Tier, slot: 0);
        foreach (var key in DataInventoryAPI.GetDungeonKeyItems()) DataInventoryAPI.SubtractItem(key);

        int[] classes = [.. ConfigController.ConfigInitCardDeck.Records.Select(static row => row.RootId).Distinct()];
        int banned = DungeonRuns.BannedClassesOf(DungeonRuns.At(0)!)[0];
        foreach (var (i, hero) in OwnedHeroes.All.Values.Select(static hero => hero.id).ToList().Index())
        {
            if (i % 3 == 0) Equip(hero, banned);
            else if (i % 3 == 1) UseUpPassive(hero);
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

    static void UseUpPassive(int hero)
    {
        BorrowingDraft draft = new(hero, 0);
        if (draft.Candidates() is not [var lender, ..]) return;
        draft.ChooseLender(lender.record.id);
        draft.Save();
        int passive = draft.Current.idPassive;
        for (int charges = DataAdditionalPassiveAPI.GetStack(passive); charges > 0; charges--) DataAdditionalPassiveAPI.SubtractStack(passive);
    }

    static void GiveDeck(int hero, int slot, int[] classes)
    {
        DeckDraft deck = new(null);
        deck.SetClasses(classes);
        foreach (var card in deck.Pool.Take(10).ToList()) deck.Add(card, 2);
        if (deck.TryStore()) DataCustomDeckAPI.EquipCustomDeck(hero, slot);
    }
}
