namespace Mythloom.Game.Config;

/// <summary>A gem that can be set into a card.</summary>
public sealed class ConfigCardModifierGemRecord
{
    [TextKey("Adventure", "gem_{0:00}_name")]
    [TextKey("Adventure", "gem_{0:00}_des")]
    public int id;
    [Refers(typeof(ConfigModifierGemBehavior))] public List<int> behaviors = [];
    public ItemRarity rarity;
    public float rate;

    /// <summary>In coins of a run.</summary>
    public int price;

    /// <summary>Added to the description of a card with this gem.</summary>
    [TextKey("Keyword")] public string appendDes = "";
}
