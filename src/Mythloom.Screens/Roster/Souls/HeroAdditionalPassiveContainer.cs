using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Home;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Souls;

/// <summary>The four slots of a hero, one below the other, for the hero panel. A press on one leads to the choice of its passive.</summary>
sealed class HeroAdditionalPassiveContainer : Column
{
    readonly PassiveIconElement[] passiveIconElements = new PassiveIconElement[GameConfig.MAX_ADDITIONAL_SKILL_QUANTITY];
    PlayerHeroData _heroData = null!;

    public HeroAdditionalPassiveContainer()
    {
        (Spacing, Align) = (Space.Wide, Anchor.Centre);
        foreach (int slot in Enumerable.Range(0, passiveIconElements.Length))
            passiveIconElements[slot] = Add(new PassiveIconElement(38) { Name = $"Soul slot {slot}", Clicked = () => OnAddPassive(slot) });
    }

    /// <summary>A slot is open and the player has not been to the tree with this hero yet.</summary>
    public bool HasNotice => passiveIconElements[0].HasNotice;

    public void Init(PlayerHeroData heroData)
    {
        _heroData = heroData;
        var borrowed = DataAdditionalPassiveAPI.GetPassiveData(heroData.id);
        foreach (var (slot, icon) in passiveIconElements.Index())
        {
            bool isOpen = DataAdditionalPassiveAPI.IsUnlockSlot(heroData.level, slot);
            icon.SetData(borrowed.idPassive[slot].idPassive, isOpen);
            icon.HasNotice = isOpen && borrowed.noti;
        }
    }

    /// <summary>Opens the slot page.</summary>
    public void OpenTree()
    {
        if (IsOpen(0)) ViewController.instance.OnSwitchView(ViewIndex.TreeOfSoulsView, null, _heroData.id);
    }

    void OnAddPassive(int slot)
    {
        if (IsOpen(slot)) ViewController.instance.OnSwitchView(ViewIndex.TreeOfSoulsView, null, _heroData.id, slot);
    }

    /// <summary>If not, a toast says which level opens it.</summary>
    bool IsOpen(int slot)
    {
        if (DataAdditionalPassiveAPI.IsUnlockSlot(_heroData.level, slot)) return true;
        Gate.Refuse(Texts.General("unlock_sub_class_condition", DataAdditionalPassiveAPI.GetRequiredLevelToUnlock(slot)));
        return false;
    }
}
