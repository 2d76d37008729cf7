using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Tests.Modes;

/// <summary>Plays an endless loop without shortcuts or early retreat. The hero is healed before each card.</summary>
public sealed class StaysOnTheRoad : Mind
{
    public override int ChooseEvent(IReadOnlyList<CurrentStageEventSelectionData> offer) => Enumerable.Range(0, offer.Count)
        .First(place => offer[place].stageEventType is not (StageEventType.SecretGate or StageEventType.Retreat or StageEventType.Block
            or StageEventType.ConvertReward));

    public override int ChooseFromHand()
    {
        EndlessItinerary.HealInBattle();
        return base.ChooseFromHand();
    }

    /// <summary>With some cards, the simple player would lose all health.</summary>
    public override Int2? ChooseReward(IReadOnlyList<Int2> cards) => null;
}
