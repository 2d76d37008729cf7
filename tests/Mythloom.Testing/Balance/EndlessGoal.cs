using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Tests.Months;

namespace Mythloom.Tests.Balance;

/// <summary>The hero's strength at which a difficulty of the endless mode should be won.</summary>
public static class EndlessGoal
{
    /// <summary>By each hero, in percent of the runs.</summary>
    public const float LeastWon = 55, MostWon = 88;

    /// <summary>By unlike heroes together.</summary>
    public const float LeastWonByAll = 65, MostWonByAll = 80;

    /// <summary>The same for a player who takes the secret gate as soon as it is offered.</summary>
    public const float LeastWonByGate = 15, MostWonByGate = 35;

    const int FirstWithOwnDeck = 5, FirstWithBeads = 7, ThirdClassLevel = 16, LightBead = 2;

    /// <summary>All three need Might. The first two help heroes of other stats as well.</summary>
    static readonly int[] Classes = [101, 201, 203];

    /// <summary>As it is stored.</summary>
    public static int LevelFor(int difficulty, int hero) =>
        HeroGoal.LevelOf(hero, ConfigController.ConfigEndlessDifficultyLevel.GetRecordByKeySearch(difficulty)!.recommendedEnhance);

    /// <summary>Gives the hero the level, the classes and, from the fifth difficulty on, a sample deck.</summary>
    /// <param name="choice"><inheritdoc cref="GiveDeck" path="/param[@name='choice']"/></param>
    public static void Train(int idHero, int difficulty, int choice = 0)
    {
        Raise(idHero, LevelFor(difficulty, idHero), mainClassLevel: difficulty == 1 ? 2 : 3);
        if (difficulty >= FirstWithOwnDeck) GiveDeck(idHero, choice, hasBeads: difficulty >= FirstWithBeads);
    }

    /// <param name="mainClass">0 for the hero's own.</param>
    public static void Raise(int idHero, int level, int mainClassLevel, int mainClass = 0)
    {
        var hero = DataAPIController.GetData<PlayerHeroData>(DataPath.UNLOCKED_CHARACTERS, idHero);
        int root = mainClass > 0 ? mainClass : hero.MainClass;
        hero.level = level;
        int[] others = [.. Classes.Where(other => other != root).Take(hero.level < ThirdClassLevel ? 1 : 2)];
        hero.currentEquipedClass.AsSpan().Fill(-1);
        hero.currentEquipedClass[0] = hero.currentClassLevelID[StringUtility.ToKey(root)] = root * 10 + mainClassLevel;
        others.CopyTo(hero.currentEquipedClass, 1);
        hero.listUnlockedClasses.AddRange(others);
        DataAPIController.SetData(hero, DataPath.UNLOCKED_CHARACTERS, idHero);
        Skills.Learn(idHero);
    }

    /// <summary>Lets the hero use a sample deck of the main class.</summary>
    /// <param name="choice">The place among these decks; after the last, it begins again.</param>
    /// <param name="hasBeads">Whether one copy of each card has one.</param>
    /// <returns>The row of the sample deck.</returns>
    public static int GiveDeck(int idHero, int choice, bool hasBeads)
    {
        var hero = OwnedHeroes.Find(idHero)!;
        var decks = SampleDecks.Of(ConfigInitCardDeckRecord.RootOf(hero.MainClass));
        int[] classes = [.. hero.currentEquipedClass.Where(id => id > 0).Select(ConfigInitCardDeckRecord.RootOf)];
        var deck = decks[choice % decks.Count];
        var cards = deck.listCard.SelectMany(card => Enumerable.Range(0, card.amount)
            .Select(copy => DataCustomDeckAPI.ToCardCollectionKey(card.id.x, hasBeads && copy == 0 ? BestBead(card.id) : card.gemId)));
        DataCustomDeckAPI.CreateNewDeck(new(0, "Survey", classes, cards.CountBy(key => key).ToDictionary(), false, false, false));
        DataCustomDeckAPI.EquipCustomDeck(idHero, 0);
        return deck.id;
    }

    /// <summary>With Light Beads, the starters win 15 points more of difficulty 9 than with any other. The others hardly differ.</summary>
    static int BestBead(Int2 card)
    {
        var beads = ConfigController.ConfigCardData.GetRecordByKeySearch(card)!.listAvailableGem;
        return beads.Contains(LightBead) ? LightBead : beads.LastOrDefault();
    }
}
