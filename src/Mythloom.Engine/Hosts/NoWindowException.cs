namespace Mythloom.Engine;

/// <summary>Thrown if the machine cannot show a window, for example because nobody is logged in at a screen.</summary>
public sealed class NoWindowException(string reason) : Exception($"No window can be opened: {reason}");
