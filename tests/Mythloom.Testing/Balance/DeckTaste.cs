using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Tests.Balance;

/// <summary>
/// Rates an offered card like someone who knows what the starting deck is good at, while <see cref="CardTaste"/> rates what looks strong by itself. Many short
/// cards help the Swallow, Block that stays helps the Bull, and few of the decks need one more plain attack.
/// </summary>
public static class DeckTaste
{
    /// <summary>
    /// By class and card: how many more of 100 runs on the first map are won with the card than without, from some 8000 runs with random cards.
    /// </summary>
    static readonly Dictionary<int, Dictionary<int, int>> Worth = new()
    {
        [101] = new()
        {
            [1] = 16, [2] = 5, [3] = -9, [4] = 3, [5] = 17, [6] = 28, [7] = -4, [8] = -6, [9] = 28, [10] = 8, [11] = 4, [12] = -1, [1001] = -2,
            [1002] = 18, [1003] = -1, [1008] = -2, [1009] = -4, [1010] = 14, [1011] = 14, [1012] = 2, [1017] = 8, [1033] = 13,
        },
        [201] = new()
        {
            [1] = -10, [2] = -2, [3] = -4, [4] = 3, [5] = 8, [6] = 1, [7] = -6, [8] = -2, [9] = 13, [10] = -1, [11] = 7, [12] = 4, [2001] = -3,
            [2002] = 8, [2003] = 5, [2004] = 19, [2005] = 13, [2008] = 3, [2009] = -4, [2010] = 2, [2011] = 18, [2025] = -3,
        },
        [304] = new()
        {
            [1] = 2, [2] = 8, [3] = 6, [4] = 8, [5] = 7, [6] = 5, [7] = -4, [8] = -3, [9] = 38, [10] = 3, [11] = 8, [12] = 2, [3001] = -2,
            [3002] = 6, [3003] = 2, [3055] = 9, [3056] = 14, [3057] = 1, [3058] = 1, [3059] = 4, [3060] = 8, [3061] = 3,
        },
    };

    /// <summary>Above 0, the card improves the deck. Cards of other classes are rated by <see cref="CardTaste"/>.</summary>
    public static float Of(Int2 card) =>
        DataAPIController.GetData<int[]>(DataPath.CURRENT_ADVENT_CLASS) is [var main, ..]
        && Worth.TryGetValue(ConfigInitCardDeckRecord.RootOf(main), out var cards) && cards.TryGetValue(card.x, out int worth) ? worth : CardTaste.Of(card);
}
