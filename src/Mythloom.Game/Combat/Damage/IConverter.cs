namespace Mythloom.Game.Combat;

/// <summary>An effect that converts values while it is active.</summary>
public interface IConverter<T>
{
    T Converter(T type);
}

/// <summary>An effect that returns a result for certain inputs, otherwise null.</summary>
public interface IConverter<out TResult, in T> where TResult : class
{
    TResult? Converter(T type);
}
