namespace Mythloom.Game.Config;

/// <summary>A class at one of its levels. The first level has the class's own id, the others that id with the level behind it.</summary>
public sealed class ConfigInitCardDeckRecord
{
    const int FirstHigherLevel = 1000;

    public int id;

    /// <summary>Below 1 at the highest level.</summary>
    [Refers(typeof(ConfigInitCardDeck), None = [-1])] public int idNextLevel;

    /// <summary>The cards that the class adds to those a run can offer.</summary>
    [Refers(typeof(ConfigCardData))] public List<Int2> initCardPool = [];
    [Refers(typeof(ConfigCardData))] public List<Int2> baseCard = [];

    /// <summary>Gems that many cards of the class can take: runs draw from them whatever the deck holds.</summary>
    [Refers(typeof(ConfigCardModifierGem))] public List<int> gemRewardPool = [];
    public ItemRarity classTier;
    public ComboType soulType;

    /// <summary>In coins of the class.</summary>
    public int price;
    public int featherPrice;
    public int requiredShard;
    [Refers(typeof(ConfigPassiveClass), None = [0])] public int idMainPassive;
    [Refers(typeof(ConfigPassiveClass), None = [0])] public int idSubPassive;
    public int sortIndex;
    public List<CardCollectionData> unlockedReward = [];

    public int RootId => RootOf(id);

    public int Level => LevelOf(id);

    public static int RootOf(int id) => id < FirstHigherLevel ? id : id / 10;

    /// <summary>From 1 on; 0 for an empty slot.</summary>
    public static int ColourOf(int id) => RootOf(id) / 100;

    public static int LevelOf(int id) => id < FirstHigherLevel ? 1 : id % 10;

    [UnusedByGame]
    public int ClassColor => GetClassColor(id);

    public static int GetClassColor(int id) => id < FirstHigherLevel ? id : id / 100;

    public static bool IsValid(int id) => id > 0;
}
