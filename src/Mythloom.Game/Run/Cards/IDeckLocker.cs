namespace Mythloom.Game.Run;

/// <summary>Prevents the player from opening the deck.</summary>
public interface IDeckLocker
{
    /// <summary>Tells the player why.</summary>
    void OnTryToOpen();
}
