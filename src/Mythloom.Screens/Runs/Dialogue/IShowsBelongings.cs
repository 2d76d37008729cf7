namespace Mythloom.Screens.Dialogue;

/// <summary>A view that depends on the hero's skills, cards or gems, which an item from the bag can change while it is open.</summary>
public interface IShowsBelongings
{
    /// <summary>Reads them again.</summary>
    void Refresh();
}
