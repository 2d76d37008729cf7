using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;

namespace Mythloom.Game.Combat;

/// <summary>Forecasts several cards in a row and the enemy's answer, for computer players. The foretold units stay as they are then, to be looked at.</summary>
public sealed partial class PredictionManager
{
    /// <summary>Plays cards of the hero's hand in this order. Answers false when one of them could not be paid.</summary>
    public bool ForetellLine(IReadOnlyList<CardBehaviorData> line)
    {
        ulong chance = Battle.combatRNG.State;
        Begin(TargetType.Self, turnOwner: TargetType.Self);
        int played = DataAPIController.GetData<int>(DataPath.PLAYER_CARD_PLAYED_IN_TURN), paid = 0;
        foreach (var card in line)
        {
            if (playerUnit.GetEnergy(card.CostType) < card.GetCost()) break;
            playerUnit.RemoveFromHand(card);
            if (!PayIfMissed(card)) Play(card, TargetType.Self, -1, Battle.playerUnit.CardNumber, played++, isRepeatedByItself: true);
            playerUnit.AddCardPlayCounter(card);
            playerUnit.CardActivedInTurn++;
            paid++;
        }
        Battle.combatRNG.State = chance;
        return paid == line.Count;
    }

    /// <summary>Goes on from the last line to the end of the enemy's turn.</summary>
    /// <param name="held">The cards that are left in hand; some work by themselves when the turn ends.</param>
    public void ForetellAnswer(IEnumerable<CardBehaviorData> held)
    {
        ulong chance = Battle.combatRNG.State;
        foreach (var card in held)
        {
            if (card.CardEffects.Contains(CardEffect.Reserve)) playerUnit.drawManager.AddThenExecute(card.Clone(), isAuto: true);
        }
        executerData = new() { owner = TargetType.Enemy };
        PlayEnemyTurn(Battle.enemyUnit.CurrentCardBehaviorData, Battle.enemyUnit.NextActions);
        Battle.combatRNG.State = chance;
    }
}
