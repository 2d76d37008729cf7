namespace Mythloom.Game.Config;

/// <summary>An improvement that enemies of the endless mode can gain.</summary>
public sealed class ConfigMonsterEnhancePassivePoolRecord
{
    public int id;
    public List<PassiveActiveEffectData> passiveData = [];

    /// <summary>How often it can be drawn in a run.</summary>
    public int initQuantity;
    public int unlockStage;
    public float rate;
}
