using Mythloom.Game.Config;

namespace Mythloom.Spare;

/// <summary>What one effect of a run applies.</summary>
public sealed class ConfigWorldEffectRecord
{
    public int id;
    public List<PassiveActiveEffectData> activeEffectData = [];
}
