using Mythloom.Game.Combat;
using Mythloom.Game.Config;

namespace Mythloom.Game.Events;

/// <summary>What the mode tells a new event.</summary>
/// <param name="Type">The type as it was picked, which may be a story version.</param>
/// <param name="SpecialId">An enemy, a hero or a puzzle, depending on the event; 0 for none.</param>
public sealed record EventSetup(StageEventType Type, int SpecialId = 0)
{
    /// <summary>How the event pays; null for its own way.</summary>
    public EventRewardSetting? Reward { get; init; }

    /// <summary>The enemy in a dungeon, where an id is not enough.</summary>
    public MonsterGenerator.DungeonMonster? Monster { get; init; }

    /// <summary>For a fixed battle.</summary>
    public FixedBattleSetup? Battle { get; init; }
}

/// <param name="Record">Null for an enemy from the map.</param>
/// <param name="OnFinished">Called with whether the hero won.</param>
/// <param name="IsEndEvent">Whether the event ends after the callback.</param>
public sealed record FixedBattleSetup(ConfigFixedBattleEventRecord? Record, Action<bool>? OnFinished, bool IsEndEvent);

/// <summary>What the mode tells an event each time it is entered, because it is not saved.</summary>
/// <param name="Type">The type as it was picked, which may be a story version.</param>
public sealed record EventEntry(StageEventType Type)
{
    /// <inheritdoc cref="EventSetup.Reward"/>
    public EventRewardSetting? Reward { get; init; }

    /// <summary>Until the end of the map, for events that look ahead.</summary>
    public int? StagesLeft { get; init; }

    public SequenceQuestionData? Questions { get; init; }
}
