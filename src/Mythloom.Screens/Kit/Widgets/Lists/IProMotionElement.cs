namespace Mythloom.Screens.Widgets;

/// <summary>A cell of a <see cref="ScrollGrid{TCell}"/> with an entry motion of its own.</summary>
public interface IProMotionElement
{
    /// <param name="isApplyMotion">False for a cell that was only scrolled into view or redrawn.</param>
    void OnShow(bool isApplyMotion);
}
