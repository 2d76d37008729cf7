namespace Mythloom.Game.Config;

/// <summary>How endless enemies can grow.</summary>
public sealed class ConfigMonsterEnhancePassivePoolRecord
{
    public int id;
    public List<PassiveActiveEffectData> passiveData = [];

    /// <summary>How often it can be drawn in a run.</summary>
    public int initQuantity;
    public int unlockStage;
    public float rate;
}
