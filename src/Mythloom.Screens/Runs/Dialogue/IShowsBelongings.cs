namespace Mythloom.Screens.Dialogue;

/// <summary>
/// A view that shows the hero's skills, cards or gems, or what follows from them. They can change while it is open if the player uses an item.
/// </summary>
public interface IShowsBelongings
{
    /// <summary>Shows the current state.</summary>
    void Refresh();
}
