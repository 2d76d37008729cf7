using Mythloom.Game.Config;

namespace Mythloom.Game.Services;

/// <summary>One hero of the collection, owned or not.</summary>
public sealed class HeroCollectionData
{
    /// <summary>The index of the previous hero in the list, or -1.</summary>
    public int previousNode;

    /// <summary>The index of the next hero, or -1.</summary>
    public int nextNode;

    public required ConfigCharacterRecord record;

    /// <summary>0 when not owned.</summary>
    public int level;

    public int shard;

    /// <summary>Whether the hero is not owned, but there are enough shards.</summary>
    public bool isUnlockable;

    /// <summary>Whether the hero is owned.</summary>
    public bool isUnlocked;

    /// <summary>Whether a quest of the hero has an unclaimed reward.</summary>
    public bool isHavingRewardToClaim;

    public int highestStage;
    public bool isFavorite;
}

/// <summary>Whether a quest of a hero has an unclaimed reward.</summary>
[UnusedByGame]
public readonly record struct HeroQuestNotiData(int idCharacter, bool isHas);
