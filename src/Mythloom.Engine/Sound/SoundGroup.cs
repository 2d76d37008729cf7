namespace Mythloom.Engine;

/// <summary>What shares a volume.</summary>
public enum SoundGroup { Effects, Music }
