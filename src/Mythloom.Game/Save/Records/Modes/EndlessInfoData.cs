using Mythloom.Game.Config;

namespace Mythloom.Game.Save;

/// <summary>The account's progress in the endless mode, and its daily limits.</summary>
public sealed class EndlessInfoData : SaveRecord<EndlessInfoData>
{
    /// <summary>The highest stage reached.</summary>
    public int highestStage;

    /// <summary>The highest stage cleared.</summary>
    public int highestStageCleared;

    /// <summary>Under "K_" + hero id, a flag for each difficulty: whether it was cleared with this hero.</summary>
    public Dictionary<string, bool[]> diffClearedByIDHero = [];

    /// <summary>The heroes that currently earn more.</summary>
    public List<int> heroesBonus = [];

    /// <summary>Paid changes of the bonus heroes today.</summary>
    public int timeRefreshedDaily;

    /// <summary>Grants of free energy today.</summary>
    public int timeRefreshedFreeStamina;

    public bool isFreeStamina;

    /// <summary>Temporary enhancements of heroes today.</summary>
    public int timeRefreshTemporaryEnhance;

    public bool hasApplyTemporaryLevel;

    public int LoopsReached() => highestStage / ConfigEndlessDifficultyLevel.StagesPerLevel;
}
