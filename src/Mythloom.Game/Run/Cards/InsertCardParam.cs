using Mythloom.Game.Save;

namespace Mythloom.Game.Run;

/// <summary>How many cards the player may pick for the deck, and who hears which, once. He may pick none.</summary>
public readonly record struct InsertCardParam(int maxCardSelect, Action<List<CardInHandData>> onSelected);
