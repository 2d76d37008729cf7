namespace Mythloom.Game.Save;

/// <summary>What a run stores for longer than one stage.</summary>
public sealed class WorldInformationData : SaveRecord<WorldInformationData>
{
    public List<WorldQuestData> questDatas = [];
    public FakeMerchantEventData fakeMerchantData = new();

    /// <summary>Numbers under "K_" + the name of a <see cref="WorldInfoKey"/>, or the key of a world effect, of a relic or of a task of the run.</summary>
    public Dictionary<string, float> worldInfoCacheData = [];

    public WorldNPCInformationData npcData = new();
    public bool isHavingNewConsumableItem;
    public bool isHavingNewRelic;
}

/// <summary>Keys of <see cref="WorldInformationData.worldInfoCacheData"/>.</summary>
public enum WorldInfoKey
{
    /// <summary>The kind of the last stage event.</summary>
    LastEvent = 1,
    GamblerLoseStreak = 2,
    LuckyMoney = 3,
}

/// <summary>The merchant who turns out to be an impostor.</summary>
public sealed class FakeMerchantEventData : SaveRecord<FakeMerchantEventData>
{
    /// <summary>How often the player has passed him by.</summary>
    public int passTime;

    /// <summary>Returned when he is exposed.</summary>
    public int coinSpent;

    /// <summary>Put into the deck when he is exposed.</summary>
    public List<Int2> cardBought = [];
}

public sealed class WorldNPCInformationData : SaveRecord<WorldNPCInformationData>
{
    public BlacksmithNPCData blacksmithNPCData = new();
    public SecretLibraryNPCData secretLibraryNPCData = new();
}

public sealed class BlacksmithNPCData : SaveRecord<BlacksmithNPCData>
{
    public Item blacksmithCost = Item.Free;
}

public sealed class SecretLibraryNPCData : SaveRecord<SecretLibraryNPCData>
{
    public float doubleTimeChance;
    public bool isHaving2ndChance;
    public bool isTookConsumableItem;
    public bool isActivated;
}
