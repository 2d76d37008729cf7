using Mythloom.Game.Config;

namespace Mythloom.Tests.Balance;

/// <summary>
/// Estimates how often each card of a class is taken when it is offered. For two offered cards, a few battles are fought with each added to the
/// deck. The player takes the card that costs less Health, or neither if the deck does better without them.
/// </summary>
public static class CardTrials
{
    const int Offers = 400, BattlesTried = 4;

    /// <summary>For each card, the percentage of offers in which it is taken by a player with the starting deck.</summary>
    /// <param name="battles">Battles fought with each card. Every offer is decided by a few of them, picked at random.</param>
    public static Dictionary<int, float> TakeRates(int root, int battles) =>
        TakeRates(root, ConfigController.ConfigInitCardDeck.GetRecordByKeySearch(root)!.baseCard, battles);

    /// <summary>The same for players whose decks already follow a plan: the class's sample decks, by their names.</summary>
    public static Dictionary<string, Dictionary<int, float>> PlannedTakeRates(int root, int battles) =>
        SampleDecks.Of(root).ToDictionary(deck => deck.name,
            deck => TakeRates(root, [.. deck.listCard.SelectMany(card => Enumerable.Repeat(card.id, card.amount))], battles));

    static Dictionary<int, float> TakeRates(int root, List<Int2> deck, int battles)
    {
        using DeckTrial trial = new(root);
        float[] Costs(params Int2[] added) => [.. Enumerable.Range(1, battles).Select(seed => trial.Fight([.. deck, .. added], seed))];

        float[] without = Costs();
        var with = ConfigController.ConfigInitCardDeck.GetRecordByKeySearch(root)!.initCardPool.ToDictionary(card => card.x, card => Costs(card));
        SeededRandom chance = new(root);
        return with.Keys.ToDictionary(card => card, card => 100f * Enumerable.Range(0, Offers).Count(_ => IsTaken(card)) / Offers);

        bool IsTaken(int card)
        {
            int[] others = [.. with.Keys.Where(other => other != card)];
            float[] rival = with[others[chance.Next(others.Length)]];
            int[] tried = [.. Enumerable.Range(0, BattlesTried).Select(_ => chance.Next(battles))];
            float Cost(float[] costs) => tried.Sum(battle => costs[battle]);
            return Cost(with[card]) < Math.Min(Cost(rival), Cost(without));
        }
    }
}
