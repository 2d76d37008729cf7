namespace Mythloom.Game.Config;

/// <summary>A thing that helps an expedition.</summary>
public sealed class ConfigAutomodeItemRecord
{
    [TextKey("Adventure", "auto_explore_item_{0:00}_name")] public int id;

    /// <summary>The amount by which it raises its value.</summary>
    public float argument;
    public ItemRarity itemRarity;
}
