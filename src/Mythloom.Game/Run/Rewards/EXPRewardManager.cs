using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Run;

/// <summary>The experience for a defeated enemy. No mode uses it at present.</summary>
public static class EXPRewardManager
{
    /// <param name="level">The enemy's level.</param>
    public static float GetEXPReward(EnemyTier tier, int level, int heroLevel)
    {
        int stage = DataAPIController.GetData<int>(DataPath.CURRENT_STAGE_ADVENTURE_DATA);
        return ConfigController.ConfigEXPReward.GetRecordByStage(stage).GetData(tier).init * ((heroLevel - level) switch
        {
            <= -5 => 1.4f,
            <= -2 => 1.2f,
            <= 1 => 1,
            <= 4 => .5f,
            _ => 0,
        });
    }
}
