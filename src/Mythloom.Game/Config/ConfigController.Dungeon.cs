using static Mythloom.Game.Config.ResourcesPath;

namespace Mythloom.Game.Config;

public static partial class ConfigController
{
    /// <summary>The tables of the dungeon mode.</summary>
    public sealed class Dungeon
    {
        public ConfigDungeonKey Key { get; set; } = null!;
        public ConfigDungeonTier Tier { get; set; } = null!;
        public ConfigDungeonMap Map { get; set; } = null!;
        public ConfigDungeonMonsterActionTier MonsterActionTier { get; set; } = null!;
        public ConfigMonsterCollection MonsterCollection { get; set; } = null!;
        public ConfigStageEventSource StageEventSource { get; set; } = null!;
        public ConfigDungeonCursePool CursePool { get; set; } = null!;
        public ConfigDungeonStageEventReward ConfigDungeonStageEventReward { get; set; } = null!;
        public ConfigDungeonGenerateKey GenerateKey { get; set; } = null!;
        public ConfigDungeonDailyTierClearing DailyTierClearing { get; set; } = null!;

        public Task InitializeAsync()
        {
            Key = TableFiles.Load<ConfigDungeonKey>(CONFIG_DUNGEON_KEY);
            Tier = TableFiles.Load<ConfigDungeonTier>(CONFIG_DUNGEON_TIER);
            Map = TableFiles.Load<ConfigDungeonMap>(CONFIG_DUNGEON_MAP);
            MonsterActionTier = TableFiles.Load<ConfigDungeonMonsterActionTier>(CONFIG_DUNGEON_MONSTER_ACTION_TIER);
            MonsterCollection = TableFiles.Load<ConfigMonsterCollection>(CONFIG_DUNGEON_MONSTER_COLLECTION);
            StageEventSource = TableFiles.Load<ConfigStageEventSource>(CONFIG_DUNGEON_STAGE_EVENT_SOURCE);
            ConfigDungeonStageEventReward = TableFiles.Load<ConfigDungeonStageEventReward>(CONFIG_DUNGEON_STAGE_EVENT_REWARD);
            CursePool = TableFiles.Load<ConfigDungeonCursePool>(CONFIG_DUNGEON_CURSE_POOL);
            GenerateKey = TableFiles.Load<ConfigDungeonGenerateKey>(CONFIG_DUNGEON_GENERATE_KEY);
            DailyTierClearing = TableFiles.Load<ConfigDungeonDailyTierClearing>(CONFIG_DUNGEON_DAILY_TIER_CLEARING);
            return Task.CompletedTask;
        }
    }
}
