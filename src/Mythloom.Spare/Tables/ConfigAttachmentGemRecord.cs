using Mythloom.Game.Config;

namespace Mythloom.Spare;

/// <summary>A gem without its effects.</summary>
public sealed class ConfigAttachmentGemRecord
{
    public int id;
    public ItemRarity rarity;
    public float rate;
    public int price;
}
