namespace Mythloom.Game.Services;

/// <summary>The hero and the opened dungeon for an attempt.</summary>
public readonly record struct StartRunParam(int characterId, int saveIndex);
