namespace Mythloom.Game.Config;

/// <summary>A gem without its effects.</summary>
public sealed class ConfigAttachmentGemRecord
{
    public int id;
    public ItemRarity rarity;
    public float rate;
    public int price;
}
