namespace Mythloom.Tests.Effects;

/// <summary>Checks the effects of every card of the first campaign.</summary>
public class CardStoryTests
{
    // Swallow
    [Theory]
    [InlineData("1001", "monster -7, mana -1")]
    [InlineData("1006 1006 1001", "monster -14, mana -1")]
    [InlineData("1002", "hand 1")]
    [InlineData("1006 1006 1002", "block 2, hand 1")]
    [InlineData("1003", "block 7, mana -1, hand 1")]
    [InlineData("1004", "monster -7, mana -1")]
    [InlineData("1005", "block 10, mana -1")]
    [InlineData("1006", "monster -2.1")]
    [InlineData("1006 1006 1008", "monster -8.4, mana -1")]
    [InlineData("1009", "monster -14, mana -1")]
    [InlineData("1010 1004", "monster -9.1, mana -1")]
    [InlineData("1011 | 1004 1005 1006", "monster -10.5, hand -1")]
    [InlineData("1012", "block 7, mana -1, buff 10102 1")]
    [InlineData("1013", "block 4.5")]
    [InlineData("1017 1005", "monster -1.4, block 10, mana -1")]
    [InlineData("1009 1033", "hand 1")]
    // Bull
    [InlineData("2001", "monster -4.9, block 6, mana -1")]
    [InlineData("2002", "block 9, mana -1, passive 20101 1")]
    [InlineData("2014 2003", "monster -16, block 5, mana -1")]
    [InlineData("2014 2004", "monster -22, block 11, mana -2")]
    [InlineData("2005", "block 6, mana -1, monster's buff 6 1")]
    [InlineData("2006", "monster -8.05, mana -1")]
    [InlineData("2008", "mana -2, passive 20103 1")]
    [InlineData("2009", "health -3, hand 1, buff 11 1")]
    [InlineData("2009 2006", "monster -8.85, mana -1")]
    [InlineData("2010", "block 11, mana -1, passive 20104 1")]
    [InlineData("2014 2011", "block 31, mana -3, passive 20101 1")]
    [InlineData("2014", "block 11, mana -1")]
    [InlineData("2024", "block 6")]
    [InlineData("2025", "monster -8.75, block 9, mana -2")]
    [InlineData("2026", "monster -2.1, block 3")]
    // Lantern
    [InlineData("3002 3001", "monster -24, mana -1, monster's passive 1501 -4")]
    [InlineData("3002", "mana -1, hand 1, monster's passive 1501 4")]
    [InlineData("3002 3002 3002 3002", "mana -1, hand 1, monster's passive 1501 3")]
    [InlineData("3003", "monster -10, mana -1, monster's passive 1501 3")]
    [InlineData("3051", "block 10, mana -1")]
    [InlineData("3052", "monster -10, mana -1")]
    [InlineData("3053", "monster's passive 1501 3")]
    [InlineData("3054", "block 5")]
    [InlineData("3002 3055", "monster's passive 1501 4")]
    [InlineData("3002 3056", "block 7.2, mana -1")]
    [InlineData("3057", "monster -18, mana -2, monster's passive 1501 4")]
    [InlineData("3058", "mana -1, passive 30401 1")]
    [InlineData("3059 1005", "block 10, mana -1, monster's passive 1501 3")]
    [InlineData("3060", "mana -1, hand 2")]
    [InlineData("3002 3002 3060", "mana -1, hand 3")]
    [InlineData("3002 3061", "monster -10, mana -1")]
    // Colourless
    [InlineData("1", "monster -3.5")]
    [InlineData("2", "block 11, mana -1")]
    [InlineData("3 1004", "monster -8.75, mana -1")]
    [InlineData("6002 6002 4", "health 8, mana -1")]
    [InlineData("5", "block 3, hand 1")]
    [InlineData("6", "mana 2")]
    [InlineData("7", "monster -14, mana -2, monster's buff 4 3")]
    [InlineData("7 1004", "monster -8.75, mana -1")]
    [InlineData("8", "monster -12.6, mana -1")]
    [InlineData("9", "mana -3, monster's passive 100001 1")]
    [InlineData("10", "monster -4.2, block 6, mana -1")]
    [InlineData("11", "mana -2, hand 4")]
    [InlineData("12", "mana -1, passive 12 4")]
    // Curses
    [InlineData("6002", "health -5, mana -1")]
    [InlineData("2014 6003", "block -5.5, mana -1")]
    [InlineData("6006", "mana -1, passive 1501 3")]
    public void A_card_does_what_it_says(string cards, string changes)
    {
        using Table table = new();
        string[] held = cards.Split(" | ");
        int[] played = [.. held[0].Split(' ').Select(int.Parse)];
        table.Hold([.. played, .. held[1..].SelectMany(rest => rest.Split(' ').Select(int.Parse))]);
        foreach (int card in played[..^1]) table.Play(card);
        table.RememberState();

        table.Play(played[^1]);
        Assert.Equal(changes, table.Changes());
        Assert.Empty(table.Errors);
    }
}
