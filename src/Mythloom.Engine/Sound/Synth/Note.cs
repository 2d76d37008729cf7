namespace Mythloom.Engine.Synth;

/// <summary>One note, gliding from one pitch to another. A timbre with a ring of its own lasts that long instead.</summary>
readonly record struct Note(double At, float Seconds, float Hertz, float ToHertz, float Strength);
