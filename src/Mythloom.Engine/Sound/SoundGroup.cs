namespace Mythloom.Engine;

/// <summary>Sounds that share a volume setting.</summary>
public enum SoundGroup { Effects, Music }
