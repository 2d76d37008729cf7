namespace Mythloom.Game.Config;

/// <summary>A thing that helps an expedition.</summary>
public sealed class ConfigAutomodeItemRecord
{
    [TextKey("Adventure", "auto_explore_item_{0:00}_name")] public int id;

    /// <summary>By how much it raises what it is for.</summary>
    public float argument;
    public ItemRarity itemRarity;
}
