namespace Mythloom.Game.Config;

/// <summary>A thing that helps an expedition.</summary>
public sealed class ConfigAutomodeItemRecord
{
    public int id;

    /// <summary>By how much it raises what it is for.</summary>
    public float argument;
    public ItemRarity itemRarity;
}
