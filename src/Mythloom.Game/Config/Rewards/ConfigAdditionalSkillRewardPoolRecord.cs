namespace Mythloom.Game.Config;

/// <summary>The skills that gods offer from a stage on.</summary>
public sealed class ConfigAdditionalSkillRewardPoolRecord
{
    public int id;
    public int stageRange;
    [Refers(typeof(ConfigAdditionalSkill))] public List<int> pool = [];
}
