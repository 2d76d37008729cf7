namespace Mythloom.Game.Config;

/// <summary>What a map draws its enemies and cards from.</summary>
public sealed class ConfigMapPoolsRecord
{
    /// <summary>The map.</summary>
    [Refers(typeof(ConfigMap))] public int id;
    [Refers(typeof(ConfigMonsterCollection))] public int idMonsterCollection;
    [Refers(typeof(ConfigCardReward))] public int idCardPool;
    public int idAdditionalPool;
}
