namespace Mythloom.Game.Combat;

/// <summary>An effect that turns one kind of thing into another while it lasts.</summary>
public interface IConverter<T>
{
    T Converter(T type);
}

/// <summary>An effect that has something to give for a kind of thing, or null.</summary>
public interface IConverter<out TResult, in T> where TResult : class
{
    TResult? Converter(T type);
}
