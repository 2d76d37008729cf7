using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Screens.Growth;

/// <summary>
/// The owner of a hero's class slots. The class popup takes the payment and requests changes; this interface writes them to the hero's record. A change
/// that returns false was refused or is waiting for confirmation.
/// </summary>
public interface IClassSelectorManager
{
    /// <summary>The slot whose popup is open, or -1.</summary>
    int CacheSelectClassSlot { get; set; }

    bool OnEquippedClassToSlot(int index, int idClass);

    /// <summary>Swaps the class of another slot with the one in this slot.</summary>
    bool OnSwap(int toIndex, int swappedID);

    bool OnRemove(int index);

    PlayerHeroData OnUnlockClass(int idUnlock);

    /// <summary>Upgrades the class from the level of this record to the next.</summary>
    PlayerHeroData OnUpgrade(ConfigInitCardDeckRecord record);

    PlayerHeroData OnReset(ConfigInitCardDeckRecord record);

    PlayerHeroData OnUnEquipped(ConfigInitCardDeckRecord record);
}
