namespace Mythloom.Spare;

/// <summary>Pictures by index, whose meaning depends on the owner.</summary>
public sealed class SpriteCollection(params string[] sources)
{
    public readonly string[] sources = sources;

    public string? Get(int index) => index < sources.Length ? sources[index] : null;
}
