using Mythloom.Game.Effects;

namespace Mythloom.Tests.Balance;

/// <summary>A sequence of cards that could be played, with its rating.</summary>
/// <param name="Mana">What is left then.</param>
/// <param name="Worth">In points of the hero's health, if the turn ends there.</param>
/// <param name="Promise">The same with what the mana that is left may still bring.</param>
public sealed record Line(CardBehaviorData[] Cards, float Mana, float Worth, float Promise, bool IsWon);
