using Mythloom.Game.Config;

namespace Mythloom.Game.Combat;

public sealed partial class MonsterGenerator
{
    /// <summary>The monster of a room in a dungeon. Equality compares all fields.</summary>
    public readonly struct DungeonMonster(DungeonMonster.Id id, EnemyTier enemyTier, ConfigDungeonTierRecord tierRecord) : IEquatable<DungeonMonster>
    {
        public readonly Id id = id;
        public readonly EnemyTier enemyTier = enemyTier;
        public readonly ConfigDungeonMonster config = tierRecord.GetMonsterConfig(enemyTier);
        public readonly ConfigDungeonTierRecord tierRecord = tierRecord;
        public readonly StatId statId = new(id.characterId, tierRecord.GetMonsterConfig(enemyTier).Star);
        public readonly IReadOnlyList<Item> rewardItems = tierRecord.GetMonsterEventRewardItems(enemyTier);

        public static bool operator ==(DungeonMonster left, DungeonMonster right) => left.Equals(right);

        public static bool operator !=(DungeonMonster left, DungeonMonster right) => !left.Equals(right);

        // All other fields follow from tier and record.
        public bool Equals(DungeonMonster other) => id == other.id && enemyTier == other.enemyTier && tierRecord == other.tierRecord;

        public override bool Equals(object? obj) => obj is DungeonMonster other && Equals(other);

        public override int GetHashCode() => HashCode.Combine(id, enemyTier, tierRecord);

        /// <summary>The character, its action tier and the variant. As a single number, this is the id of the monster.</summary>
        public readonly record struct Id(int characterId, int actionTierId, int variant)
        {
            public static Id FromCompositeId(int compositeId) => new(compositeId / 100, compositeId / 10 % 10, compositeId % 10);

            public int ToCompositeId() => characterId * 100 + actionTierId * 10 + variant;
        }

        /// <summary>The character and its strength. As a single number, this is the id of its stats.</summary>
        public readonly record struct StatId(int characterId, int star)
        {
            [UnusedByGame]
            public static StatId FromCompositeId(int compositeId) => new(compositeId % 1000, compositeId / 1000);

            public int ToCompositeId() => characterId + star * 1000;
        }
    }
}
