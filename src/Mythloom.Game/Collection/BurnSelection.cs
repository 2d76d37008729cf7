using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Services;

namespace Mythloom.Game.Collection;

/// <summary>The card stacks selected for dismantling, and how many copies of each.</summary>
public sealed class BurnSelection
{
    readonly OrderedDictionary<CardCollectionData, BurnInfo> _burnDic = [];

    public int Count => _burnDic.Count;

    public int Copies => AmountMath.Total(_burnDic.Values.Select(static info => info.ToBurn));

    public bool EmptiesAStack => _burnDic.Values.Any(static info => info.Current == 0);

    public bool TouchesADeck => DataCustomDeckAPI.IsCardRemoveHasEquipped(Keys);

    List<string> Keys => [.. _burnDic.Keys.Select(DataCustomDeckAPI.ToCardCollectionKey)];

    /// <summary>All zeros for a stack that is not selected.</summary>
    public BurnInfo this[CardCollectionData stack] => _burnDic.GetValueOrDefault(stack);

    public IReadOnlyList<KeyValuePair<CardCollectionData, BurnInfo>> Stacks => [.. _burnDic];

    public int CalculateSpirit() =>
        AmountMath.Total(_burnDic.Select(static entry => DataCustomDeckAPI.GetSpirit(entry.Key.id.x, entry.Key.gemId, entry.Value.ToBurn)));

    /// <summary>Deselects a selected stack; otherwise selects it with up to that many copies.</summary>
    public void Toggle(CardCollectionData stack, int copies)
    {
        if (!_burnDic.Remove(stack)) Put(stack, Math.Min(stack.amount, copies));
    }

    /// <summary>Changes the number of copies. Ignored for a stack that is not selected or has fewer copies.</summary>
    public void SaveBurnInfo(CardCollectionData stack, int copies)
    {
        if (_burnDic.ContainsKey(stack) && copies <= stack.amount) Put(stack, copies);
    }

    /// <summary>Sets the number of copies for every selected stack that has enough.</summary>
    public void OnMultipleValueChange(int copies)
    {
        foreach (var stack in _burnDic.Keys.ToList()) SaveBurnInfo(stack, copies);
    }

    /// <summary>Selects one copy of each of these stacks and deselects all others.</summary>
    public void SelectAll(IEnumerable<CardCollectionData> stacks)
    {
        Clear();
        foreach (var stack in stacks) Put(stack, 1);
    }

    public void Clear() => _burnDic.Clear();

    /// <summary>Dismantles the selected copies, reports them to the quests and clears the selection.</summary>
    /// <returns>The Card Spirit gained.</returns>
    public int Burn()
    {
        DataCustomDeckAPI.RemoveCardsCollection(Keys, [.. _burnDic.Values], out int spirit);
        QuestnAchievementController.instance.Add(TaskType.DisassembleCard, Copies, true);
        Clear();
        return spirit;
    }

    void Put(CardCollectionData stack, int copies) => _burnDic[stack] = new(stack.amount - copies, copies, stack.amount);
}
