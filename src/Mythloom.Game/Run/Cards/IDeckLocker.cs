namespace Mythloom.Game.Run;

/// <summary>Keeps the player from looking at the deck.</summary>
public interface IDeckLocker
{
    /// <summary>Tells him why.</summary>
    void OnTryToOpen();
}
