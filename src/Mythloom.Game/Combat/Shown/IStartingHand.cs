using Mythloom.Game.Effects;

namespace Mythloom.Game.Combat;

/// <summary>Lets the player keep or replace the starting hand.</summary>
public interface IStartingHand
{
    static readonly IStartingHand Unseen = new UnseenStartingHand();

    /// <summary>Must respond with <see cref="CombatStartPhase.OnKeep"/> or <see cref="CombatStartPhase.OnRedraw"/>.</summary>
    void OnShow(CombatStartPhase parent, List<CardBehaviorData> cards);

    void Hide();
}
