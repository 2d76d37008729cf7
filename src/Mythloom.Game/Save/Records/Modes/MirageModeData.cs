using Mythloom.Game.Config;

namespace Mythloom.Game.Save;

/// <summary>The scored mode and its current challenge.</summary>
public sealed class MirageModeData : SaveRecord<MirageModeData>
{
    public int mirageVersion = 2;
    public int currentMirageID = -1;

    /// <summary>The best score; int.MinValue while there is none.</summary>
    public int highestPoint = int.MinValue;

    public Dictionary<RatingType, MirageRatingRewardState> claimedRatings = [];

    /// <summary>The previous mirage, whose rewards can still be collected.</summary>
    public int lastMirageID = -1;

    public CurrentMirageData? currentMirageData;
    public DateTime currentMirageStartTime;

    /// <summary>From mirages that ended before their rewards were claimed.</summary>
    public UnshownRewards unshownRewards = new();
}

public enum MirageRatingRewardState
{
    Claimed = 0,
    Unlocked = 1,
    Locked = 2,
}

public sealed class CurrentMirageData : SaveRecord<CurrentMirageData>
{
    public AdventureData? adventureData;
}
