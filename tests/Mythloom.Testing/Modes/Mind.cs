using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;
using Mythloom.Tests.Combat;

namespace Mythloom.Tests.Modes;

/// <summary>The decisions of a <see cref="Traveller"/>. This one takes the first of everything, and fights as a simple player does.</summary>
public class Mind
{
    public virtual int ChooseEvent(IReadOnlyList<CurrentStageEventSelectionData> offer) =>
        offer.ToList().FindIndex(entry => entry.stageEventType is not (StageEventType.Block or StageEventType.ConvertReward));

    /// <summary>The place of the card to play now, or -1 to end the turn.</summary>
    public virtual int ChooseFromHand() => SimplePlayer.Choose(CombatController.instance.playerUnit, CombatController.instance.enemyUnit);

    /// <summary>Asked before each card. Answers whether a skill was used, or tried.</summary>
    public virtual bool TryUseSkill() => false;

    public virtual bool KeepsFirstHand(IReadOnlyList<CardBehaviorData> cards) => true;

    /// <summary>Tells the hand of a battle how to answer when a card asks for others.</summary>
    public virtual void Advise(UnseenHand hand)
    {
    }

    /// <summary>Null to leave them all.</summary>
    public virtual Int2? ChooseReward(IReadOnlyList<Int2> cards) => cards[0];
}
