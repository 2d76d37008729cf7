namespace Mythloom.Tests.Sound;

/// <summary>A sound that has started.</summary>
/// <param name="At">Seconds since the beginning of the recording.</param>
/// <param name="Name">Of the cue or piece.</param>
/// <param name="Group">Whether it is music.</param>
/// <param name="Pitch">How much faster than written it plays.</param>
/// <param name="From">The second within the sound at which it began.</param>
public readonly record struct HeardSound(double At, string Name, SoundGroup Group, float Pitch, double From);
