using Mythloom.Game.Config;

namespace Mythloom.Screens.Growth;

/// <summary>The owner of a list of classes. What he is told about unlocks, upgrades and resets is paid for already.</summary>
public interface ISelectClass
{
    void OnUnlockClass(int idUnlock);

    void OnUpgrade(ConfigInitCardDeckRecord record);

    void OnReset(ConfigInitCardDeckRecord record);

    void OnSelect(ClassSelectionUIElement element, ConfigInitCardDeckRecord recordData);

    void OnSelectUpgrade(ConfigInitCardDeckRecord record);
}
