using Mythloom.Game.Config;

namespace Mythloom.Game.Services;

/// <summary>One hero of the collection, owned or not.</summary>
public sealed class HeroCollectionData
{
    /// <summary>The place of the one before in the list, or -1.</summary>
    public int previousNode;

    /// <summary>The place of the next one, or -1.</summary>
    public int nextNode;

    public required ConfigCharacterRecord record;

    /// <summary>0 when not owned.</summary>
    public int level;

    public int shard;

    /// <summary>Not owned, but the shards are there.</summary>
    public bool isUnlockable;

    /// <summary>Owned.</summary>
    public bool isUnlocked;

    /// <summary>A quest of the hero has a reward waiting.</summary>
    public bool isHavingRewardToClaim;

    public int highestStage;
    public bool isFavorite;
}

/// <summary>Whether a quest of a hero has a reward waiting.</summary>
public readonly record struct HeroQuestNotiData(int idCharacter, bool isHas);
