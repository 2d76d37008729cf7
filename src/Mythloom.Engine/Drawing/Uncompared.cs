namespace Mythloom.Engine;

/// <summary>A value that follows from the other parts of an <see cref="Artwork"/>, and is left out when two of them are compared.</summary>
public readonly struct Uncompared<T>(T value) : IEquatable<Uncompared<T>>
{
    public T Value { get; } = value;

    public bool Equals(Uncompared<T> other) => true;

    public override bool Equals(object? other) => other is Uncompared<T>;

    public override int GetHashCode() => 0;
}
