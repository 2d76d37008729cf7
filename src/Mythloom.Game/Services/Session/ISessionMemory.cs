namespace Mythloom.Game.Services;

/// <summary>Unsaved data of a service, kept by <see cref="ServiceSession"/>.</summary>
interface ISessionMemory
{
    /// <summary>
    /// Called after a lost battle was rolled back: the save is as before the battle. Whatever was taken from it meanwhile must be dropped or read again.
    /// </summary>
    void OnBattleUndone();
}
