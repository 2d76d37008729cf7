using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Tests.Months;

namespace Mythloom.Tests.Balance;

/// <summary>The hero's strength at which a difficulty of the endless mode should be won.</summary>
public static class EndlessGoal
{
    /// <summary>In percent of the runs.</summary>
    public const float LeastWon = 55, MostWon = 88;

    /// <summary>The same for a player who takes the secret gate as soon as it is offered.</summary>
    public const float LeastWonByGate = 15, MostWonByGate = 35;

    const int FirstWithOwnDeck = 5, FirstWithEpics = 7, DeckSize = 14, Copies = 2, ThirdClassLevel = 16, LightBead = 2;

    static readonly int[] Classes = [101, 201, 304];

    /// <summary>As it is stored.</summary>
    public static int LevelFor(int difficulty, int hero) =>
        HeroGoal.LevelOf(hero, ConfigController.ConfigEndlessDifficultyLevel.GetRecordByKeySearch(difficulty)!.recommendedEnhance);

    /// <summary>Gives the hero the level, the classes and, from the fifth difficulty on, a deck built by the player.</summary>
    public static void Train(int idHero, int difficulty)
    {
        Train(idHero, LevelFor(difficulty, idHero), mainClassLevel: difficulty == 1 ? 2 : 3);
        if (difficulty >= FirstWithOwnDeck) GiveDeck(idHero, hasEpics: difficulty >= FirstWithEpics, hasBeads: difficulty >= FirstWithEpics);
    }

    public static void Train(int idHero, int level, int mainClassLevel)
    {
        var hero = DataAPIController.GetData<PlayerHeroData>(DataPath.UNLOCKED_CHARACTERS, idHero);
        int root = hero.MainClass;
        hero.level = level;
        int[] others = [.. Classes.Where(other => other != root).Take(hero.level < ThirdClassLevel ? 1 : 2)];
        hero.currentEquipedClass.AsSpan().Fill(-1);
        hero.currentEquipedClass[0] = hero.currentClassLevelID[StringUtility.ToKey(root)] = root * 10 + mainClassLevel;
        others.CopyTo(hero.currentEquipedClass, 1);
        hero.listUnlockedClasses.AddRange(others);
        DataAPIController.SetData(hero, DataPath.UNLOCKED_CHARACTERS, idHero);
        Skills.Learn(idHero);
    }

    /// <summary>Lets the hero use a deck that the player has built for its classes.</summary>
    public static void GiveDeck(int idHero, bool hasEpics, bool hasBeads)
    {
        int[] classes = [.. OwnedHeroes.Find(idHero)!.currentEquipedClass.Where(id => id > 0).Select(ConfigInitCardDeckRecord.RootOf)];
        DataCustomDeckAPI.CreateNewDeck(new(0, "Survey", classes, Deck(classes[0], hasEpics, hasBeads), false, false, false));
        DataCustomDeckAPI.EquipCustomDeck(idHero, 0);
    }

    /// <summary>Two of each of the class's best cards, half attacks and half others. With beads, one copy of each has one.</summary>
    static Dictionary<string, int> Deck(int root, bool hasEpics, bool hasBeads)
    {
        var cards = ConfigController.ConfigInitCardDeck.GetRecordByKeySearch(root)!.initCardPool
            .Select(id => ConfigController.ConfigCardData.GetRecordByKeySearch(id)!)
            .Where(card => card.rarity <= (hasEpics ? CardRarity.Epic : CardRarity.Rare)).OrderByDescending(card => CardTaste.Plain(card.id)).ToList();
        var attacks = cards.Where(card => card.cardType.Contains(CardType.Attack)).Take(DeckSize / Copies / 2).ToList();
        return attacks.Concat(cards.Except(attacks)).Take(DeckSize / Copies)
            .SelectMany(card => Enumerable.Range(0, Copies)
                .Select(copy => DataCustomDeckAPI.ToCardCollectionKey(card.id.x, hasBeads && copy == 0 ? BestBead(card) : 0)))
            .CountBy(key => key).ToDictionary();
    }

    /// <summary>With Light Beads, the starters win 15 points more of difficulty 9 than with any other. The others hardly differ.</summary>
    static int BestBead(ConfigCardDataRecord card) => card.listAvailableGem.Contains(LightBead) ? LightBead : card.listAvailableGem.LastOrDefault();
}
