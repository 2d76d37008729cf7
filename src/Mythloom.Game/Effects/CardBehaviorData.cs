namespace Mythloom.Game.Effects;

/// <summary>One card of a battle.</summary>
public sealed class CardBehaviorData;
