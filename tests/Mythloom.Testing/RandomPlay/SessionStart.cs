namespace Mythloom.Tests.RandomPlay;

/// <summary>Where random play begins. All but the first have a grown save with every mode open; the last four stand in a run.</summary>
public enum SessionStart { NewSave, Rich, Poor, Veteran, Campaign, Dungeon, Endless, EndlessGate }
