namespace Mythloom.Game.Combat;

/// <summary>An effect that turns one kind of thing into another while it lasts.</summary>
public interface IConverter<T>
{
    T Converter(T type);
}

/// <summary>An effect that answers with a result for certain inputs, otherwise null.</summary>
public interface IConverter<out TResult, in T> where TResult : class
{
    TResult? Converter(T type);
}
