namespace Mythloom.Game.Config;

/// <summary>
/// What quests of the type <see cref="TaskType.RegisterKeyEvent"/> count. Their tables contain the numbers, and the save keeps flags and counters under them.
/// </summary>
public enum KeyEvent
{
    /// <summary>A loop in which the hero gains no Block.</summary>
    LoopWithoutBlock = 1,

    /// <summary>A loop in which the player takes no card.</summary>
    LoopWithoutNewCard = 2,
    CursesInDeck = 3,

    /// <summary>Curses that the fountain removes at once.</summary>
    CursesWashedOff = 4,

    /// <summary>A loop in which no curse enters the deck.</summary>
    LoopWithoutCurse = 5,
    SoulsInFirstTurn = 6,
    BlockInFirstTurn = 7,

    /// <summary>Bets won in a row.</summary>
    GamblerStreak = 8,

    /// <summary>Traps escaped in a row.</summary>
    TrapStreak = 9,
    CardsInTurn = 10,
    DeckSize = 11,
    EveryHeroPlayed = 12,
    EveryHeroEnhanced = 13,
    EveryCardPlayed = 14,
    Damage = 15,

    /// <summary>Stacks of harmful effects that the enemy gets in one turn.</summary>
    HarmInTurn = 16,

    /// <summary>Rewards taken at the end of loops, in one run.</summary>
    LoopRewards = 17,

    /// <summary>No quest counts it. The hero's id follows the number in the key.</summary>
    BestStageOfHero = 18,

    /// <summary>No quest counts it. The final boss has introduced itself.</summary>
    FinalBossMet = 19,
}
