namespace Mythloom.Game.Config;

/// <summary>What one effect of a run applies.</summary>
public sealed class ConfigWorldEffectRecord
{
    public int id;
    public List<PassiveActiveEffectData> activeEffectData = [];
}
