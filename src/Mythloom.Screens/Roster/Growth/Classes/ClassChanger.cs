using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Heroes;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Game.Tutorial;

namespace Mythloom.Screens.Growth;

/// <summary>Carries out the changes requested by the class popup with <see cref="HeroClassEditor"/> and shows their result.</summary>
/// <param name="hero">A copy of the saved record, shared with the class popup.</param>
/// <param name="changed">Called to update the slots.</param>
/// <param name="breaksDeck">Called with the hero and the slots after a change. If it returns true, the change needs confirmation.</param>
/// <param name="level"><inheritdoc cref="HeroClassEditor"/></param>
public sealed class ClassChanger(PlayerHeroData hero, Action changed, Func<int, int[], bool>? breaksDeck = null, int level = 0) : IClassSelectorManager
{
    readonly HeroClassEditor _editor = new(hero, level);

    public PlayerHeroData Hero => hero;

    public int CacheSelectClassSlot { get; set; } = -1;

    public bool OnEquippedClassToSlot(int index, int idClass) => CheckCustomDeckClassBeforeChangeClass(editor => editor.Equip(index, idClass));

    public bool OnSwap(int toIndex, int swappedID) => CheckCustomDeckClassBeforeChangeClass(editor => editor.Swap(toIndex, swappedID));

    [UnusedByGame]
    public bool OnRemove(int index) => CheckCustomDeckClassBeforeChangeClass(editor => editor.Remove(index));

    /// <inheritdoc cref="HeroClassEditor.EquipAll"/>
    public List<int> OnForceEquippedClassToSlot(IReadOnlyList<int> idClasses)
    {
        var missing = _editor.EquipAll(idClasses);
        changed();
        return missing;
    }

    public PlayerHeroData OnUnlockClass(int idUnlock)
    {
        DataInventoryAPI.UnlockClass(idUnlock, hero);
        changed();
        if (!DataInventoryAPI.TryGetUnlockClassReward(idUnlock, out var cards) || TutorialManager.IsTutorialRunning) return hero;
        PopupController.instance.ShowPopup(new ConfirmUnlockClassPopupParam(
            [idUnlock], () => PopupController.instance.ShowPopup(new RewardPopupParam(cards, null, null))));
        return hero;
    }

    public PlayerHeroData OnUpgrade(ConfigInitCardDeckRecord record)
    {
        _editor.Upgrade(record);
        BookLesson.OnClassRaised();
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
        if (hero.GetSlotDeckByID(record.id) is >= 0 and var slot) Apply(editor => editor.Remove(slot));
        return hero;
    }

    /// <summary>Shows the reason if a change was refused. Returns whether it was made.</summary>
    public static bool IsDone(ClassChange outcome)
    {
        if (outcome != ClassChange.Done) FlashNoti.OnShow(outcome == ClassChange.CannotRemoveMain ? "cannot_remove_main_class" : "cannot_swap_main_class");
        return outcome == ClassChange.Done;
    }

    bool CheckCustomDeckClassBeforeChangeClass(Func<HeroClassEditor, ClassChange> change)
    {
        if (breaksDeck is null || _editor.SlotsAfter(change) is not { } slots || !breaksDeck(hero.id, slots)) return Apply(change);
        Message.Show(CommonPopupParam.ConfirmPopup(() =>
        {
            Apply(change);
            var popups = PopupController.instance;
            if (popups.IsActive(PopupIndex.SelectClassPopup)) popups.GetPopup<SelectClassPopup>(PopupIndex.SelectClassPopup)!.OnReload();
        }, "confirm_change_class_noti"));
        return false;
    }

    bool Apply(Func<HeroClassEditor, ClassChange> change)
    {
        if (!IsDone(change(_editor))) return false;
        changed();
        return true;
    }
}
