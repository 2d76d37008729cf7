namespace Mythloom.Game.Foundation;

/// <summary>Whether the pass of a limited event has a reward to claim.</summary>
public readonly record struct RewardPassEventNotiData(EventType EventType, bool IsHasReward);

/// <summary>Whether one mission, or stack of quests, of a limited event has something to claim.</summary>
public readonly record struct MissionPassEventNotiData(EventType EventType, int MissionIndex, bool IsHasNoti);
