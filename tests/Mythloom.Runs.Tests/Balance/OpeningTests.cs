namespace Mythloom.Tests.Balance;

public sealed class OpeningTests
{
    const int Hands = 12;

    public static TheoryData<int, string> Decks
    {
        get
        {
            TheoryData<int, string> decks = [];
            foreach (var (root, cards) in KnownOpenings.All) decks.Add(root, cards);
            return decks;
        }
    }

    [Theory]
    [MemberData(nameof(Decks))]
    public void A_boss_survives_most_first_turns(int root, string cards)
    {
        using OpeningSearch boss = new(root);
        Assert.InRange(boss.Shares(KnownOpenings.Read(cards), Hands).Count(share => share >= 1), 0, Hands / 2);
    }
}
