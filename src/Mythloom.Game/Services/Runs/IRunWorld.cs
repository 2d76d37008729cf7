using Mythloom.Game.Save;

namespace Mythloom.Game.Services;

/// <summary>The parts of the current run's world that depend on the hero's loadout: the effects of god blessings, forms, gems and consumables.</summary>
public interface IRunWorld
{
    /// <summary>Additional places for god blessings.</summary>
    int BonusMaxGodBlessingSkill { get; }

    void AddPassive(int passiveId, EffectSource source);

    void RemovePassive(int passiveId, EffectSource source);

    void OnChangeForm(int oldForm, int newForm);

    void RemoveForm(int form);

    /// <summary>Returns the new amount.</summary>
    int ChangeConsumableItem(UsableConsumableItemType type, int count, bool isFromCarryInventory);

    /// <summary>Called when gems were added or, with a negative count, removed.</summary>
    void OnAddGem(int count);
}
