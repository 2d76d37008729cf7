using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Home;

namespace Mythloom.Screens.Growth;

/// <summary>Changes the classes of one hero in his record, and saves each change at once.</summary>
/// <param name="hero">A copy of the saved record, shared with the class popup.</param>
/// <param name="changed">Whoever shows the slots draws them anew.</param>
public sealed class ClassKeeper(PlayerHeroData hero, Action changed) : IClassSelectorManager
{
    const int Main = 0, Empty = -1;

    public PlayerHeroData Hero => hero;

    public int CacheSelectClassSlot { get; set; } = -1;

    int[] Slots => hero.currentEquipedClass;

    public bool OnEquippedClassToSlot(int index, int idClass)
    {
        if (idClass < 1 || idClass == Slots[index]) return OnRemove(index);
        if (Slots.Contains(idClass)) return OnSwap(index, idClass);
        Slots[index] = idClass;
        Save();
        return true;
    }

    public bool OnSwap(int toIndex, int swappedID)
    {
        int from = hero.GetSlotDeckByID(swappedID);
        if (from < 0) return OnEquippedClassToSlot(toIndex, swappedID);
        if (from == Main && Slots[toIndex] < 1) return Refuse("cannot_swap_main_class");
        (Slots[from], Slots[toIndex]) = (Slots[toIndex], swappedID);
        Save();
        return true;
    }

    public bool OnRemove(int index)
    {
        if (index == Main) return Refuse("cannot_remove_main_class");
        Slots[index] = Empty;
        Save();
        return true;
    }

    /// <summary>Puts each class into its slot, where the hero has learned it and the slot is open.</summary>
    /// <param name="idClasses">Roots, the main class first.</param>
    public void OnForceEquippedClassToSlot(IReadOnlyList<int> idClasses)
    {
        bool[] isOpen = hero.GetArrayClassUnlocked();
        foreach (var (slot, root) in idClasses.Index())
        {
            if (!isOpen[slot] || !hero.listUnlockedClasses.Contains(root)) continue;
            int reached = hero.currentClassLevelID.GetValueOrDefault(StringUtility.ToKey(root), root);
            // No class stands in two slots.
            Replace(reached, Slots[slot]);
            Slots[slot] = reached;
        }
        Save();
    }

    public PlayerHeroData OnUnlockClass(int idUnlock)
    {
        DataInventoryAPI.UnlockClass(idUnlock, hero);
        changed();
        if (!DataInventoryAPI.TryGetUnlockClassReward(idUnlock, out var cards)) return hero;
        PopupController.instance.ShowPopup(PopupIndex.ConfirmUnlockClassPopup, null, new ConfirmUnlockClassPopupParam(
            [idUnlock], () => PopupController.instance.ShowPopup(PopupIndex.RewardPopup, null, new RewardPopupParam(cards, null, null))));
        return hero;
    }

    public PlayerHeroData OnUpgrade(ConfigInitCardDeckRecord record)
    {
        hero.listUnlockedClasses.Add(record.idNextLevel);
        hero.currentClassLevelID[StringUtility.ToKey(record.RootId)] = record.idNextLevel;
        Replace(record.id, record.idNextLevel);
        Save();
        DataInventoryAPI.OnUpgradeClass(record.idNextLevel);
        return hero;
    }

    public PlayerHeroData OnReset(ConfigInitCardDeckRecord record)
    {
        int root = record.RootId;
        Replace(record.id, root);
        hero.listUnlockedClasses.RemoveAll(id => id / 10 == root);
        if (hero.listUnlockedClasses.Contains(root)) hero.currentClassLevelID[StringUtility.ToKey(root)] = root;
        Save();
        return hero;
    }

    public PlayerHeroData OnUnEquipped(ConfigInitCardDeckRecord record)
    {
        if (hero.GetSlotDeckByID(record.id) is >= 0 and var slot) OnRemove(slot);
        return hero;
    }

    static bool Refuse(string why)
    {
        Gate.Refuse(Texts.General(why));
        return false;
    }

    void Replace(int idClass, int with)
    {
        if (hero.GetSlotDeckByID(idClass) is >= 0 and var slot) Slots[slot] = with;
    }

    void Save()
    {
        OwnedHeroes.Store(hero.Clone());
        changed();
    }
}
