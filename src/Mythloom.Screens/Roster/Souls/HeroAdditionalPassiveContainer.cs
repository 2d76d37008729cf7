using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Home;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Souls;

/// <summary>The four slots of a hero in a column, for the hero panel. A click on one opens the selection of its passive.</summary>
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

    /// <summary>Whether a slot is unlocked that the player has not seen in the Tree of Souls yet.</summary>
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

    /// <summary>Opens the page of slots.</summary>
    public void OpenTree()
    {
        if (IsOpen(0)) ViewController.instance.OnSwitchView(new TreeOfSoulsParam(_heroData.id));
    }

    void OnAddPassive(int slot)
    {
        if (IsOpen(slot)) ViewController.instance.OnSwitchView(new TreeOfSoulsParam(_heroData.id, slot));
    }

    /// <summary>Shows the required level if the slot is locked.</summary>
    bool IsOpen(int slot)
    {
        if (DataAdditionalPassiveAPI.IsUnlockSlot(_heroData.level, slot)) return true;
        Gate.Refuse(Texts.General("unlock_sub_class_condition", DataAdditionalPassiveAPI.GetRequiredLevelToUnlock(slot)));
        return false;
    }
}
