using Mythloom.Game.Config;

namespace Mythloom.Spare;

/// <summary>The effects of one passive of an enemy.</summary>
public sealed class ConfigMonsterEnhancePassiveDataRecord
{
    public int id;
    public List<PassiveActiveEffectData> passiveData = [];
}
