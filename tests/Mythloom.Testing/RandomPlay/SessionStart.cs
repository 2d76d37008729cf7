namespace Mythloom.Tests.RandomPlay;

/// <summary>Where random play begins. All but the first have a grown save with every mode open; the last three stand in a new run.</summary>
public enum SessionStart { NewSave, Rich, Poor, Campaign, Dungeon, Endless }
