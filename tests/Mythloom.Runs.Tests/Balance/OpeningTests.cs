namespace Mythloom.Tests.Balance;

/// <summary>
/// Decks that once won nearly every battle against a boss in the first turn. Each card is written with its gem. The benchmark "openings" searches for new ones.
/// </summary>
public sealed class OpeningTests
{
    const int Hands = 12;

    [Theory]
    [InlineData(101, "1008-2 4004-2 4004-2 4004-2 4004-2 4004-2 4004-2 1012-1 1012-1 1012-1 1006 1060")] // free cards that draw two
    [InlineData(203, "16-10 16-10 16-10 16-10 16-10 16-10 16-10 5-4 5-4 1008-2 1012-6 1004")] // free cards that copy themselves
    [InlineData(104, "2009 2009 2009 2009 2009 2039 2039 2038 2026-10 2026-10 1068 15")] // Health in place of Mana
    [InlineData(104, "1056-6 1056-6 1056-6 1056-6 1056-6 1056-6 1056-6 1056-6 1054 3031-9 3032-5 4017")] // cards for all Mana that draw without any
    [InlineData(403, "1072 2029 2039-10 2039-10 2039-10 2039-10 2040-9 2040-9 2040-9 2040-9 4040-10 4040-10")] // copies of cards that make others free
    [InlineData(403, "1017-6 1017-6 1017-6 1017-6 1017-10 3044 3044 4040-10 4040-10 4040-10 4040-10 4040-10")] // a swarm that is doubled, and wounds with every card
    [InlineData(401, "6 6 11-13 11-13 11-13 1008-10 1010-6 1017-6 4004-2 4016-5 4052-14 4052-14")] // many different free cards
    [InlineData(204, "2054 2054 2054 2058-10 2077-10 2077-10 2077-10 2077-10 2077-10 2077-10 2077-10 2077-10")] // cards that play each other
    [InlineData(102, "1026-2 1026-2 1029-4 1029-4 1029-4 1029-4 1030-10 1030-10 1030-4 4010-9 4010-9 4010-9")] // a hand that is thrown away again and again
    [InlineData(104, "11-4 11-4 11-4 1061-6 1061-6 2007-5 2007-5 2039 2075-2 2076-7 2077 2077")] // a whole hand that works by itself, twice
    public void A_boss_survives_most_first_turns(int root, string cards)
    {
        var deck = cards.Split(' ').Select(card => card.Split('-')).Select(card => new BuiltCard(int.Parse(card[0]), card.Length > 1 ? int.Parse(card[1]) : 0));
        using OpeningSearch boss = new(root);
        Assert.InRange(boss.Shares([.. deck], Hands).Count(share => share >= 1), 0, Hands / 2);
    }
}
