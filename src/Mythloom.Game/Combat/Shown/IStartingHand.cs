using System.Numerics;
using Mythloom.Game.Effects;

namespace Mythloom.Game.Combat;

/// <summary>Lets the player keep the first hand or draw another.</summary>
public interface IStartingHand
{
    static readonly IStartingHand Unseen = new UnseenStartingHand();

    /// <summary>The answer is <see cref="CombatStartPhase.OnKeep"/> or <see cref="CombatStartPhase.OnRedraw"/>.</summary>
    void OnShow(CombatStartPhase parent, List<CardBehaviorData> cards);

    void Hide();
}
