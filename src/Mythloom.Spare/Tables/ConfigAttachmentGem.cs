using Mythloom.Game.Config;

namespace Mythloom.Spare;

/// <summary>The gems in the form before <see cref="ConfigCardModifierGem"/>; the game loads no such table.</summary>
public sealed class ConfigAttachmentGem : KeyedTable<ConfigAttachmentGemRecord>
{
    public override string KeyCompare => nameof(ConfigAttachmentGemRecord.id);

    /// <summary>Any gem of this rarity, whatever its rate; -1 for no rarity, 0 when there is none.</summary>
    public int GetRandomCardReward(ItemRarity rarity) =>
        rarity == ItemRarity.None ? -1 : UtilitiesFunction.GetRandomElementOfList(records, gem => gem.rarity == rarity)?.id ?? 0;
}
