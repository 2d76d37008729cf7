namespace Mythloom.Tests.Balance;

/// <summary>Decks that are built to win against a boss in the first turn. The benchmark "openings known" varies them.</summary>
public static class KnownOpenings
{
    /// <summary>By the root of the class. Each card is written with its gem.</summary>
    public static readonly (int Root, string Cards)[] All =
    [
        (101, "1008-2 4004-2 4004-2 4004-2 4004-2 4004-2 4004-2 1012-1 1012-1 1012-1 1006 1060"), // free cards that draw two
        (203, "16-10 16-10 16-10 16-10 16-10 16-10 16-10 5-4 5-4 1008-2 1012-6 1004"), // free cards that copy themselves
        (104, "2009 2009 2009 2009 2009 2039 2039 2038 2026-10 2026-10 1068 15"), // Health in place of Mana
        (104, "1056-6 1056-6 1056-6 1056-6 1056-6 1056-6 1056-6 1056-6 1054 3031-9 3032-5 4017"), // cards for all Mana that draw without any
        (403, "1072 2029 2039-10 2039-10 2039-10 2039-10 2040-9 2040-9 2040-9 2040-9 4040-10 4040-10"), // copies of cards that make others free
        (403, "1017-6 1017-6 1017-6 1017-6 1017-10 3044 3044 4040-10 4040-10 4040-10 4040-10 4040-10"), // a swarm that is doubled, and wounds with every card
        (401, "6 6 11-13 11-13 11-13 1008-10 1010-6 1017-6 4004-2 4016-5 4052-14 4052-14"), // many different free cards
        (204, "2054 2054 2054 2058-10 2077-10 2077-10 2077-10 2077-10 2077-10 2077-10 2077-10 2077-10"), // cards that play each other
        (102, "1026-2 1026-2 1029-4 1029-4 1029-4 1029-4 1030-10 1030-10 1030-4 4010-9 4010-9 4010-9"), // a hand that is thrown away again and again
        (104, "11-4 11-4 11-4 1061-6 1061-6 2007-5 2007-5 2039 2075-2 2076-7 2077 2077"), // a whole hand that works by itself, twice
        (104, "11-4 19-10 1061-6 1061-6 1068-6 2007-5 2041-10 2075-1 2076 2076 2076 2077-1"), // the same, with an attack that draws itself again
        (104, "11-4 11-4 1061-6 1061-6 1061-6 1061-6 1072 2075 2075-2 2076-7 2076-7 2076"),
        (104, "2-1 11-4 11-4 1061-6 1061-6 1061-6 2007-4 2041-10 2075-2 2076-7 2076-7 2076-7"),
        (104, "5 6-4 11-4 11-4 1061-6 1061-6 2007-5 2075-2 2076-7 2076-7 2076-7 2077"),
        (104, "6 11-4 1061-6 1064 1064 1075-6 1075-6 1075-6 2075-2 2076-7 2076-7 2076-7"), // four cards drawn for a hand that works by itself
        (104, "7-9 7-9 11-10 11-10 11-4 11-4 2007-4 2041 2062-4 2076-7 2076 2077"),
        (104, "7-9 10 11-4 11-4 2007-4 2007-4 2028 2077 2077 2077 2077-4 2077-4"), // cheap cards that play dear ones
        (204, "6 6 2009-4 2058-10 2075-5 2077-4 2077-4 2077-10 2077-10 2077 2077 2077"), // a card that draws and plays its own copies
        (204, "5 6 2009-4 2009-4 2009-4 2009-4 2058-10 2073-4 2075-5 2075-5 2076 2077-10"), // many cards paid with Health, of which every second works twice
    ];

    public static IEnumerable<List<BuiltCard>> Of(int root) => All.Where(deck => deck.Root == root).Select(deck => Read(deck.Cards));

    public static List<BuiltCard> Read(string cards) =>
        [.. cards.Split(' ').Select(card => card.Split('-')).Select(card => new BuiltCard(int.Parse(card[0]), card.Length > 1 ? int.Parse(card[1]) : 0))];
}
