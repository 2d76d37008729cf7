using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Heroes;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Screens.Growth;

/// <summary>Passes what the class popup asks for to <see cref="HeroClassEditor"/>, and shows the outcome.</summary>
/// <param name="hero">A copy of the saved record, shared with the class popup.</param>
/// <param name="changed">Redraws the slots.</param>
public sealed class ClassKeeper(PlayerHeroData hero, Action changed) : IClassSelectorManager
{
    readonly HeroClassEditor _editor = new(hero);

    public PlayerHeroData Hero => hero;

    public int CacheSelectClassSlot { get; set; } = -1;

    public bool OnEquippedClassToSlot(int index, int idClass) => Show(_editor.Equip(index, idClass));

    public bool OnSwap(int toIndex, int swappedID) => Show(_editor.Swap(toIndex, swappedID));

    public bool OnRemove(int index) => Show(_editor.Remove(index));

    /// <inheritdoc cref="HeroClassEditor.EquipAll"/>
    public void OnForceEquippedClassToSlot(IReadOnlyList<int> idClasses)
    {
        _editor.EquipAll(idClasses);
        changed();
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
        _editor.Upgrade(record);
        changed();
        return hero;
    }

    public PlayerHeroData OnReset(ConfigInitCardDeckRecord record)
    {
        _editor.Reset(record);
        changed();
        return hero;
    }

    public PlayerHeroData OnUnEquipped(ConfigInitCardDeckRecord record)
    {
        if (hero.GetSlotDeckByID(record.id) is >= 0 and var slot) OnRemove(slot);
        return hero;
    }

    bool Show(ClassChange outcome)
    {
        if (outcome == ClassChange.Done) changed();
        else FlashNoti.OnShow(outcome == ClassChange.CannotRemoveMain ? "cannot_remove_main_class" : "cannot_swap_main_class");
        return outcome == ClassChange.Done;
    }
}
