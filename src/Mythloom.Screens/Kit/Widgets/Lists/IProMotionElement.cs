namespace Mythloom.Screens.Widgets;

/// <summary>A cell of a <see cref="ScrollGrid{TCell}"/> with its own entry animation.</summary>
public interface IProMotionElement
{
    /// <param name="isApplyMotion">False for a cell that was only scrolled into view or refreshed.</param>
    void OnShow(bool isApplyMotion);
}
