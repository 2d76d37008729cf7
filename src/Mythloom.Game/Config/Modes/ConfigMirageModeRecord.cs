namespace Mythloom.Game.Config;

/// <summary>A battle for points in which everything is fixed.</summary>
public sealed class ConfigMirageModeRecord
{
    public int id;
    [TextKey("General")] public string nameLocalizedKey = "";
    [TextKey("General")] public string descriptionLocalizedKey = "";
    public BattleGoal goal = new();
    [Refers(typeof(ConfigCharacter))] public int playerCharacterID;
    public List<CharacterStatData> playerStats = [];
    [Refers(typeof(ConfigAdditionalSkill))] public List<int> playerAdditionalSkillIDs = [];
    [Refers(typeof(ConfigCharacterPassive))] public List<int> playerAdditionalIdPassiveIDs = [];
    public int playerLevelEnhance;

    /// <summary>Card and gem.</summary>
    [Refers(typeof(ConfigCardData), Part = PairPart.First), Refers(typeof(ConfigCardModifierGem), Part = PairPart.Second, None = [0])]
    public List<Int2> playerCardIDs = [];
    [Refers(typeof(ConfigInitCardDeck))] public List<int> playerClassIDs = [];
    [Refers(typeof(ConfigMonsterData))] public int monsterCharacterID;
    public List<CharacterStatData> monsterStats = [];
    public List<ListMonsterActionCollection> monsterActionPools = [];
    public int enemyLevelEnhance;
    public int monsterDeckColor;
    [Refers(typeof(ConfigMapPassive))] public List<int> mapCurseIDs = [];

    /// <summary>One for each <see cref="PointFactorType"/>.</summary>
    public List<int> pointFactorWeights = [];

    /// <summary>The best first.</summary>
    public List<MirageModeRatingReward> ratings = [];
}
