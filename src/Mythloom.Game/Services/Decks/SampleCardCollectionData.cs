namespace Mythloom.Game.Services;

/// <summary>A stack of a sample deck, and how much of it the player owns.</summary>
public readonly record struct SampleCardCollectionData(int Id, int GemId = 0, int Amount = 0, int Owned = 0);
