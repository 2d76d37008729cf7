using Mythloom.Game.Config;
using Newtonsoft.Json;

namespace Mythloom.Game.Save;

/// <summary>
/// One owned hero. A class has a root of three digits; each upgrade of it has four, the first three being the root's.
/// </summary>
public sealed class PlayerHeroData : SaveRecord<PlayerHeroData>
{
    /// <summary>The levels that unlock the two slots for sub classes.</summary>
    public static readonly int[] LEVEL_TO_UNLOCK_CLASS = [6, 16];

    const int EmptySlot = -1;

    public int id;

    /// <summary>Shown to players as one less.</summary>
    public int level;

    /// <summary>The highest stage in the endless mode.</summary>
    public int highestStage;

    /// <summary>The hero's own id stands for the first skin.</summary>
    public int equipedSkin;

    /// <summary>Reserved, always empty: skins belong to the account.</summary>
    public List<int> listUnlockedSkin = [];

    /// <summary>The main class and two sub classes, each with its current upgrade.</summary>
    public int[] currentEquipedClass = [EmptySlot, EmptySlot, EmptySlot];

    /// <summary>Roots and all upgrades reached.</summary>
    public List<int> listUnlockedClasses = [];

    /// <summary>The current upgrade of each class, under "K_" + root.</summary>
    public Dictionary<string, int> currentClassLevelID = [];

    /// <summary>The three skill trees. Null only in older saves.</summary>
    [JsonProperty(NullValueHandling = NullValueHandling.Include)]
    public SkillTreeData[]? equippedSkillTreeDatas;

    public int spentSkillPoint;

    /// <summary>Number of runs started with the hero.</summary>
    public int playTime;

    /// <summary>The custom deck in use; -1 for the default deck.</summary>
    public int currentEquippedDeck = -1;

    public bool isFavorite;

    // Written to the save for external readers, but never read back.
    public int MainClass => currentEquipedClass[0];

    [UnusedByGame]
    public PlayerHeroData CloneObject() => Clone();

    public bool IsAllowToPlay() => MainClass > 0;

    [UnusedByGame]
    public bool IsAllowToUseCustomDeck() => level >= ConfigController.ConfigMechanicUnlockRequirement.heroLevelToUnlockCustomDeck;

    /// <summary>Also returned if its slot is locked.</summary>
    [UnusedByGame]
    public int SubClass(int index) => currentEquipedClass[index + 1];

    [UnusedByGame]
    public bool IsSubClassIndexUnlocked(int index) => IsSubClassIndexUnlocked(index, level);

    public static bool IsSubClassIndexUnlocked(int index, int level) => level >= LEVEL_TO_UNLOCK_CLASS[index];

    public bool[] GetArrayClassUnlocked() => GetArrayClassUnlocked(level);

    public bool[] GetArrayClassUnlocked(int level) => [true, IsSubClassIndexUnlocked(0, level), IsSubClassIndexUnlocked(1, level)];

    /// <summary>The classes in unlocked slots, -1 for the others.</summary>
    [UnusedByGame]
    public int[] GetAvailableClass() => GetAvailableClass(level);

    public int[] GetAvailableClass(int level) => GetAvailableClass(currentEquipedClass, level);

    public static int[] GetAvailableClass(int[] classes, int level) =>
    [
        classes[0],
        IsSubClassIndexUnlocked(0, level) ? classes[1] : EmptySlot,
        IsSubClassIndexUnlocked(1, level) ? classes[2] : EmptySlot,
    ];

    /// <summary>The first slot without a class, or -1.</summary>
    [UnusedByGame]
    public int GetFirstSlotAvailable() => Array.FindIndex(currentEquipedClass, id => id < 1);

    /// <summary>The slot that holds this class, or -1.</summary>
    public int GetSlotDeckByID(int id) => Array.IndexOf(currentEquipedClass, id);

    /// <summary>The highest upgrade reached of a class, given by its root or by any upgrade.</summary>
    public int HighestClassUnlocked(int root)
    {
        root = ConfigInitCardDeckRecord.RootOf(root);
        return listUnlockedClasses.Where(id => id / 10 == root).DefaultIfEmpty(root).Max();
    }
}
