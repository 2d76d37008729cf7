namespace Mythloom.Game.Config;

/// <summary>Pictures by number; its owner knows what a number means.</summary>
public sealed class SpriteCollection(params string[] sources)
{
    public readonly string[] sources = sources;

    public string? Get(int index) => index < sources.Length ? sources[index] : null;
}
