using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Services;

namespace Mythloom.Screens.Growth;

/// <summary>The owner of a list of classes. Unlocks, upgrades and resets have already been paid when it is notified.</summary>
public interface ISelectClass
{
    void OnUnlockClass(int idUnlock);

    void OnUpgrade(ConfigInitCardDeckRecord record);

    void OnReset(ConfigInitCardDeckRecord record);

    void OnSelect(ClassSelectionUIElement element, ConfigInitCardDeckRecord recordData);

    void OnSelectUpgrade(ConfigInitCardDeckRecord record);

    /// <summary>Takes the books and unlocks or upgrades the class, or shows why that is not possible.</summary>
    sealed bool TryGrow(ConfigInitCardDeckRecord record, bool isLocked)
    {
        if (!record.CanPay(isLocked))
        {
            FlashNoti.OnShow("not_enough_material");
            return false;
        }
        DataInventoryAPI.SubtractItem(record.Price(isLocked));
        AudioController.instance.PlayAudioCue(isLocked ? "unlock" : "level_up");
        if (isLocked) OnUnlockClass(record.RootId);
        else OnUpgrade(record);
        return true;
    }
}
