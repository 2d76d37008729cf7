namespace Mythloom.Engine;

/// <summary>Two processes must never write the same preferences, or each would undo what the other saved.</summary>
public sealed class PreferencesInUseException(string folder, Exception cause)
    : IOException($"The game is already running: another process uses the saved data in {folder}.", cause);
