namespace Mythloom.Screens.Widgets;

/// <summary>Owns a row of <see cref="AnimatedToggle"/>s.</summary>
public interface IToggleManager
{
    /// <param name="isOn">False when the player pressed a tab that is not available.</param>
    void OnSwitchTab(int index, bool isOn);
}
