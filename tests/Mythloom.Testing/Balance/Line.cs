using Mythloom.Game.Effects;

namespace Mythloom.Tests.Balance;

/// <summary>A sequence of cards that could be played, with its rating.</summary>
/// <param name="Mana">The mana left after these cards.</param>
/// <param name="Worth">The rating if the turn ends there, in points of the hero's health.</param>
/// <param name="Promise">The same rating, including what the remaining mana could still achieve.</param>
public sealed record Line(CardBehaviorData[] Cards, float Mana, float Worth, float Promise, bool IsWon);
