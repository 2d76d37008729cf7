namespace Mythloom.Game.Config;

/// <summary>A puzzle: a single battle in which everything is fixed.</summary>
public sealed class ConfigChallangeLevelRecord
{
    public int id;

    /// <summary>0 for a level that is only played inside a run.</summary>
    [Refers(typeof(ConfigMap), None = [0])] public int idMap;

    /// <summary>Counted in turns of either side.</summary>
    public int turnCheck;

    /// <summary>If false, the player only has to survive.</summary>
    public bool isRequiredToKillEnemy;

    /// <summary>Card and gem.</summary>
    [Refers(typeof(ConfigCardData), Part = PairPart.First), Refers(typeof(ConfigCardModifierGem), Part = PairPart.Second, None = [0])]
    public List<Int2> initHand = [];

    /// <summary>Card and gem, in the order in which they are drawn.</summary>
    [Refers(typeof(ConfigCardData), Part = PairPart.First), Refers(typeof(ConfigCardModifierGem), Part = PairPart.Second, None = [0])]
    public List<Int2> drawQueue = [];
    [Refers(typeof(ConfigCharacter))] public int idPlayerCharacter;
    public List<CharacterStatData> playerStatData = [];
    public float playerCurrentHP;
    public int initDraw;
    public int maxMana;
    public int maxEarthEssence;
    public int playerInitShield;
    public int playerLevelEnhance;
    [Refers(typeof(ConfigAdditionalSkill))] public List<int> additionalSkills = [];
    [Refers(typeof(ConfigMonsterData))] public int idMonsterCharacter;
    public List<ListMonsterActionCollection> monsterActionPool = [];
    public List<CharacterStatData> monsterStatData = [];
    public int enemyCurrentHP;
    public int enemyInitShield;
    public int enemyLevelEnhance;
    public int monsterDeckColor;
    public Item reward;

    /// <summary>The first class adds both its passives, the others only their lesser one; -1 leaves a slot empty.</summary>
    [Refers(typeof(ConfigInitCardDeck), None = [-1])] public List<int> playerClass = [];
}
