namespace Mythloom.Screens.Widgets;

/// <summary>Manages a row of <see cref="AnimatedToggle"/>s.</summary>
public interface IToggleManager
{
    /// <param name="isOn">False when the player clicked an unavailable tab.</param>
    void OnSwitchTab(int index, bool isOn);
}
