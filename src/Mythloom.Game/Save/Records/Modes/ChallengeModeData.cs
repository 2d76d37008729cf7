namespace Mythloom.Game.Save;

/// <summary>Progress in the challenges, one for each class.</summary>
public sealed class ChallengeModeData : SaveRecord<ChallengeModeData>
{
    public const int CHALLENGE_VERSION = 1;

    /// <summary>Under "K_" + challenge id.</summary>
    public Dictionary<string, ChallengeData> challengeDatas = [];

    public AdventureData? adventureData;
    public int challengeVersion;
}

public sealed class ChallengeData : SaveRecord<ChallengeData>
{
    public int challengeID;
    public ChallengeModeState state;
    public List<ChallengeLevelData> challengeLevelDatas = [];
}

public enum ChallengeModeState
{
    None = 0,
    Locked = 1,
    Unlocked = 2,
}

public sealed class ChallengeLevelData : SaveRecord<ChallengeLevelData>
{
    public int levelID;
    public ChallengeLevelState state;
}

public enum ChallengeLevelState
{
    Locked = 0,
    Unlocked = 1,
    Finished = 2,

    /// <summary>Locked until a hero has upgraded the class far enough.</summary>
    RequireClassUnlock = 100,
}
