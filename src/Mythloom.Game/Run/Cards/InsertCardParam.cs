using Mythloom.Game.Save;

namespace Mythloom.Game.Run;

/// <summary>How many cards the player may add to the deck, and a callback that receives them once. The player may choose none.</summary>
public readonly record struct InsertCardParam(int maxCardSelect, Action<List<CardInHandData>> onSelected);
