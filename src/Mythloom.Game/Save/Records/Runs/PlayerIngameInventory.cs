namespace Mythloom.Game.Save;

/// <summary>The hero's inventory in a run.</summary>
public sealed class PlayerIngameInventory : SaveRecord<PlayerIngameInventory>
{
    public const int MAX_GOD_BLESSING_SKILL = 4;

    /// <summary>The limit if a passive raises it.</summary>
    public const int MAX_GOD_BLESSING_SKILL_BY_PASSIVE = 6;

    public List<CardInHandData> listDeck = [];

    /// <summary>Under "K_" + currency name.</summary>
    public Dictionary<string, int> currency = [];

    /// <summary>Under the keys of <see cref="PlayerCurrencyData.classShardCurrencyDatas"/>, to which it is added at the end of the run.</summary>
    public Dictionary<string, int> classCurrency = [];

    public List<int> godBlessingSkill = [];
    public PlayerConsumableItemInventory consumableItemInventory = new();
    public PlayerWorldItemCollection worldItemCollection = new();
}

public sealed class PlayerConsumableItemInventory : SaveRecord<PlayerConsumableItemInventory>
{
    /// <summary>Gems that are not set into a card yet.</summary>
    public List<PlayerConsumableItem> attachmentGem = [];

    /// <summary>Consumables found in the run.</summary>
    public List<PlayerConsumableItem> usableConsumableItems = [];

    /// <summary>Consumables brought into the run.</summary>
    public List<PlayerConsumableItem> carryUsableConsumableItems = [];
}

public sealed class PlayerWorldItemCollection : SaveRecord<PlayerWorldItemCollection>
{
    public List<WorldItemData> worldEffectItem = [];
    public List<WorldItemData> questItem = [];

    /// <summary>Items that help in the next battles.</summary>
    public List<WorldItemData> activeBattleBuffItem = [];

    [UnusedByGame]
    public int Count() => worldEffectItem.Count + questItem.Count + activeBattleBuffItem.Count;
}
