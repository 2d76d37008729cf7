namespace Mythloom.Game.Config;

public sealed class ConfigDungeonMapRecord
{
    public int mapId;
    [Refers(typeof(ConfigMonsterCollection))] public List<WeightElement> monsterGroupIdPool = [];

    /// <summary>By tier. The first also serves the tiers below it.</summary>
    public List<CursePoolIdByTierRange> cursePoolIdByTierRanges = [];
    public List<StageEventPool> stageEventPool = [];
    public List<InsertedStageEventData> insertedStageEvents = [];
    public List<FixEventData> fixedStageEvents = [];

    /// <summary>Classes that are never banned here.</summary>
    [Refers(typeof(ConfigInitCardDeck))] public List<int> excludeBannedClassIndices = [];
    [Picture(ResourcesPath.MAP_BACKGROUND + "{0}")] public string backgroundId = "";
    [Sound(ResourcesPath.BGM + "{0}")] public string backgroundMusicId = "";
    [Sound(ResourcesPath.BGM + "{0}")] public string combatBackgroundMusicId = "";
    [TextKey("Adventure")] public string nameLocalizedKey = "";
    public DungeonMapTheme theme;
}
