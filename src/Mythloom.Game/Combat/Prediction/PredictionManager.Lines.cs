using Mythloom.Game.Config;
using Mythloom.Game.Effects;

namespace Mythloom.Game.Combat;

/// <summary>
/// Forecasts a sequence of cards and the enemy's turn after it. Used by computer players, which then read the result from the simulated units.
/// </summary>
public sealed partial class PredictionManager
{
    /// <summary>Simulates playing these cards from the hero's hand, in this order. Returns false if one of them could not be paid.</summary>
    [UnusedByGame]
    public bool SimulateCards(IReadOnlyList<CardBehaviorData> line)
    {
        ulong chance = Battle.combatRNG.State;
        Begin(TargetType.Self);
        int paid = 0;
        foreach (var card in line)
        {
            if (playerUnit.GetEnergy(card.CostType) < card.GetCost()) break;
            PlayFromHand(card);
            paid++;
        }
        Battle.combatRNG.State = chance;
        return paid == line.Count;
    }

    /// <summary>Continues the last sequence until the end of the enemy's turn.</summary>
    /// <param name="held">The cards that remain in hand. Some are played automatically at the end of the turn.</param>
    [UnusedByGame]
    public void SimulateEnemyTurn(IEnumerable<CardBehaviorData> held)
    {
        ulong chance = Battle.combatRNG.State;
        executerData = new() { owner = TargetType.Enemy };
        PlayHeldCards(held);
        PlayEnemyTurn(Battle.enemyUnit.CurrentCardBehaviorData, Battle.enemyUnit.NextActions);
        Battle.combatRNG.State = chance;
    }
}
