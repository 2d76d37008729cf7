namespace Mythloom.Game.Save;

/// <summary>What the hero carries in a run.</summary>
public sealed class PlayerIngameInventory : SaveRecord<PlayerIngameInventory>
{
    public const int MAX_GOD_BLESSING_SKILL = 4;

    /// <summary>The limit while a passive raises it.</summary>
    public const int MAX_GOD_BLESSING_SKILL_BY_PASSIVE = 6;

    public List<CardInHandData> listDeck = [];

    /// <summary>Under "K_" + currency name.</summary>
    public Dictionary<string, int> currency = [];

    /// <summary>Under the keys of <see cref="PlayerCurrencyData.classShardCurrencyDatas"/>, to which it is added when the run ends.</summary>
    public Dictionary<string, int> classCurrency = [];

    public List<int> godBlessingSkill = [];
    public PlayerConsumableItemInventory consumableItemInventory = new();
    public PlayerWorldItemCollection worldItemCollection = new();
}

public sealed class PlayerConsumableItemInventory : SaveRecord<PlayerConsumableItemInventory>
{
    /// <summary>Gems that are in no card yet.</summary>
    public List<PlayerConsumableItem> attachmentGem = [];

    /// <summary>Found in the run.</summary>
    public List<PlayerConsumableItem> usableConsumableItems = [];

    /// <summary>Brought along.</summary>
    public List<PlayerConsumableItem> carryUsableConsumableItems = [];
}

public sealed class PlayerWorldItemCollection : SaveRecord<PlayerWorldItemCollection>
{
    public List<WorldItemData> worldEffectItem = [];
    public List<WorldItemData> questItem = [];

    /// <summary>They help in the next battles.</summary>
    public List<WorldItemData> activeBattleBuffItem = [];

    public int Count() => worldEffectItem.Count + questItem.Count + activeBattleBuffItem.Count;
}
