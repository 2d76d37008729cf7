namespace Mythloom.Game.Modes;

/// <summary>Hands out one reward at the end of a loop or of an expedition.</summary>
public interface IRewardHandler
{
    /// <param name="callback">Hears true in the moment of the grant, before it is shown; false if the player declined.</param>
    void OnActive(Action<bool> callback);
}
