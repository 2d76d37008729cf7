using Mythloom.Game.Config;
using Mythloom.Game.Services;

namespace Mythloom.Game.Quests;

/// <summary>
/// Rows that are reached by points, stage or hero level, each with a normal and a premium reward. The object has no state, but reads everything from the save.
/// </summary>
public abstract class PassTrack(ConfigEndlessPass table, Func<int> level)
{
    static readonly bool[] Sides = [false, true];

    /// <summary>By ascending level.</summary>
    public IReadOnlyList<PassItemRecord> Rows => table.Records;

    /// <summary>The player's current points, stage or hero level.</summary>
    public int Level => level();

    /// <summary>The number of reached rows, which is also the index of the first one that is not reached.</summary>
    public int ReachedRows => Rows.TakeWhile(row => row.level <= Level).Count();

    /// <summary>The index of the first row with a reward to claim, or -1.</summary>
    public int FirstClaimable => Claimable().Select(reward => reward.Index).FirstOrDefault(-1);

    public bool HasClaimable => FirstClaimable >= 0;

    public abstract bool IsClaimed(int index, bool isPremium);

    public Item RewardOf(int index, bool isPremium) => isPremium ? Rows[index].legendaryItem : Rows[index].rarityItem;

    /// <summary>Pays and shows one reward of a reached row. False if it was already claimed.</summary>
    public bool TryClaim(int index, bool isPremium) => index < ReachedRows && TryClaimAtAnyLevel(index, isPremium);

    /// <summary>Pays and shows all reached rewards that are not claimed; false if there are none.</summary>
    public bool TryClaimAll(Action? onClose = null)
    {
        var rewards = ClaimAll();
        if (rewards.Count > 0) RewardGiver.Give(rewards, onClose);
        return rewards.Count > 0;
    }

    /// <summary>Row by row, normal before premium.</summary>
    internal IEnumerable<(int Index, bool IsPremium)> Claimable() =>
        from index in Enumerable.Range(0, ReachedRows) from isPremium in Sides where !IsClaimed(index, isPremium) select (index, isPremium);

    internal bool TryClaimAtAnyLevel(int index, bool isPremium)
    {
        if (index < 0 || index >= Rows.Count || IsClaimed(index, isPremium)) return false;
        RewardGiver.Give(Claim(index, isPremium));
        return true;
    }

    /// <summary>Marks all claimable rewards as claimed and returns them. The caller grants them.</summary>
    internal List<Item> ClaimAll() => Claimable().ToList().ConvertAll(reward => Claim(reward.Index, reward.IsPremium));

    protected abstract void MarkClaimed(int index, bool isPremium);

    Item Claim(int index, bool isPremium)
    {
        MarkClaimed(index, isPremium);
        return RewardOf(index, isPremium);
    }
}
