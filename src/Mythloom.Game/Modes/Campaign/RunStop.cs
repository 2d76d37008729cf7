namespace Mythloom.Game.Modes;

/// <summary>Where a run ended.</summary>
/// <param name="Stage">The last stage that was entered.</param>
/// <param name="Stages">How many the map has.</param>
/// <param name="Enemy">The character who won the last battle; 0 or less if the run did not end in a battle.</param>
public readonly record struct RunStop(int Stage, int Stages, int Enemy);
