namespace Mythloom.Game.Save;

/// <summary>How far the account got in the endless mode, and what it may still do today.</summary>
public sealed class EndlessInfoData : SaveRecord<EndlessInfoData>
{
    const int StagesPerLoop = 60;

    /// <summary>Reached.</summary>
    public int highestStage;

    /// <summary>Cleared.</summary>
    public int highestStageCleared;

    /// <summary>Under "K_" + hero id, a flag for each difficulty: cleared with this hero.</summary>
    public Dictionary<string, bool[]> diffClearedByIDHero = [];

    /// <summary>The heroes that earn more at present.</summary>
    public List<int> heroesBonus = [];

    /// <summary>Paid changes of the bonus heroes today.</summary>
    public int timeRefreshedDaily;

    /// <summary>Grants of free energy today.</summary>
    public int timeRefreshedFreeStamina;

    public bool isFreeStamina;

    /// <summary>Heroes raised for a time today.</summary>
    public int timeRefreshTemporaryEnhance;

    public bool hasApplyTemporaryLevel;

    public int LoopsReached() => highestStage / StagesPerLoop;
}
