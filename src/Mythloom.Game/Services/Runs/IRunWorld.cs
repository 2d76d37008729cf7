using Mythloom.Game.Save;

namespace Mythloom.Game.Services;

/// <summary>The world around the run being played, as far as the loadout concerns it: what god blessings, forms, gems and things to use bring about.</summary>
public interface IRunWorld
{
    /// <summary>Places for god blessings beyond the usual ones.</summary>
    int BonusMaxGodBlessingSkill { get; }

    void AddPassive(int passiveId, EffectSource source);

    void RemovePassive(int passiveId, EffectSource source);

    void OnChangeForm(int oldForm, int newForm);

    void RemoveForm(int form);

    /// <summary>Returns how many the player has then.</summary>
    int ChangeConsumableItem(UsableConsumableItemType type, int count, bool isFromCarryInventory);

    /// <summary>Gems were gained or, below 0, lost.</summary>
    void OnAddGem(int count);
}
