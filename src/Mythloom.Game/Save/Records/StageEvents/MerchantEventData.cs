using Mythloom.Game.Config;

namespace Mythloom.Game.Save;

/// <summary>The stock of a merchant met in a run.</summary>
public sealed class MerchantEventData : SaveRecord<MerchantEventData>
{
    public List<MerchantShopCardData> lsCard = [];
    public List<MerchantShopSkilldData> lsSkill = [];
    public List<MerchantShopConsumableData> lsAttachmentGem = [];

    /// <summary>Whether the service was used.</summary>
    public bool isRemovedCard;

    /// <summary>Whether the service was used.</summary>
    public bool isAttachGem;

    public bool canRerollConsume = true;
    public bool canRerollCard = true;
}

public sealed class MerchantShopCardData : SaveRecord<MerchantShopCardData>
{
    public Int2 idCard;
    public bool isBought;
}

public sealed class MerchantShopSkilldData : SaveRecord<MerchantShopSkilldData>
{
    public int idSkill;
    public bool isBought;
}

public sealed class MerchantShopConsumableData : SaveRecord<MerchantShopConsumableData>
{
    public ConsumableItemType type;
    public int idItem;
    public bool isBought;
    public int amount;

    /// <summary>In the currency of the run.</summary>
    public int price;
}
