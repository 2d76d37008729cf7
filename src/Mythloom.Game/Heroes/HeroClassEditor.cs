using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Heroes;

/// <summary>
/// Changes the classes of one hero and saves each change at once. No class is in two slots, and the main slot is never emptied. The caller takes the
/// price.
/// </summary>
/// <param name="hero">A copy of the saved record, which is changed in place.</param>
/// <param name="level">The level that determines which slots are open; 0 for the hero's own.</param>
public sealed class HeroClassEditor(PlayerHeroData hero, int level = 0)
{
    const int Main = 0, Empty = -1;

    bool IsTrial { get; init; }

    int[] Slots => hero.currentEquipedClass;

    /// <summary>Removes the class if it is in this slot already; exchanges the slots if it is in another one.</summary>
    public ClassChange Equip(int slot, int idClass) => idClass < 1 || idClass == Slots[slot] ? Remove(slot) : Swap(slot, idClass);

    /// <summary>Puts the class into the slot. If it was in another slot, the two slots are exchanged.</summary>
    public ClassChange Swap(int slot, int idClass) => TryPut(slot, idClass) ? Save() : ClassChange.CannotSwapMain;

    public ClassChange Remove(int slot)
    {
        if (slot == Main) return ClassChange.CannotRemoveMain;
        Slots[slot] = Empty;
        return Save();
    }

    /// <summary>Puts each class into its slot, if the hero has learned it and the slot is open.</summary>
    /// <param name="roots">The main class first.</param>
    /// <returns>The classes for open slots that the hero has not learned.</returns>
    public List<int> EquipAll(IReadOnlyList<int> roots)
    {
        foreach (var (slot, root) in roots.Index()) TryPutLearned(slot, root);
        Save();
        return [.. roots.Where((root, slot) => IsOpen(slot) && !hero.listUnlockedClasses.Contains(root))];
    }

    /// <summary>Returns false if the hero has not learned the class or the slot is not open.</summary>
    public bool TryEquipLearned(int slot, int root) => TryPutLearned(slot, root) && Save() == ClassChange.Done;

    /// <summary>Upgrades the class from the level of this record to the next.</summary>
    public void Upgrade(ConfigInitCardDeckRecord record)
    {
        hero.listUnlockedClasses.Add(record.idNextLevel);
        hero.currentClassLevelID[StringUtility.ToKey(record.RootId)] = record.idNextLevel;
        Replace(record.id, record.idNextLevel);
        Save();
        DataInventoryAPI.OnUpgradeClass(record.idNextLevel);
    }

    /// <summary>Resets the class to its first level.</summary>
    public void Reset(ConfigInitCardDeckRecord record)
    {
        int root = record.RootId;
        Replace(record.id, root);
        hero.listUnlockedClasses.RemoveAll(id => id / 10 == root);
        if (hero.listUnlockedClasses.Contains(root)) hero.currentClassLevelID[StringUtility.ToKey(root)] = root;
        Save();
    }

    /// <summary>The slots after a change, without saving it; null if the change would be refused.</summary>
    public int[]? SlotsAfter(Func<HeroClassEditor, ClassChange> change)
    {
        HeroClassEditor trial = new(hero.Clone(), level) { IsTrial = true };
        return change(trial) == ClassChange.Done ? trial.Slots : null;
    }

    bool IsOpen(int slot) => hero.GetArrayClassUnlocked(level > 0 ? level : hero.level).GetSafe(slot, false);

    bool TryPutLearned(int slot, int root) => IsOpen(slot) && hero.listUnlockedClasses.Contains(root)
        && TryPut(slot, hero.currentClassLevelID.GetValueOrDefault(StringUtility.ToKey(root), root));

    bool TryPut(int slot, int idClass)
    {
        if (Slots[Main] == idClass && Slots[slot] < 1) return false;
        Replace(idClass, Slots[slot]);
        Slots[slot] = idClass;
        return true;
    }

    void Replace(int idClass, int with)
    {
        if (hero.GetSlotDeckByID(idClass) is >= 0 and var slot) Slots[slot] = with;
    }

    ClassChange Save()
    {
        if (!IsTrial) OwnedHeroes.Store(hero.Clone());
        return ClassChange.Done;
    }
}
