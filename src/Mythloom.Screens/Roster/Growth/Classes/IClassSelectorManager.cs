using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Screens.Growth;

/// <summary>
/// The owner of a hero's class slots. The class popup takes the price and asks him for the change; he writes the hero's record. A change that
/// answers false was refused, or waits for the player's consent.
/// </summary>
public interface IClassSelectorManager
{
    /// <summary>The slot whose popup is open, or -1.</summary>
    int CacheSelectClassSlot { get; set; }

    bool OnEquippedClassToSlot(int index, int idClass);

    /// <summary>Exchanges a class that is in another slot with the one in this slot.</summary>
    bool OnSwap(int toIndex, int swappedID);

    bool OnRemove(int index);

    PlayerHeroData OnUnlockClass(int idUnlock);

    /// <summary>Raises the class from the level of this record to the next.</summary>
    PlayerHeroData OnUpgrade(ConfigInitCardDeckRecord record);

    PlayerHeroData OnReset(ConfigInitCardDeckRecord record);

    PlayerHeroData OnUnEquipped(ConfigInitCardDeckRecord record);
}
