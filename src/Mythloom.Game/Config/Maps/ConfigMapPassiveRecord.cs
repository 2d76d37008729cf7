namespace Mythloom.Game.Config;

/// <summary>A curse or a blessing of a map. Its higher levels are rows of their own.</summary>
public sealed class ConfigMapPassiveRecord
{
    public int id;
    [TextKey("Adventure")] public string localizeKeyName = "";
    [TextKey("Adventure")] public string localizeKeyDes = "";
    public LocalizeParameter[] localizeParameters = [];
    public WorldEffectType type;

    /// <summary>The enemy tiers to which it applies; empty for all.</summary>
    public List<EnemyTier> enemyTierApply = [];
    public List<float> curseParams = [];
    public List<PassiveActiveEffectData> activeEffectData = [];

    /// <summary>Level 1 first.</summary>
    [Refers(typeof(ConfigMapPassive))] public List<int> nextLevelPassiveID = [];

    /// <summary>Loops for each level. With 0 the level never rises; with -1 it rises as the loop number falls.</summary>
    public int loopToLevelUp;

    /// <summary>The first loop in which it is active.</summary>
    public int loopToApply;
    [TextKey("Dialogues")] public string triggerDialogue = "";

    public int GetPassiveID(int loop) => GetPassiveID(loop, out _);

    public int GetPassiveID(int loop, out int level)
    {
        int rises = loopToLevelUp switch
        {
            0 => 0,
            -1 => loopToApply - loop,
            _ => (loop - loopToApply) / loopToLevelUp,
        };
        level = Math.Clamp(rises, 0, nextLevelPassiveID.Count);
        return level == 0 ? id : nextLevelPassiveID[level - 1];
    }
}
