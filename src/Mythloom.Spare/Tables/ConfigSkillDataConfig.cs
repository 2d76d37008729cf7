namespace Mythloom.Spare;

/// <summary>The effect steps that a skill runs on each side.</summary>
public sealed class ConfigSkillDataConfig
{
    public int id;
    public List<int> listIdExecuterEffectOnPlayer = [];
    public List<int> listIdExecuterEffectOnEnemy = [];
}
