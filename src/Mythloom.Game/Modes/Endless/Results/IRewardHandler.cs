namespace Mythloom.Game.Modes;

/// <summary>Gives one reward at the end of a loop or of an expedition.</summary>
public interface IRewardHandler
{
    /// <param name="callback">Receives true when the reward was given, before it is shown; false if the player declined.</param>
    void OnActive(Action<bool> callback);
}
