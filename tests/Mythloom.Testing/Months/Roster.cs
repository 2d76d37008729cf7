using Mythloom.Game.Config;
using Mythloom.Game.Heroes;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Tests.Balance;

namespace Mythloom.Tests.Months;

/// <summary>Decides which heroes and classes are upgraded. Levels are those stored in the save.</summary>
static class Roster
{
    const int TopClassLevel = 3, Core = 6;

    static int[] _favourites = [];

    /// <summary>The playable heroes, the strongest first. Of equally strong ones, those that the player likes better come first.</summary>
    public static List<PlayerHeroData> Heroes => [.. OwnedHeroes.All.Values.Where(hero => ConfigCharacter.IsAllowToPlay(hero.id))
        .OrderByDescending(StrengthOf).ThenBy(hero => Array.IndexOf(_favourites, hero.id))];

    /// <summary>The starting hero whom the player likes best.</summary>
    public static int Favourite => _favourites[0];

    static List<ConfigInitCardDeckRecord> Classes => ConfigController.ConfigInitCardDeck.Records.FindAll(row => row.Level == 1);

    /// <summary>The level at which a Rare hero is equally strong.</summary>
    public static int StrengthOf(PlayerHeroData hero) => hero.level + Math.Max(0, TierOf(hero.id) - CharacterTier.Rare) * DungeonSurvey.LevelsPerTier;

    public static CharacterTier TierOf(int hero) => ConfigController.ConfigCharacter.GetRecordByKeySearch(hero)!.tier;

    public static bool Has(PlayerHeroData hero, int root) => hero.currentClassLevelID.ContainsKey(StringUtility.ToKey(root));

    /// <summary>0 for a class that the hero lacks.</summary>
    public static int ClassLevel(PlayerHeroData hero, int root) =>
        hero.currentClassLevelID.TryGetValue(StringUtility.ToKey(root), out int id) ? ConfigInitCardDeckRecord.LevelOf(id) : 0;

    /// <summary>The highest level of a class on any hero.</summary>
    public static int BestLevel(int root) => OwnedHeroes.All.Values.Max(hero => ClassLevel(hero, root));

    /// <summary>Players like different heroes, whichever are the best.</summary>
    /// <param name="favourite">A starting hero; 0 for any.</param>
    public static void ChooseFavourites(int seed, int favourite)
    {
        int[] heroes = [.. ConfigController.ConfigCharacter.PlayableCharacter()];
        new Random(seed).Shuffle(heroes);
        _favourites = [favourite > 0 ? favourite : BalanceGoal.Heroes[seed % BalanceGoal.Heroes.Length], .. heroes];
    }

    public static void Grow()
    {
        DataInventoryAPI.EnhanceAllHero();
        if (Heroes is not [var best, ..]) return;
        LearnSecondClass(best);
        // The most used heroes first, then one hero for each class.
        foreach (var hero in Heroes.Take(Core))
        {
            FillSlots(hero);
            TryRaise(hero.id, ConfigInitCardDeckRecord.RootOf(hero.MainClass));
        }
        foreach (var row in Classes)
        {
            if (Heroes.MaxBy(hero => ClassLevel(hero, row.id)) is { } holder && Has(holder, row.id)) TryRaise(holder.id, row.id);
            else TryUnlock(best.id, row.id);
        }
        foreach (var hero in Heroes.Take(Core)) Skills.Learn(hero.id);
    }

    /// <summary>Equips the main class and the best other classes that are not banned. Of equal ones, those that suit the hero come first.</summary>
    public static void EquipClasses(int id, IReadOnlyCollection<int> banned)
    {
        HeroClassEditor editor = new(OwnedHeroes.Copy(id));
        editor.Remove(1);
        editor.Remove(2);
        var hero = OwnedHeroes.Find(id)!;
        int main = ConfigInitCardDeckRecord.RootOf(hero.MainClass);
        var others = Classes.Select(row => row.id).Where(root => root != main && Has(hero, root) && !banned.Contains(root))
            .OrderByDescending(root => ClassLevel(hero, root)).ThenByDescending(root => Suits(id, root))
            .Take(hero.GetArrayClassUnlocked().Count(isOpen => isOpen) - 1);
        editor.EquipAll([main, .. others]);
    }

    /// <summary>The lesson for the first hero with a second slot gives the books of the class that suits him best, and has it unlocked.</summary>
    static void LearnSecondClass(PlayerHeroData hero)
    {
        if (!PlayerHeroData.IsSubClassIndexUnlocked(0, hero.level) || OwnedHeroes.All.Values.Any(static other => other.currentClassLevelID.Count > 1)) return;
        var advised = ClassBooks.Record(ConfigController.ConfigCharacter.GetRecordByKeySearch(hero.id)!.recommendClass[1]);
        DataInventoryAPI.AddItem(Item.ClassShard(advised.id, advised.requiredShard));
        TryUnlock(hero.id, advised.id);
    }

    static void FillSlots(PlayerHeroData hero)
    {
        int open = hero.GetArrayClassUnlocked().Count(isOpen => isOpen);
        foreach (var row in Classes.Where(row => Suits(hero.id, row.id)).OrderByDescending(row => row.BooksHeld))
            if (OwnedHeroes.Find(hero.id)!.currentClassLevelID.Count < open) TryUnlock(hero.id, row.id);
    }

    static bool Suits(int hero, int root) => ConfigController.ConfigCharacter.GetRecordByKeySearch(hero)!.recommendClass.Contains(root);

    static void TryUnlock(int hero, int root)
    {
        var row = ClassBooks.Record(root);
        if (Has(OwnedHeroes.Find(hero)!, root) || !row.CanPay(isLocked: true)) return;
        DataInventoryAPI.SubtractItem(row.Price(isLocked: true));
        DataInventoryAPI.UnlockClass(root, hero);
    }

    static void TryRaise(int hero, int root)
    {
        for (int level = ClassLevel(OwnedHeroes.Find(hero)!, root); level is > 0 and < TopClassLevel; level++)
        {
            var row = ClassBooks.Record(OwnedHeroes.Find(hero)!.currentClassLevelID[StringUtility.ToKey(root)]);
            if (!row.CanPay(isLocked: false)) return;
            DataInventoryAPI.SubtractItem(row.Price(isLocked: false));
            new HeroClassEditor(OwnedHeroes.Copy(hero)).Upgrade(row);
        }
    }
}
