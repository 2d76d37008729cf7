namespace Mythloom.Game.Services;

/// <summary>Who enters which of the opened dungeons.</summary>
public readonly record struct StartRunParam(int characterId, int saveIndex);
