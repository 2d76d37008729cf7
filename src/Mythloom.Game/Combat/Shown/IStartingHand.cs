using System.Numerics;
using Mythloom.Game.Effects;

namespace Mythloom.Game.Combat;

/// <summary>Lets the player keep the first hand or draw another. As it stands here it shows nothing and answers at once.</summary>
public interface IStartingHand
{
    static readonly IStartingHand Unseen = new Nothing();

    /// <summary>The answer is <see cref="CombatStartPhase.OnKeep"/> or <see cref="CombatStartPhase.OnRedraw"/>.</summary>
    void OnShow(CombatStartPhase parent, List<CardBehaviorData> cards) => parent.OnKeep(cards.ConvertAll(static card => (card, Vector2.Zero)));

    void Hide()
    {
    }

    sealed class Nothing : IStartingHand;
}
