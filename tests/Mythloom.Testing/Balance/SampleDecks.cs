using Mythloom.Game.Config;

namespace Mythloom.Tests.Balance;

/// <summary>The decks that the game suggests for a class. Each follows a plan, so their cards work together.</summary>
public static class SampleDecks
{
    /// <summary>The title of those for beginners, who own only the cards that the class brings.</summary>
    const string BeginnersDeck = "first";

    public static List<ConfigSampleDeckRecord> Of(int root) =>
        ConfigController.ConfigSampleDeck.Records.FindAll(deck => deck.classId == root && deck.name != BeginnersDeck);
}
