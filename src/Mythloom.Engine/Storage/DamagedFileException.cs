namespace Mythloom.Engine;

/// <summary>Thrown if a file of a published game is missing or damaged, for example because copying it was interrupted.</summary>
public sealed class DamagedFileException(string file) : Exception($"{file} is missing or damaged. Please install or copy the game again.");
