using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;
using Mythloom.Tests.Combat;

namespace Mythloom.Tests.Modes;

/// <summary>Makes the decisions of a <see cref="Traveller"/>. This class takes the first of everything, and fights like <see cref="SimplePlayer"/>.</summary>
public class Mind
{
    public virtual int ChooseEvent(IReadOnlyList<CurrentStageEventSelectionData> offer) =>
        offer.ToList().FindIndex(entry => entry.stageEventType is not (StageEventType.Block or StageEventType.ConvertReward));

    /// <summary>The index of the card to play now, or -1 to end the turn.</summary>
    public virtual int ChooseFromHand() => SimplePlayer.Choose(CombatController.instance.playerUnit, CombatController.instance.enemyUnit);

    /// <summary>Called before each card. Returns whether a skill was used, or tried.</summary>
    public virtual bool TryUseSkill() => false;

    public virtual bool KeepsFirstHand(IReadOnlyList<CardBehaviorData> cards) => true;

    /// <summary>Whether the player spends an effect to roll these dice again, for a higher result.</summary>
    public virtual bool RollsAgain(Int2 dice) => false;

    /// <summary>Sets how the hand answers when a card asks the player to choose other cards.</summary>
    public virtual void Advise(UnseenHand hand) { }

    /// <summary>Null to take none of them.</summary>
    public virtual Int2? ChooseReward(IReadOnlyList<Int2> cards) => cards[0];
}
