namespace Mythloom.Game.LiveEvents;

/// <summary>The tracks of an event's pass. All are available to every player; only the mini-game has the third.</summary>
public enum RewardPassType : byte { Free = 0, Premium = 1, Deluxe = 2 }

/// <summary>The state of one reward on a track; unlocked ones can be claimed.</summary>
public enum RewardPassState : byte { Locked = 0, Unlocked = 1, Claimed = 2 }
